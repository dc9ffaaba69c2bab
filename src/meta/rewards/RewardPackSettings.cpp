/*
 * Decides which rewards a pack may offer and fills packs from a fixed sequence. GetRewardPack
 * takes the sequence entry for the show index if there is one, and otherwise leaves the pack to
 * the derived class. The lists of available rewards pass through FillAvailableReward, which asks
 * the virtual IsRewardDataAvailable, so one override narrows them all. Segments and rewards from a
 * RewardList point into the asset's own vectors without owning anything: the asset must outlive
 * them, and those vectors must not be resized meanwhile.
 */
#include "meta/rewards/RewardPackSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/EventInterfaces.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

template <class T>
bool IsIndexOf(const std::vector<T>& list, int index) {
    return index >= 0 && static_cast<size_t>(index) < list.size();
}

}  // namespace

bool RewardPackSettings::IsRewardDataAvailable(const RewardData* reward) const {
    // Null and whatever is not a weapon skin pass here; WeaponType::None turns the check off.
    const auto* weapon = dynamic_cast<const WeaponSkinReward*>(reward);
    return !weapon || availableWeaponType == WeaponType::None ||
           IngameData::Settings().weaponSkinSettings->GetWeaponType(weapon->skinType) == availableWeaponType;
}

Rewards RewardPackSettings::SelectAvailableRewardData(const Rewards& data) const {
    Rewards available;
    FillAvailableReward(data, available);
    return available;
}

void RewardPackSettings::FillAvailableReward(const Rewards& rewards, Rewards& list) const {
    // Appends without clearing, so callers can join several lists. The null test has to come
    // first, since the next one dereferences. The two vectors must be different ones, as list
    // grows during the walk.
    std::ranges::copy_if(rewards, std::back_inserter(list), [this](const RewardRef& reward) {
        return reward && reward->IsAvailableForRewardPack() && IsRewardDataAvailable(reward.get());
    });
}

Rewards SequenceRewardPackSettings::GetRewardPack(int showIndex) {
    return CanProposeSequenceData(showIndex) ? SelectSequenceRewardData(GetSequenceData(showIndex))
                                             : GetCommonShowRewardPack();
}

// Single rewards

Rewards SequenceSingleRewardPackSettings::SequenceData::RewardData() {
    const bool isMansionOpen = ICurrencyEvent::Of(CurrencyType::MansionHammers).IsShown();
    // noMansionCurrencyReward is used only when the event is not shown and the flag is set; with
    // the flag off, currencyReward applies even then. The choice is between the members
    // themselves, not copies, because AddTo stores the addresses of their records.
    Rewards rewards;
    (!isMansionOpen && useNoMansionCurrencyReward ? noMansionCurrencyReward : currencyReward).AddTo(rewards);
    shooterSkinReward.AddTo(rewards);
    weaponSkinReward.AddTo(rewards);
    return rewards;
}

void SequenceSingleRewardPackSettings::SequenceData::Fields(Engine::FieldVisitor& visit) {
    visit("currencyReward", currencyReward.records);
    FIELDS(useNoMansionCurrencyReward);
    visit("noMansionCurrencyReward", noMansionCurrencyReward.records);
    visit("shooterSkinReward", shooterSkinReward.records);
    visit("weaponSkinReward", weaponSkinReward.records);
}

bool SequenceSingleRewardPackSettings::CanProposeSequenceData(int index) const {
    return IsIndexOf(sequenceData, index);
}

Rewards SequenceSingleRewardPackSettings::GetSequenceData(int index) {
    if (IsIndexOf(sequenceData, index)) return sequenceData[static_cast<size_t>(index)].RewardData();
    CustomDebug::LogFormat("Wrong logic detected in {0}. Trying to get {1} number for rewards data with length {2}",
                           Name(), index, sequenceData.size());
    return {};
}

Rewards SequenceSingleRewardPackSettings::GetSequenceData() {
    Rewards all;
    // By reference, since RewardData hands out addresses inside the entry; those of a copy would
    // dangle.
    for (SequenceData& entry : sequenceData) {
        const Rewards rewards = entry.RewardData();
        all.insert(all.end(), rewards.begin(), rewards.end());
    }
    return all;
}

// The strength meter

void ForceMeterSegmentData::Fields(Engine::FieldVisitor& visit) {
    visit("currencyRewards", currencyRewards.records);
    visit("shooterSkinRewards", shooterSkinRewards.records);
    visit("weaponSkinRewards", weaponSkinRewards.records);
    visit("premiumCurrencyRewards", premiumCurrencyRewards.records);
}

