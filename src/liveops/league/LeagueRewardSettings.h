#pragma once

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

// What the chests of the league may hold, and how they look.
// PROVISIONAL: without the rewards of the places.
class LeagueRewardSettings final : public RewardPackSettings {
public:
    // Any that the player does not have yet; nothing when there is none.
    RewardRef RandomShooterSkinReward() { return Random(shooterSkinRewards); }
    RewardRef RandomWeaponSkinReward() { return Random(weponSkinRewards); }
    RewardRef RandomPetSkinReward() { return Random(petSkinRewards); }
    // In place of a look when none is left.
    RewardRef FallbackReward() { return fallbackReward; }

    const ChestAnimationSettings& ChestAnimationSettins() const { return chestAnimationSettins; }
    std::string FindChestSkin(ChestType chestType) const {
        const auto found = std::ranges::find(chestSkinSettings, chestType, &ChestSkinSettings::chestType);
        if (found != chestSkinSettings.end()) return found->skinName;
        Modules::General::CustomDebug::LogFormat("Can't find chest skin. Chest type: {0}", chestType);
        return {};
    }
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType currencyType) const {
        const auto found =
            std::ranges::find(currencyRewardSprites, currencyType, &CurrencyRewardSpriteData::currencyType);
        if (found != currencyRewardSprites.end() && found->sprite) return found->sprite.Get();
        Modules::General::CustomDebug::LogFormat("Cannot find sprite for currency reward. Currency type: {0}",
                                                 currencyType);
        return nullptr;
    }

    void Fields(Engine::FieldVisitor& visit) override {
        visit("shooterSkinRewards", shooterSkinRewards.records);
        visit("weponSkinRewards", weponSkinRewards.records);
        visit("petSkinRewards", petSkinRewards.records);
        visit("fallbackReward", *fallbackReward);
        FIELDS(chestSkinSettings, chestAnimationSettins, currencyRewardSprites);
    }

private:
    struct CurrencyRewardSpriteData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, sprite); }
    };

    RewardRef Random(const Rewards& rewards) const {
        Rewards available = SelectAvailableRewardData(rewards);
        return available.empty() ? nullptr : RewardDataUtility::GetRandomReward(available);
    }

    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weponSkinRewards;
    RewardList<PetSkinReward> petSkinRewards;
    std::shared_ptr<CurrencyReward> fallbackReward = std::make_shared<CurrencyReward>();
    std::vector<ChestSkinSettings> chestSkinSettings;
    ChestAnimationSettings chestAnimationSettins;
    std::vector<CurrencyRewardSpriteData> currencyRewardSprites;
};

}  // namespace Trazzle
