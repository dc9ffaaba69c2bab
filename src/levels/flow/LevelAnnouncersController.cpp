#include "levels/flow/LevelAnnouncersController.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/IngameData.h"

namespace Trazzle {

using Prefs = Modules::General::CustomPlayerPrefs;

static constexpr const char* enabledKey = "ua_announcers_enabled";

bool LevelAnnouncersController::IsEnabled() { return Prefs::GetBool(enabledKey, true); }
void LevelAnnouncersController::SetIsEnabled(bool value) { Prefs::SetBool(enabledKey, value); }

void LevelAnnouncersController::Initialize() {
    if (StartPlaying(IngameData::Settings().announcerSettings))
        listening.To(PerfectsManager::OnPerfectReceived, this,
                     &LevelAnnouncersController::CurrencyManager_OnPerfectReceived);
}

void LevelAnnouncersController::CurrencyManager_OnPerfectReceived(PerfectType type, Engine::Vector3 position,
                                                                  LevelTarget* levelTarget) {
    const float delay = announcersQueue.IsEmpty(levelTarget) ? FirstAnnouncerDelay : settings->announcersMinDelay;
    announcersQueue.Add(levelTarget, {type, delay, levelTarget ? PlaceBeside(*levelTarget) : position});
}

}  // namespace Trazzle
