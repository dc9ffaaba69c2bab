/*
 * Picks the rewards and the point thresholds of a season out of the lists that these settings
 * hold. A variant index selects an entry of abTestRewardData or abTestPointsPerStepData, and an
 * event index then selects a season within the reward variant. A variant index out of range falls
 * back to the first entry, while an event index out of range leads to a random draw that prefers
 * seasons with a skin reward still available.
 */
#include "liveops/season/SeasonEventSettings.h"

#include <array>
#include <numeric>

#include "core/ext/CollectionExtensions.h"
#include "engine/base/Contains.h"
#include "game/content/AbTestData.h"
#include "levels/progress/CommonAnnouncer.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<SeasonEventSettings> settingsClass("SeasonEventSettings");

namespace {

// The list needs at least one entry, because front() has no valid result on an empty one. With 3
// entries, index 2 gives the last, while 3 and -1 are logged and give the first. The result refers
// into the list, so it lasts only as long as that entry.
template <class T>
const T& EntryOrFirst(const std::vector<T>& entries, int index) {
    if (index >= 0 && static_cast<size_t>(index) < entries.size()) return entries[static_cast<size_t>(index)];
    CustomDebug::Log("Wrong index");
    return entries.front();
}

Rewards RewardsOf(const std::vector<RewardDataInspectorSerialization>& records) {
    Rewards rewards;
    for (const RewardDataInspectorSerialization& record : records) rewards.push_back(record.RewardData());
    return rewards;
}

// Wheels and games of strength never end, and are nothing new.
bool HasNewLook(const SeasonEventSettings::Data& season) {
    // The null test has to come first, as the two tests after it dereference the reward.
    const auto isNewLook = [](const RewardRef& reward) {
        return reward && Engine::Contains(RewardData::SkinsRewardTypes, reward->Type()) &&
               reward->IsAvailableForRewardPack();
    };
    using enum SeasonEventRewardType;
    // Bonus is left out, so a finish reward alone does not make a season count as new. One
    // matching reward on any of the three tracks is enough.
    return std::ranges::any_of(std::array{Simple, Pass, Main}, [&](SeasonEventRewardType track) {
        return std::ranges::any_of(season.GetRewardData(track), isNewLook);
    });
}

}  // namespace

// Main and Bonus come back as lists of one, so that a caller can walk each track in the same way.
// None drops out of the switch to the log and an empty list.
Rewards SeasonEventSettings::Data::GetRewardData(SeasonEventRewardType type) const {
    switch (type) {
        case SeasonEventRewardType::Simple:
            return RewardsOf(simpleRewards);
        case SeasonEventRewardType::Pass:
            return RewardsOf(passRewards);
        case SeasonEventRewardType::Main:
            return {mainReward.RewardData()};
        case SeasonEventRewardType::Bonus:
            return {finishReward.RewardData()};
        case SeasonEventRewardType::None:
            break;
    }
    CustomDebug::Log("Not Implemented");
    return {};
}

void SeasonEventSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(simpleRewards, passRewards, mainReward, finishReward, isOnlyForSequenceShow);
}

LiveOpsProposeSettings SeasonEventSettings::LiveOpsProposeSettings(const AbTestData& data) {
    // Designated initialisers must follow the order in which the struct declares its members, so a
    // new one has to go in at its declared place.
    return {.IsAvailable = data.isSeasonEventAvailable,
            .DurationTime = data.seasonEventDurationSeconds,
            .ReloadTime = data.seasonEventReloadTime.ReloadSeconds(),
            .MinLevelForLiveOps = data.minLevelForSeasonEvent,
            .IsReloadTimeUsed = data.seasonEventUseReloadTimer,
            .NotificationSecondsBeforeLiveOpsFinish = data.seasonEventNotificationSecondsBeforeLiveOpsFinish,
            .AvailabilitySettings = data.seasonEventAvailabilitySettings};
}

const SeasonEventSettings::AbTestRewardData& SeasonEventSettings::GetCurrentAbTestRewardData(int index) const {
    return EntryOrFirst(abTestRewardData, index);
}
const SeasonEventSettings::AbTestPointsPerStepData& SeasonEventSettings::GetCurrentAbTestPointsPerStepData(
    int index) const {
    return EntryOrFirst(abTestPointsPerStepData, index);
}

std::vector<int> SeasonEventSettings::GetPointsPerStepVariant(int index) const {
    // Works on a copy, so the stored offsets stay as they are. The running sum is written over its
    // own input: offsets 10, 20, 30 become the totals 10, 30, 60.
    std::vector<int> points = GetCurrentAbTestPointsPerStepData(index).pointsOffsetsPerStepVariant;
    std::partial_sum(points.begin(), points.end(), points.begin());
    return points;
}

const SeasonEventSettings::Data& SeasonEventSettings::GetRewardsData(int eventIndex, int dataIndex) const {
    const std::vector<Data>& seasons = GetCurrentAbTestRewardData(dataIndex).rewardData;
    if (eventIndex >= 0 && static_cast<size_t>(eventIndex) < seasons.size())
        return seasons[static_cast<size_t>(eventIndex)];
    // Holds pointers to the stored seasons, so that the reference returned below outlives this
    // local list.
    std::vector<const Data*> candidates;
    for (const Data& season : seasons) {
        if (!season.isOnlyForSequenceShow && HasNewLook(season)) candidates.push_back(&season);
    }
    // Without a season that passes both tests, the draw is made from the whole variant, flagged
    // seasons included, so that there is something to pick from.
    if (candidates.empty()) {
        for (const Data& season : seasons) candidates.push_back(&season);
    }
    return *Modules::General::ArrayExtension::RandomObject(candidates);
}

RewardRef SeasonEventSettings::GetOldUserPetReplaceRewardData(int dataIndex) const {
    return GetCurrentAbTestRewardData(dataIndex).oldUserPetsReplaceReward.RewardData();
}

void SeasonEventSettings::Fields(Engine::FieldVisitor& visit) {
    // The base class has fields of its own, which the visitor would miss without this call.
    SingleRewardPackSettings::Fields(visit);
    FIELDS(liveOpsStartRewardsCountOpen, abTestRewardData, abTestPointsPerStepData, petsReplaceReward,
           skinsReplaceReward, tutorialFadeAnimation, canNotClaimAnnouncerBlueprint, canNotClaimAnnouncerText);
}

}  // namespace Trazzle
