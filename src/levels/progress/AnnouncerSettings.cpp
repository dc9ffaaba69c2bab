#include "levels/progress/AnnouncerSettings.h"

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
    visit("announcerBlueprint", announcerBlueprint);
    visit("announcersMinDelay", announcersMinDelay);
    visit("visualData", visualData);
    visit("offsetY", offsetY);
    visit("lifeTime", lifeTime);
    visit("moveCurve", moveCurve);
    visit("alphaCurve", alphaCurve);
    visit("commonAnnouncer", commonAnnouncer);
    visit("bonusLevelAnnouncer", bonusLevelAnnouncer);
    visit("bossLevelAnnouncer", bossLevelAnnouncer);
    visit("bossDefeatAnnouncer", bossDefeatAnnouncer);
    visit("bonusLevelStartDrawAnnouncer", bonusLevelStartDrawAnnouncer);
    visit("bonusLevelFinishedAnnouncer", bonusLevelFinishedAnnouncer);
    visit("outOfAmmoDelay", outOfAmmoDelay);
    visit("fastHideAnimation", fastHideAnimation);
}

}  // namespace Trazzle
