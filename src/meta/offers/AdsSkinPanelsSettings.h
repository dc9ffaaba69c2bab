#pragma once

#include <memory>

#include "engine/storage/SettingsAsset.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

class RealtimeTimer;

// Offers a look for a video, once in a while.
class AdsSkinPanelsSettings : public Engine::SettingsAsset {
public:
    AdsSkinPanelsSettings();
    ~AdsSkinPanelsSettings() override;

    virtual void Initialize(Engine::Action<> onTimerRefreshCallback);
    // The next one has to wait.
    virtual void MarkVideoWatched(Engine::Action<> onTimerRefreshCallback);
    bool IsCoolDownExpired() const;
    std::string UiTimeLeft() const;

    // Those that the player does not have yet.
    virtual Rewards CommonAvailableRewards() = 0;
    bool IsAnyCommonRewardAvailable() { return !CommonAvailableRewards().empty(); }
    // The first looks follow a sequence, unless the player has them already.
    RewardRef GetRandomReward(int showIndex);
    // Only looks of this weapon are offered from now on; of all for none.
    void SetAvailableWeaponType(WeaponType value) { availableWeaponType = value; }

protected:
    virtual float ButtonCooldown() const = 0;
    virtual const char* TimerPostfix() const = 0;
    virtual bool ShouldProposeSequenceReward(int showIndex) const = 0;
    virtual RewardRef GetSequenceReward(int showIndex) = 0;
    virtual bool IsRewardAvailable(const RewardData& reward) const = 0;

    WeaponType availableWeaponType{};

private:
    std::unique_ptr<RealtimeTimer> cooldownTimer;
};

// One for each kind of look.
template <class T>
class SkinPanelSettings : public AdsSkinPanelsSettings {
public:
    Rewards CommonAvailableRewards() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    bool ShouldProposeSequenceReward(int showIndex) const override;
    RewardRef GetSequenceReward(int showIndex) override;
    bool IsRewardAvailable(const RewardData& reward) const override;

private:
    RewardList<T> reward;
    RewardList<T> sequenceReward;
};

class AdsShooterSkinPanelSettings final : public SkinPanelSettings<ShooterSkinReward> {
    float ButtonCooldown() const override;
    const char* TimerPostfix() const override { return "shooter_skins_panel_button_timer"; }
};

class AdsWeaponSkinPanelSettings final : public SkinPanelSettings<WeaponSkinReward> {
    float ButtonCooldown() const override;
    const char* TimerPostfix() const override { return "weapon_skins_panel_button_timer"; }
    bool IsRewardAvailable(const RewardData& reward) const override;
};

}  // namespace Trazzle
