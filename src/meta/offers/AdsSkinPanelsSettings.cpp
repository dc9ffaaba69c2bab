#include "meta/offers/AdsSkinPanelsSettings.h"

#include "game/GameServices.h"
#include "game/player/RealtimeTimer.h"

namespace Trazzle {

static const Engine::SettingsClass<AdsShooterSkinPanelSettings> shooterPanel("AdsShooterSkinPanelSettings");
static const Engine::SettingsClass<AdsWeaponSkinPanelSettings> weaponPanel("AdsWeaponSkinPanelSettings");

AdsSkinPanelsSettings::AdsSkinPanelsSettings() = default;
AdsSkinPanelsSettings::~AdsSkinPanelsSettings() = default;

void AdsSkinPanelsSettings::Initialize(Engine::Action<> onTimerRefreshCallback) {
    cooldownTimer = std::make_unique<RealtimeTimer>(TimerPostfix(), GameServices::Instance()->TimeValidator(), true);
    cooldownTimer->Initialize();
    cooldownTimer->SetTimeOverCallback(std::move(onTimerRefreshCallback));
}

}  // namespace Trazzle
