#include "levels/flow/AnnouncerSettings.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<AnnouncerSettings> settings("AnnouncerSettings");

Engine::Sprite* AnnouncerSettings::GetSprite(PerfectType type) const {
    for (const PerfectsData& data : visualData) {
        if (data.type == type) return data.sprite.Get();
    }
    Modules::General::CustomDebug::LogFormat("Do data found for type {0} in {1}", type, Name());
    return nullptr;
}

void AnnouncerSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(announcerBlueprint, announcersMinDelay, visualData, offsetY, lifeTime, moveCurve, alphaCurve,
           commonAnnouncer, bonusLevelAnnouncer, bossLevelAnnouncer, bossDefeatAnnouncer, bonusLevelStartDrawAnnouncer,
           bonusLevelFinishedAnnouncer, outOfAmmoDelay, fastHideAnimation);
}

}  // namespace Trazzle
