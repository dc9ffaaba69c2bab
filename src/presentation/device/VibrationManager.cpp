/*
 * Plays a haptic pulse for a game event unless its kind is still resting. The settings turn the
 * event into a kind, and Play then starts the cooldown of that kind, which CountDown runs down on
 * each update. Initialize has to come first: a kind without an entry in cooldowns gives no pulse.
 */
#include "presentation/device/VibrationManager.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Engine::HapticKind;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* vibrationKey = "Vibration";

}  // namespace

bool VibrationManager::IsVibrationEnabled() { return CustomPlayerPrefs::GetBool(vibrationKey, true); }
void VibrationManager::SetVibrationEnabled(bool value) {
    CustomPlayerPrefs::SetBool(vibrationKey, value);
    Engine::PreferenceStore::SaveSoon();
}

void VibrationManager::Initialize() {
    settings = IngameData::Settings().vibrationSettings;
    for (const HapticKind kind : Engine::ValuesOf<HapticKind>()) cooldowns.Set(kind, 0);
    // Removed first, so that a second Initialize does not subscribe twice and run the cooldowns
    // down at double speed.
    SceneActorLifecycle::OnUpdate.Remove(&VibrationManager::CountDown);
    SceneActorLifecycle::OnUpdate.Add(&VibrationManager::CountDown);
}

void VibrationManager::Deinitialize() { SceneActorLifecycle::OnUpdate.Remove(&VibrationManager::CountDown); }

void VibrationManager::CountDown(float deltaTime) {
    for (auto& [kind, left] : cooldowns) left -= deltaTime;
}

void VibrationManager::Play(IngameVibrationType ingameType) {
    if (settings) Play(settings->FindVibrationType(ingameType));
}

void VibrationManager::Play(HapticKind hapticType) {
    float* left = cooldowns.Find(hapticType);
    if (hapticType == HapticKind::None || !left || *left > 0) return;
    // The cooldown below starts even when the player has switched vibration off.
    if (IsVibrationEnabled()) Engine::Vibration::Play(hapticType);
    *left = settings ? settings->FindCooldown(hapticType) : 0;
}

}  // namespace Trazzle
