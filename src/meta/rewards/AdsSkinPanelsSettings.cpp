/*
 * Registers two kinds of skin panel settings by name and sets up the cooldown timer that
 * AdsSkinPanelsSettings keeps.
 */
#include "meta/rewards/AdsSkinPanelsSettings.h"

#include "app/records/RealtimeTimer.h"
#include "app/services/GameServices.h"

namespace Trazzle {

static const Engine::SettingsClass<AdsShooterSkinPanelSettings> shooterPanel("AdsShooterSkinPanelSettings");
static const Engine::SettingsClass<AdsWeaponSkinPanelSettings> weaponPanel("AdsWeaponSkinPanelSettings");

AdsSkinPanelsSettings::AdsSkinPanelsSettings() = default;
AdsSkinPanelsSettings::~AdsSkinPanelsSettings() = default;

// The callback goes in after the timer's own Initialize, so it hears nothing that happens during
// it. A second call replaces the timer.
void AdsSkinPanelsSettings::Initialize(Engine::Action<> onTimerRefreshCallback) {
    cooldownTimer = std::make_unique<RealtimeTimer>(TimerPostfix(), GameServices::Instance()->TimeValidator(), true);
    cooldownTimer->Initialize();
    cooldownTimer->SetTimeOverCallback(std::move(onTimerRefreshCallback));
}

}  // namespace Trazzle
