#pragma once

#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

// What the chests of the league may hold.
// PROVISIONAL: without the rewards of the places.
class LeagueRewardSettings final : public RewardPackSettings {
public:
    // Any that the player does not have yet; nothing when there is none.
    RewardRef RandomShooterSkinReward() { return Random(shooterSkinRewards); }
    RewardRef RandomWeaponSkinReward() { return Random(weponSkinRewards); }
    RewardRef RandomPetSkinReward() { return Random(petSkinRewards); }
    // In place of a look when none is left.
    RewardRef FallbackReward() { return fallbackReward; }

    void Fields(Engine::FieldVisitor& visit) override {
        visit("shooterSkinRewards", shooterSkinRewards.records);
        visit("weponSkinRewards", weponSkinRewards.records);
        visit("petSkinRewards", petSkinRewards.records);
        visit("fallbackReward", *fallbackReward);
    }

private:
    RewardRef Random(const Rewards& rewards) const {
        Rewards available = SelectAvailableRewardData(rewards);
        return available.empty() ? nullptr : RewardDataUtility::GetRandomReward(available);
    }

    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weponSkinRewards;
    RewardList<PetSkinReward> petSkinRewards;
    std::shared_ptr<CurrencyReward> fallbackReward = std::make_shared<CurrencyReward>();
};

}  // namespace Trazzle