bool SequenceForcemeterRewardPackSettings::CanProposeSequenceData(int index) const {
    return IsIndexOf(sequenceData, index);
}

SequenceForcemeterRewardPackSettings::Segments SequenceForcemeterRewardPackSettings::GetSequenceSegmentsData(
    int index) {
    Segments segments;
    if (IsIndexOf(sequenceData, index)) {
        for (auto& segment : sequenceData[static_cast<size_t>(index)].rewards) segments.push_back(&segment);
    } else {
        CustomDebug::LogFormat("Wrong logic detected. Trying get data with index {0} while total count is {1}", index,
                               sequenceData.size());
    }
    return segments;
}

SequenceForcemeterRewardPackSettings::Segments SequenceForcemeterRewardPackSettings::GetSequenceSegmentsData() {
    Segments segments;
    for (SequenceSegmentsData& entry : sequenceData) {
        // Entries run together: with three segments in the first and two in the second, the second
        // starts at index 3 of five.
        for (auto& segment : entry.rewards) segments.push_back(&segment);
    }
    return segments;
}

// Packs of a fixed size

Rewards SingleRewardPackSettings::SelectSequenceRewardData(const Rewards& allCurrentSequenceReward) {
    // The places start as null. A negative count is raised to 0, since the cast would turn it into
    // a huge size.
    Rewards pack(static_cast<size_t>(std::max(rewardCountInPack, 0)));
    for (RewardRef& place : pack) {
        // Worked out anew for each place, so what an earlier place took is not drawn again.
        Rewards left = SelectAvailableRewardData(RewardDataUtility::Without(allCurrentSequenceReward, pack));
        if (!left.empty()) place = RewardDataUtility::GetRandomReward(left);
    }
    for (RewardRef& place : pack) {
        if (place) continue;
        // With three places, one usable reward in the sequence and one other among the pack's own,
        // the places become sequence, own, null. This draw covers all five lists and does not
        // apply skinsCountInPack.
        Rewards left = RewardDataUtility::Without(AvailableRewardData(), pack);
        if (!left.empty()) place = RewardDataUtility::GetRandomReward(left);
        if (place) continue;
        CustomDebug::LogFormat("Error when generating reward data in {0}", Name());
        // Nothing is left for later places either, as the pack has not changed.
        break;
    }
    if (std::ranges::find(pack, nullptr) != pack.end())
        CustomDebug::LogFormat("Error for reward pack generating in {0}", Name());
    return pack;
}

Rewards SingleRewardPackSettings::AvailableRewardData() {
    Rewards available;
    FillAvailableReward(currencyRewards, available);
    FillAvailableReward(shooterSkinRewards, available);
    FillAvailableReward(weaponSkinRewards, available);
    FillAvailableReward(premiumCurrencyRewards, available);
    FillAvailableReward(otherRewards, available);
    return available;
}

Rewards SingleRewardPackSettings::AvailableCommonRewardData() {
    Rewards available;
    FillAvailableReward(currencyRewards, available);
    FillAvailableReward(otherRewards, available);
    return available;
}

Rewards SingleRewardPackSettings::AvailableSkinsRewardData() {
    Rewards available;
    FillAvailableReward(shooterSkinRewards, available);
    FillAvailableReward(weaponSkinRewards, available);
    return available;
}

void SingleRewardPackSettings::CheckShooterSkinExists(ShooterSkinType skinType) const {
    // Searches the authored records, so a skin that may not be offered at present is still
    // reported as found.
    const auto& records = shooterSkinRewards.records;
    const bool isFound = std::ranges::find(records, skinType, &ShooterSkinReward::skinType) != records.end();
    CustomDebug::LogFormat("<color={0}>Skin type: {1}</color>", isFound ? "green" : "red", skinType);
}

void SingleRewardPackSettings::CheckWeaponSkinExists(WeaponSkinType skinType) const {
    const auto& records = weaponSkinRewards.records;
    const auto found = std::ranges::find(records, skinType, &WeaponSkinReward::skinType);
    const bool isFound = found != records.end();
    CustomDebug::LogFormat("<color={0}>Skin type: {1}. Index is {2}</color>", isFound ? "green" : "red", skinType,
                           isFound ? static_cast<int>(found - records.begin()) : -1);
}

void SingleRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    SequenceSingleRewardPackSettings::Fields(visit);
    FIELDS(rewardCountInPack, skinsCountInPack, otherRewards);
    visit("currencyRewards", currencyRewards.records);
    visit("premiumCurrencyRewards", premiumCurrencyRewards.records);
    visit("shooterSkinRewards", shooterSkinRewards.records);
    visit("weaponSkinRewards", weaponSkinRewards.records);
}

}  // namespace Trazzle
