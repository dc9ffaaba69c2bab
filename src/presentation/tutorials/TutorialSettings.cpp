#include "presentation/tutorials/TutorialSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<TutorialSettings> settings("TutorialSettings");

void GameTutorialData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, mode, animationDataAsset, startAnimation, buttonEnableDelay);
}

void FingersTutorialData::Fields(Engine::FieldVisitor& visit) { FIELDS(type, fingerAnimator); }

void LevelFingersTutorialData::Fields(Engine::FieldVisitor& visit) { FIELDS(type, levelId, subLevelId, obj); }

void TutorialSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(data, fingerData, levelFingerData); }

TutorialType TutorialSettings::FindModeTutorialType(GameMode mode) const {
    const auto found = std::ranges::find(data, mode, &GameTutorialData::mode);
    return found == data.end() ? TutorialType::None : found->type;
}

const GameTutorialData* TutorialSettings::FindGameData(TutorialType type) const {
    const auto found = std::ranges::find(data, type, &GameTutorialData::type);
    if (found != data.end()) return &*found;
    CustomDebug::LogFormat("No data for type {0} found in {1}", type, Name());
    return nullptr;
}

// Drawing is taught by what stands in the levels.
const FingersTutorialData* TutorialSettings::FindFingerTutorialData(TutorialType type) const {
    if (type == TutorialType::Draw) return nullptr;
    const auto found = std::ranges::find(fingerData, type, &FingersTutorialData::type);
    if (found != fingerData.end()) return &*found;
    CustomDebug::LogFormat("No data for type {0} found in {1}", type, Name());
    return nullptr;
}

const LevelFingersTutorialData* TutorialSettings::FindLevelFingerTutorialData(TutorialType type, int levelId,
                                                                              int subLevelId) const {
    for (const LevelFingersTutorialData& level : levelFingerData) {
        if (level.type == type && level.levelId == levelId && level.subLevelId == subLevelId) return &level;
    }
    CustomDebug::LogFormat("No data for levelId {0} subLevelId {1} found in {2}", levelId, subLevelId, Name());
    return nullptr;
}

}  // namespace Trazzle
