#pragma once

#include <memory>

#include "engine/base/Event.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

class RealtimeTimer;

// Offers a look for a video, once in a while.
// PROVISIONAL: it has its cooldown, and no looks.
class AdsSkinPanelsSettings : public Engine::SettingsAsset {
public:
    AdsSkinPanelsSettings();
    ~AdsSkinPanelsSettings() override;

    virtual void Initialize(Engine::Action<> onTimerRefreshCallback);
    void Fields(Engine::FieldVisitor&) override {}

protected:
    virtual const char* TimerPostfix() const = 0;

private:
    std::unique_ptr<RealtimeTimer> cooldownTimer;
};

class AdsShooterSkinPanelSettings final : public AdsSkinPanelsSettings {
    const char* TimerPostfix() const override { return "shooter_skins_panel_button_timer"; }
};
class AdsWeaponSkinPanelSettings final : public AdsSkinPanelsSettings {
    const char* TimerPostfix() const override { return "weapon_skins_panel_button_timer"; }
};

}  // namespace Trazzle
