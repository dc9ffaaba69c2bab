#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/base/OrderedMap.h"
#include "game/player/CurrencyType.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

enum class ChestType { None = 0, Wooden = 1, Green = 2, Blue = 3, Violet = 4, Red = 5, Gold = 6, Epic = 7 };
ENUM_NAMES(ChestType, None, Wooden, Green, Blue, Violet, Red, Gold, Epic)

// Flags.
enum class ChestRewardType {
    None = 0,
    ShooterSkin = 2,
    WeaponSKin = 4,
    PetSkin = 8,
    SoftCurrency = 16,
    HardCurrency = 32,
    MansionHammers = 64,
    BonesCurrency = 128
};
ENUM_NAMES(ChestRewardType, None, ShooterSkin, WeaponSKin, PetSkin, SoftCurrency, HardCurrency, MansionHammers,
           BonesCurrency)

// The skeleton that all chests share, and its motions.
struct ChestAnimationSettings {
    Engine::Ref<Engine::SkeletonData> asset;
    std::string appearAnimationName;
    std::string idleAnimationName;
    std::string jumpAnimationName;
    std::string openAnimationName;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(asset, appearAnimationName, idleAnimationName, jumpAnimationName, openAnimationName);
    }
};

// What one kind of them wears.
struct ChestSkinSettings {
    Engine::Ref<Engine::SkeletonData> asset;
    ChestType chestType = ChestType::None;
    std::string skinName;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(asset, chestType, skinName); }
};

// The looks that chests may hold, and how they and what was in them are shown.
class ChestRewardSettings : public RewardPackSettings {
public:
    // Chests come from the league, whose settings say it.
    static ChestRewardSettings& Instance();

    // Any that the player does not have yet; nothing when there is none.
    RewardRef RandomShooterSkinReward() { return Random(shooterSkinRewards); }
    RewardRef RandomWeaponSkinReward() { return Random(weponSkinRewards); }
    RewardRef RandomPetSkinReward() { return Random(petSkinRewards); }
    // In place of a look when none is left.
    RewardRef FallbackReward() { return fallbackReward; }

    const ChestAnimationSettings& ChestAnimationSettins() const { return chestAnimationSettins; }
    // These two are nothing, after a line in the log, for what has no entry.
    std::string FindChestSkin(ChestType chestType) const;
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType currencyType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct CurrencyRewardSpriteData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, sprite); }
    };

    RewardRef Random(const Rewards& rewards) const;

    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weponSkinRewards;
    RewardList<PetSkinReward> petSkinRewards;
    std::shared_ptr<CurrencyReward> fallbackReward = std::make_shared<CurrencyReward>();
    std::vector<ChestSkinSettings> chestSkinSettings;
    ChestAnimationSettings chestAnimationSettins;
    std::vector<CurrencyRewardSpriteData> currencyRewardSprites;
};

// What one kind of chest holds.
class ChestData {
public:
    // Rolled anew at each call: at most one look first, then the currencies. A list without rewards gives an empty one.
    Rewards RandomChestRewards();

    bool CanShowSoftCurrencyField() const { return Holds(ChestRewardType::SoftCurrency); }
    bool CanShowHardCurrencyField() const { return Holds(ChestRewardType::HardCurrency); }
    bool CanShowMansionHammersField() const { return Holds(ChestRewardType::MansionHammers); }
    bool CanShowBonesCurrencyField() const { return Holds(ChestRewardType::BonesCurrency); }

    void Fields(Engine::FieldVisitor& visit);

private:
    bool Holds(ChestRewardType type) const { return (chestRewardMask & static_cast<int>(type)) != 0; }

    ChestType chestType = ChestType::None;
    int chestRewardMask = 0;
    RewardList<CurrencyReward> softCurrencyRewards;
    RewardList<CurrencyReward> hardCurrencyRewards;
    RewardList<CurrencyReward> mansionHammersCurrencyRewards;
    RewardList<CurrencyReward> bonesCurrencyRewards;
};

class ChestSettings final : public Engine::SettingsAsset {
public:
    // Nothing, after a line in the log, for a kind without a record.
    ChestData* GetChestData(ChestType chestType);
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(chestsData); }

private:
    Engine::OrderedMap<ChestType, ChestData> chestsData;
};

}  // namespace Trazzle
