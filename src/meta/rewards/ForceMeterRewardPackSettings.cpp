/*
 * Fills the slots of the strength meter with rewards. The sequence pack comes from the segments of
 * a given show and the common pack from segmentData; both draw slot by slot through SelectReward.
 * Fields also marks how each reward is received, so the packs rely on the settings having been
 * read first.
 */
#include "meta/rewards/ForceMeterRewardPackSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ForceMeterRewardPackSettings> settingsClass("ForceMeterRewardPackSettings");

Rewards ForceMeterRewardPackSettings::GetSequenceData(int showIndex) {
    Rewards pack;
    for (SegmentData* segment : GetSequenceSegmentsData(showIndex)) pack.push_back(SelectReward(*segment));
    if (std::ranges::find(pack, nullptr) == pack.end()) return pack;
    Modules::General::CustomDebug::Log(
        "Wrong logic detected. Data must be full. Trying to fill with common reward pack data");
    // An empty slot is drawn again from the segment with the same index: in a pack of reward,
    // null, reward only index 1 changes. It stays null if that segment has nothing either, or if
    // segmentData is shorter.
    for (size_t i = 0; i < std::min(pack.size(), segmentData.size()); ++i) {
        if (!pack[i]) pack[i] = SelectReward(segmentData[i]);
    }
    return pack;
}

// Collects the shooter and weapon skins of the sequence's segments and bars them from the draw.
// Currencies are not collected, so both packs may offer the same one.
Rewards ForceMeterRewardPackSettings::GetCommonShowRewardPack() {
    Rewards reserved;
    for (SegmentData* segment : GetSequenceSegmentsData()) {
        segment->shooterSkinRewards.AddTo(reserved);
        segment->weaponSkinRewards.AddTo(reserved);
    }
    Rewards pack;
    for (SegmentData& segment : segmentData) pack.push_back(SelectReward(segment, reserved));
    return pack;
}

RewardRef ForceMeterRewardPackSettings::SelectReward(SegmentData& segment, const Rewards& ignored) const {
    Rewards candidates;
    FillAvailableReward(segment.shooterSkinRewards, candidates);
    FillAvailableReward(segment.weaponSkinRewards, candidates);
    FillAvailableReward(segment.currencyRewards, candidates);
    candidates = RewardDataUtility::RemoveIgnoredWeaponSkinRewards(
        RewardDataUtility::RemoveIgnoredCharacterSkinRewards(candidates, ignored), ignored);
    // Premium currency is the last resort. It is added after the filters, so the ignored list
    // cannot remove it, and null comes back only when this list is empty as well.
    if (candidates.empty()) segment.premiumCurrencyRewards.AddTo(candidates);
    return candidates.empty() ? nullptr : RewardDataUtility::GetRandomReward(candidates);
}

Engine::Sprite* ForceMeterRewardPackSettings::FindCurrencyRewardSprite(CurrencyType currencyType) const {
    const auto found =
        std::ranges::find(currencySpritesSettings, currencyType, &CommonRewardSettings::CurrencySpritesSettings::type);
    return found == currencySpritesSettings.end() ? nullptr : found->sprite.Get();
}

Engine::Sprite* ForceMeterRewardPackSettings::GetShooterSkinSprite(ShooterSkinType skin) {
    return IngameData::Settings().shooterSkinsSettings->GetUiOutlineSprite(skin);
}

Engine::Sprite* ForceMeterRewardPackSettings::GetWeaponSkinSprite(WeaponSkinType skin) {
    return IngameData::Settings().weaponSkinSettings->GetUiOutlineSprite(skin);
}

Engine::Sprite* ForceMeterRewardPackSettings::GetPetSkinSprite(PetSkinType skin) {
    return IngameData::Settings().pets.skinsSettings->GetSkinUiSprite(skin);
}

void ForceMeterRewardPackSettings::SetReceiveTypes() {
    const auto set = [](SegmentData& segment, bool isFirst) {
        Rewards rewards;
        segment.currencyRewards.AddTo(rewards);
        segment.shooterSkinRewards.AddTo(rewards);
        segment.weaponSkinRewards.AddTo(rewards);
        segment.premiumCurrencyRewards.AddTo(rewards);
        for (const RewardRef& reward : rewards)
            reward->receiveType = isFirst ? RewardDataReceiveType::Default : RewardDataReceiveType::Video;
    };
    // Slot 0 is free and the rest cost a video: three segments get Default, Video, Video. The
    // comparison is by address, so segments with equal contents are still told apart.
    for (SegmentData& segment : segmentData) set(segment, &segment == &segmentData.front());
    // Show numbers run from 0 up to the first that cannot be proposed, and each show has its own
    // free first slot.
    for (int show = 0; CanProposeSequenceData(show); ++show) {
        const Segments segments = GetSequenceSegmentsData(show);
        for (SegmentData* segment : segments) set(*segment, segment == segments.front());
    }
}

void ForceMeterRewardPackSettings::Fields(Engine::FieldVisitor& visit) {
    SequenceForcemeterRewardPackSettings::Fields(visit);
    FIELDS(segmentData, currencySpritesSettings);
    // Runs last, since the rewards to be marked must have been read by then.
    SetReceiveTypes();
}

}  // namespace Trazzle
