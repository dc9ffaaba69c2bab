#include "levels/repository/CommonLevelSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonLevelSettings> settings("CommonLevelSettings");

float CommonLevelSettings::GetGameplayDelay(GameMode mode) const {
    for (const GamePlayDelayData& data : gamePlayDelayData) {
        if (data.mode == mode) return data.delay;
    }
    return 0;
}

void CommonLevelSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(gamePlayDelayData, loseEndDelay, allTargetHittedEndDelay, allowShotDelay, bonusLevelEndDelay,
           bossLevelEndDelay, levelFieldBounds);
}

}  // namespace Trazzle
