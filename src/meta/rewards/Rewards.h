#pragma once

#include "engine/base/Event.h"
#include "game/player/CurrencyType.h"
#include "game/types/SkinTypes.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

class SequenceRewardPackSettings;
class SpinRouletteSettings;

// Can stand on a field of the strength meter.
class IForcemeterReward {
public:
    virtual ~IForcemeterReward() = default;
    virtual Engine::Sprite* GetForcemeterRewardSprite() const = 0;
};

// What every class of reward has: its own copies.
template <class Self, class Base = RewardData>
class RewardOf : public Base {
public:
    RewardRef Clone() const override { return std::make_shared<Self>(static_cast<const Self&>(*this)); }
};

class CurrencyReward final : public RewardOf<CurrencyReward>, public IForcemeterReward {
public:
    CurrencyType currencyType = CurrencyType::Simple;
    float value = 0;

    CurrencyReward() = default;
    CurrencyReward(CurrencyType currencyType, float value) : currencyType(currencyType), value(value) {}

    std::string RewardText() const override;
    RewardType Type() const override { return RewardType::Currency; }
    bool IsAvailableForRewardPack() const override { return CurrencyTypeExtensions::IsAvailableForShow(currencyType); }
    void Open() override;
    Engine::Sprite* GetUiSprite() const override;
    Engine::Sprite* GetForcemeterRewardSprite() const override;
    std::string UiRewardText() const;
    std::string UiPlusRewardText() const { return "+" + UiRewardText(); }
    void Fields(Engine::FieldVisitor& visit) override;
};

// A look: it is owned once it has been opened, and worn once it has been applied.
template <class T>
class SkinReward final : public RewardOf<SkinReward<T>>, public IForcemeterReward {
public:
    T skinType = T::None;

    SkinReward() = default;
    explicit SkinReward(T skinType) : skinType(skinType) {}

    std::string RewardText() const override;
    RewardType Type() const override;
    bool IsAvailableForRewardPack() const override;
    void Open() override;
    void Apply() override;
    Engine::Sprite* GetUiSprite() const override;
    Engine::Sprite* GetForcemeterRewardSprite() const override;
    void Fields(Engine::FieldVisitor& visit) override;
};
using ShooterSkinReward = SkinReward<ShooterSkinType>;
using WeaponSkinReward = SkinReward<WeaponSkinType>;
using PetSkinReward = SkinReward<PetSkinType>;

// A game of strength for a pack of rewards, which is set before it is opened.
class ForcemeterReward final : public RewardOf<ForcemeterReward> {
public:
    std::string RewardText() const override { return "Forcemeter"; }
    RewardType Type() const override { return RewardType::Forcemeter; }
    bool IsAvailableForRewardPack() const override { return true; }
    void Open() override;
    Engine::Sprite* GetUiSprite() const override { return nullptr; }

    void SetupRewardPackSettings(SequenceRewardPackSettings* value) { sequenceRewardPackSettings = value; }
    void SetupHidedCallback(Engine::Action<> callback) { hidedCallback = std::move(callback); }

private:
    SequenceRewardPackSettings* sequenceRewardPackSettings = nullptr;
    Engine::Action<> hidedCallback;
};

// A turn of the wheel, the same way.
class SpinRouletteReward : public RewardOf<SpinRouletteReward> {
public:
    std::string RewardText() const override { return "Spin Roulette Reward"; }
    RewardType Type() const override { return RewardType::SpinRoulette; }
    bool IsAvailableForRewardPack() const override { return true; }
    void Open() override;
    Engine::Sprite* GetUiSprite() const override { return nullptr; }

    void SetupRewardPackSettings(SpinRouletteSettings* value) { sequenceRewardPackSettings = value; }
    void SetupHidedCallback(Engine::Action<> callback) { hidedCallback = std::move(callback); }

private:
    SpinRouletteSettings* sequenceRewardPackSettings = nullptr;
    Engine::Action<> hidedCallback;
};
class SpinRouletteCashReward final : public RewardOf<SpinRouletteCashReward, SpinRouletteReward> {
    RewardType Type() const override { return RewardType::SpinRouletteCash; }
};
class SpinRouletteSkinReward final : public RewardOf<SpinRouletteSkinReward, SpinRouletteReward> {
    RewardType Type() const override { return RewardType::SpinRouletteSkin; }
};
class SpinRouletteWaiponReward final : public RewardOf<SpinRouletteWaiponReward, SpinRouletteReward> {
    RewardType Type() const override { return RewardType::SpinRouletteWaipon; }
};

// One reward of any kind, as content writes it.
class RewardDataInspectorSerialization {
public:
    // Nothing, after an error, for no kind.
    RewardRef RewardData() const;
    void Fields(Engine::FieldVisitor& visit);

private:
    RewardType rewardType = RewardType::None;
    std::shared_ptr<CurrencyReward> currencyReward = std::make_shared<CurrencyReward>();
    std::shared_ptr<ShooterSkinReward> shooterSkinReward = std::make_shared<ShooterSkinReward>();
    std::shared_ptr<WeaponSkinReward> weaponSkinReward = std::make_shared<WeaponSkinReward>();
    std::shared_ptr<PetSkinReward> petSkinReward = std::make_shared<PetSkinReward>();
    std::shared_ptr<ForcemeterReward> forcemeterReward = std::make_shared<ForcemeterReward>();
    std::shared_ptr<SpinRouletteReward> spinRouletteReward = std::make_shared<SpinRouletteReward>();
    std::shared_ptr<SpinRouletteCashReward> spinRouletteCashReward = std::make_shared<SpinRouletteCashReward>();
    std::shared_ptr<SpinRouletteSkinReward> spinRouletteSkinReward = std::make_shared<SpinRouletteSkinReward>();
    std::shared_ptr<SpinRouletteWaiponReward> spinRouletteWaiponReward = std::make_shared<SpinRouletteWaiponReward>();
};

// Pictures of what may be won in an event, before and after.
template <class T>
struct RewardIconData {
    T type{};
    Engine::Ref<Engine::Sprite> activeIcon;
    Engine::Ref<Engine::Sprite> claimedIcon;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(type, activeIcon, claimedIcon); }
};
using CurrencySkinsIconData = RewardIconData<CurrencyType>;
using ShooterSkinsIconData = RewardIconData<ShooterSkinType>;
using WeaponSkinsIconData = RewardIconData<WeaponSkinType>;

struct RewardDataUtility {
    // By their weights; leaves the list in another order. Nothing from an empty list.
    static RewardRef GetRandomReward(Rewards& data);
    static void OpenRewards(const Rewards& data);
    static void ApplyRewards(const Rewards& data);
    // Whether it holds a currency that is no more.
    static bool IsLegacyReward(const Rewards& data);
    // Without the very same objects: two equal rewards are two rewards.
    static Rewards Without(const Rewards& rewards, const Rewards& taken);
    // Without the looks that others of the list name.
    static Rewards RemoveIgnoredCharacterSkinRewards(const Rewards& source, const Rewards& ignored) {
        return RemoveIgnoredRewards<ShooterSkinReward>(source, ignored);
    }
    static Rewards RemoveIgnoredWeaponSkinRewards(const Rewards& source, const Rewards& ignored) {
        return RemoveIgnoredRewards<WeaponSkinReward>(source, ignored);
    }

private:
    template <class T>
    static Rewards RemoveIgnoredRewards(const Rewards& source, const Rewards& ignored);
};

}  // namespace Trazzle
