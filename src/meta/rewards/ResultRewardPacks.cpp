/*
 * Builds the packs for shows that the fixed sequence does not cover: one for the boxes, two for
 * the shelves. All three work slot by slot: they choose a list of candidates, take out what the
 * pack already holds and draw one of the rest at random. A slot without a candidate adds nothing,
 * so a pack can come out shorter than rewardCountInPack. The boxes are shuffled at the end, the
 * shelves are sorted by receive type.
 */
#include "meta/rewards/ResultRewardPacks.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "engine/base/Random.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<RouletteRewardPackSettings> roulettePack("RouletteRewardPackSettings");
static const Engine::SettingsClass<ShopResultRewardPackSettings> shopPack("ShopResultRewardPackSettings");
static const Engine::SettingsClass<PremiumShopResultRewardPackSettings> premiumShopPack(
    "PremiumShopResultRewardPackSettings");

namespace {

// By identity: two equal rewards are two rewards.
int CountOf(const Rewards& rewards, const Rewards& kind) {
    return static_cast<int>(
        std::ranges::count_if(rewards, [&kind](const RewardRef& reward) { return Engine::Contains(kind, reward); }));
}

Rewards Joined(Rewards first, const Rewards& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// What the sequence is to show stays for it.
Rewards WithoutReserved(const Rewards& rewards, const Rewards& reserved) {
    return RewardDataUtility::RemoveIgnoredWeaponSkinRewards(
        RewardDataUtility::RemoveIgnoredCharacterSkinRewards(rewards, reserved), reserved);
}

void AppendRandom(Rewards& pack, Rewards candidates) {
    if (candidates.empty()) return;
    // A null draw is dropped too, so SortByReceiveType can dereference every entry unchecked.
    if (RewardRef picked = RewardDataUtility::GetRandomReward(candidates)) pack.push_back(std::move(picked));
}

void SortByReceiveType(Rewards& pack) {
    // Goes by the enum's numbers, so Video, Currency, Default become Default, Currency, Video.
    // Equal types keep the order in which they were drawn.
    std::ranges::stable_sort(pack, {}, [](const RewardRef& reward) { return reward->receiveType; });
}

}  // namespace

// Boxes

Rewards RouletteRewardPackSettings::GetCommonShowRewardPack() {
    const Rewards reserved = GetSequenceData();
    const Rewards skins = AvailableSkinsRewardData();
    const Rewards premium = AvailablePremiumCurrencyRewardData();
    const Rewards best = Joined(skins, additionalBestPrizeReward);
    const Rewards rare = Joined(premium, additionalBestPrizeReward);
    Rewards pack;
    for (int i = 0; i < rewardCountInPack; ++i) {
        // With a skin available, skinsCountInPack 1 and three places, slot 0 draws from best; the
        // count is then 1, and the other slots go to the common list. A prize from
        // additionalBestPrizeReward uses up this quota just as a skin does.
        const bool isPlaceForBest =
            CountOf(pack, best) < skinsCountInPack && !RewardDataUtility::Without(skins, pack).empty();
        // Premium currency stands in for skins: it gets a place only when no skin was available at
        // the start, not when they merely ran out.
        const bool isPlaceForRare = CountOf(pack, rare) < maxPremiumRewardCountInPack && skins.empty() &&
                                    !RewardDataUtility::Without(premium, pack).empty();
        const Rewards candidates = isPlaceForBest ? best : isPlaceForRare ? rare : AvailableCommonRewardData();
        AppendRandom(pack, RewardDataUtility::Without(WithoutReserved(candidates, reserved), pack));
    }
    // Best and rare prizes are drawn first and would otherwise lie in the front boxes.
    Engine::Random::Shared().Shuffle(pack);
    return pack;
}

bool RouletteRewardPackSettings::ShouldGiveBestReward(int showIndex, int iterationIndex) const {
    const bool isOfSequence = showIndex >= 0 && showIndex < static_cast<int>(sequenceBestRewardChances.size());
    // With two entries, showIndex 0 and 1 use their own chances, while -1 and 2 use the common
    // ones.
    const std::vector<float>& chances =
        (isOfSequence ? sequenceBestRewardChances[static_cast<size_t>(showIndex)] : commonBestRewardChances).chances;
    if (iterationIndex >= static_cast<int>(chances.size())) {
        CustomDebug::LogFormat("No data found for chances for iterationIndex = {0}", iterationIndex);
        return false;
    }
    const float chance = chances[static_cast<size_t>(iterationIndex)];
    // The comparison includes equality, so a drawn 0 would win even at chance 0; the first test
    // rules that out.
    return chance != 0 && Engine::Random::Shared().Value() <= chance;
}

void RouletteRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    FIELDS(maxPremiumRewardCountInPack);
    visit("additionalBestPrizeReward", additionalBestPrizeReward.records);
    FIELDS(sequenceBestRewardChances, commonBestRewardChances);
}

