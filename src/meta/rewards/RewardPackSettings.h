#pragma once

#include "engine/storage/SettingsAsset.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

enum class WeaponType;

// Authored rewards of one class. Whoever gets one gets the asset's own object.
template <class T>
class RewardList {
public:
    // Records without a class name of their own.
    std::vector<T> records;

    size_t size() const { return records.size(); }
    void AddTo(Rewards& rewards) {
        for (T& reward : records) rewards.push_back(RewardRef(RewardRef(), &reward));
    }
    operator Rewards() {
        Rewards rewards;
        AddTo(rewards);
        return rewards;
    }
};

// A pack gives the rewards that an offer shows.
class RewardPackSettings : public Engine::SettingsAsset {
public:
    // Looks of other weapons are not offered from now on.
    void SetupWeaponType(WeaponType weaponType) { availableWeaponType = weaponType; }
    virtual bool IsRewardDataAvailable(const RewardData* reward) const;
    // In their order: what the player can use.
    Rewards SelectAvailableRewardData(const Rewards& data) const;
    void FillAvailableReward(const Rewards& rewards, Rewards& list) const;

private:
    WeaponType availableWeaponType{};
};

// The first times follow a fixed sequence.
class SequenceRewardPackSettings : public RewardPackSettings {
public:
    Rewards GetRewardPack(int showIndex);

    virtual bool CanProposeSequenceData(int index) const = 0;
    virtual Rewards GetSequenceData(int index) = 0;
    virtual Rewards GetCommonShowRewardPack() = 0;
    virtual Rewards SelectSequenceRewardData(const Rewards& allCurrentSequenceReward) = 0;
};

class SequenceSingleRewardPackSettings : public SequenceRewardPackSettings {
public:
    struct SequenceData {
        RewardList<CurrencyReward> currencyReward;
        bool useNoMansionCurrencyReward = false;
        RewardList<CurrencyReward> noMansionCurrencyReward;  // while the mansion is closed
        RewardList<ShooterSkinReward> shooterSkinReward;
        RewardList<WeaponSkinReward> weaponSkinReward;

        Rewards RewardData();
        void Fields(Engine::FieldVisitor& visit);
    };

    bool CanProposeSequenceData(int index) const override;
    Rewards GetSequenceData(int index) override;
    Rewards GetSequenceData();  // of the whole sequence
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(sequenceData); }

private:
    std::vector<SequenceData> sequenceData;
};

// What one slot of the strength meter may hold.
struct ForceMeterSegmentData {
    RewardList<CurrencyReward> currencyRewards;
    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weaponSkinRewards;
    RewardList<CurrencyReward> premiumCurrencyRewards;

    void Fields(Engine::FieldVisitor& visit);
};

class SequenceForcemeterRewardPackSettings : public SequenceRewardPackSettings {
public:
    struct SequenceSegmentsData {
        std::vector<ForceMeterSegmentData> rewards;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewards); }
    };
    using Segments = std::vector<ForceMeterSegmentData*>;

    bool CanProposeSequenceData(int index) const override;
    Segments GetSequenceSegmentsData(int index);
    Segments GetSequenceSegmentsData();  // of the whole sequence
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(sequenceData); }

private:
    std::vector<SequenceSegmentsData> sequenceData;
};

// A pack of a fixed size. What the sequence leaves open is filled from the pack's own rewards.
class SingleRewardPackSettings : public SequenceSingleRewardPackSettings {
public:
    // A pack that could not be filled has empty places at its end.
    Rewards SelectSequenceRewardData(const Rewards& allCurrentSequenceReward) override;

    int RewardCountInPack() const { return rewardCountInPack; }
    Rewards AvailableRewardData();
    Rewards AvailableSkinsRewardData();
    // What there is beside looks.
    Rewards AvailableCommonRewardData();
    Rewards AvailableShooterSkinsRewardData() { return SelectAvailableRewardData(shooterSkinRewards); }
    Rewards AvailableWeaponSkinsRewardData() { return SelectAvailableRewardData(weaponSkinRewards); }
    Rewards AvailableCurrencyRewardData() { return SelectAvailableRewardData(currencyRewards); }
    Rewards AvailablePremiumCurrencyRewardData() { return SelectAvailableRewardData(premiumCurrencyRewards); }

    // For authors: tell the log whether the pack holds the look.
    void CheckShooterSkinExists(ShooterSkinType skinType) const;
    void CheckWeaponSkinExists(WeaponSkinType skinType) const;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    int rewardCountInPack = 0;
    int skinsCountInPack = 0;  // at most
    RewardList<CurrencyReward> currencyRewards;
    RewardList<CurrencyReward> premiumCurrencyRewards;
    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weaponSkinRewards;
    Rewards otherRewards;  // of classes without a list of their own
};

}  // namespace Trazzle
