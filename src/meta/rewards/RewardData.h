#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/store/PolymorphicObject.h"
#include "engine/render/Sprite.h"

namespace Trazzle {

enum class CurrencyType;

enum class RewardType {
    None = 0,
    Currency = 1,
    ShooterSkin = 2,
    WeaponSkin = 3,
    PetSkin = 4,
    Forcemeter = 5,
    SpinRoulette = 6,
    SpinRouletteCash = 7,
    SpinRouletteSkin = 8,
    SpinRouletteWaipon = 9
};
ENUM_NAMES(RewardType, None, Currency, ShooterSkin, WeaponSkin, PetSkin, Forcemeter, SpinRoulette, SpinRouletteCash,
           SpinRouletteSkin, SpinRouletteWaipon)

// How an offer lets the player take a reward: for nothing, for its price, for a video.
enum class RewardDataReceiveType { Default = 0, Currency = 1, Video = 2, RandomFromPack = 3 };
ENUM_NAMES(RewardDataReceiveType, Default, Currency, Video, RandomFromPack)

// Something that the player can be given. Packs hand out their own rewards: whoever changes one clones it first.
// Saved with the name of its class; neither that nor the names of fields may change.
class RewardData : public PolymorphicObject {
public:
    static constexpr RewardType SkinsRewardTypes[] = {RewardType::ShooterSkin, RewardType::WeaponSkin,
                                                      RewardType::PetSkin};

    int weight = 0;  // in random draws
    RewardDataReceiveType receiveType = RewardDataReceiveType::Default;
    float price = 0;
    CurrencyType priceType{};
    int weightFromPack = 0;

    // A short text that tells rewards apart.
    virtual std::string RewardText() const { return {}; }
    virtual RewardType Type() const { return RewardType::None; }
    // Whether a pack may still offer it.
    virtual bool IsAvailableForRewardPack() const { return false; }
    virtual void Open() {}
    // Puts it on.
    virtual void Apply() {}
    // Throws std::logic_error for a reward of no kind.
    virtual Engine::Sprite* GetUiSprite() const;
    virtual std::shared_ptr<RewardData> Clone() const { return std::make_shared<RewardData>(*this); }

    bool IsPurchasable() const { return receiveType == RewardDataReceiveType::Currency; }
    // True for what is not sold, too.
    bool EnoughCurrencyForPurchase() const;
    bool IsForVideo() const { return receiveType == RewardDataReceiveType::Video; }

    void Fields(Engine::FieldVisitor& visit) override;
};
using RewardRef = std::shared_ptr<RewardData>;
using Rewards = std::vector<RewardRef>;

// One reward under a key of the preference store. Nothing for a missing or unreadable one.
class RewardDataSerialization {
public:
    explicit RewardDataSerialization(std::string saveKey) : saveKey(std::move(saveKey)) {}
    RewardRef Data() const;
    void SetData(const RewardRef& value) const;

private:
    std::string saveKey;
};

// A list of them. What cannot be read is left out.
class RewardDataSerializationArray {
public:
    explicit RewardDataSerializationArray(std::string saveKey) : saveKey(std::move(saveKey)) {}
    Rewards Data() const;
    void SetData(const Rewards& value) const;

private:
    std::string saveKey;
};

}  // namespace Trazzle