// The shelf for videos and coins

bool ShopResultRewardPackSettings::IsRewardDataAvailable(const RewardData* reward) const {
    if (!SingleRewardPackSettings::IsRewardDataAvailable(reward)) return false;
    if (!reward || reward->Type() == RewardType::Currency || availableFillType == AvailableFillType::None) return true;
    // OnlyVideo lets through what is for video, ExpectVideo only what is not. Currency has already
    // passed above, whatever its receive type.
    return reward->IsForVideo() == (availableFillType == AvailableFillType::OnlyVideo);
}

Rewards ShopResultRewardPackSettings::GetCommonShowRewardPack() {
    const bool wasAnySkinAvailable = !AvailableSkinsRewardData().empty();
    Rewards pack;
    for (int i = 0; i < rewardCountInPack; ++i) {
        const bool hasVideo = std::ranges::any_of(pack, [](const RewardRef& reward) { return reward->IsForVideo(); });
        // Must be set before SelectCandidates, whose lists are filtered by it. Slots look for a
        // video reward until the pack holds one, then videos are kept out. Currency passes either
        // way, so a priced currency reward in slot 0 leaves slot 1 still looking for a video.
        availableFillType = hasVideo ? AvailableFillType::ExpectVideo : AvailableFillType::OnlyVideo;
        const Rewards candidates = RewardDataUtility::Without(SelectCandidates(i, pack, wasAnySkinAvailable), pack);
        if (candidates.empty()) CustomDebug::LogFormat("Wrong reward select in {0}", Name());
        AppendRandom(pack, candidates);
    }
    SortByReceiveType(pack);
    return pack;
}

Rewards ShopResultRewardPackSettings::SelectCandidates(int slot, const Rewards& pack, bool wasAnySkinAvailable) {
    const Rewards skins = AvailableSkinsRewardData();
    // Only the first skinsCountInPack slots may take a skin; when none is left, the slot falls
    // through to currency or the common list.
    if (slot < skinsCountInPack && !RewardDataUtility::Without(skins, pack).empty())
        return shouldProposeCloseToPlayerCurrency ? SelectAffordable(skins, pack) : skins;
    const auto isPremium = [](const RewardRef& reward) {
        const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
        return currency && currency->currencyType == CurrencyType::Premium;
    };
    const Rewards premium = AvailablePremiumCurrencyRewardData();
    const bool isPlaceForPremium = std::ranges::count_if(pack, isPremium) < premiumRewardCountInPack &&
                                   !wasAnySkinAvailable && !RewardDataUtility::Without(premium, pack).empty();
    return isPlaceForPremium ? premium : AvailableCommonRewardData();
}

Rewards ShopResultRewardPackSettings::SelectAffordable(const Rewards& skins, const Rewards& pack) const {
    const float balance = Currencies().GetEarnedCurrency(CurrencyType::Simple);
    Rewards affordable;
    std::ranges::copy_if(RewardDataUtility::Without(skins, pack), std::back_inserter(affordable),
                         [&](const RewardRef& reward) {
                             // With a balance of 500, lessCurrencyDifference 200 and
                             // moreCurrencyDifference 100, prices from 300 to 600 pass, both ends
                             // included; a skin for 250 is left out as too cheap.
                             return reward->IsPurchasable() && reward->price >= balance - lessCurrencyDifference &&
                                    reward->price <= balance + moreCurrencyDifference;
                         });
    return affordable.empty() ? skins : affordable;
}

void ShopResultRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    FIELDS(premiumRewardCountInPack, shouldProposeCloseToPlayerCurrency, lessCurrencyDifference,
           moreCurrencyDifference);
}

// The shelf for gems

Rewards PremiumShopResultRewardPackSettings::GetCommonShowRewardPack() {
    const Rewards reserved = GetSequenceData();
    Rewards pack;
    for (int i = 0; i < rewardCountInPack; ++i) {
        const Rewards candidates =
            RewardDataUtility::Without(Joined(AvailableSkinsRewardData(), AvailableCommonRewardData()), pack);
        if (candidates.empty()) CustomDebug::LogFormat("Wrong reward select in {0}", Name());
        AppendRandom(pack, WithoutReserved(candidates, reserved));
    }
    SortByReceiveType(pack);
    Rewards last = SelectAvailableRewardData(rightPackRewards);  // nobody is sold what belongs to a closed event
    // Done after the sort, so that this reward stays last whatever its receive type. It replaces
    // the one drawn for that place, so the pack keeps its size.
    if (!pack.empty() && !last.empty()) pack.back() = RewardDataUtility::GetRandomReward(last);
    return pack;
}

void PremiumShopResultRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    visit("rightPackRewards", rightPackRewards.records);
}

}  // namespace Trazzle
