#include "liveops/season/SeasonEventSettings.h"

#include <numeric>

#include "core/ext/CollectionExtensions.h"
#include "game/content/AbTestData.h"
#include "levels/progress/CommonAnnouncer.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<SeasonEventSettings> settingsClass("SeasonEventSettings");

namespace {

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

bool HasSomethingNew(const SeasonEventSettings::Data& data) {
    const auto isNew = [](const RewardRef& reward) {
        return reward && reward->Type() != RewardType::Currency && reward->IsAvailableForRewardPack();
    };
    return std::ranges::any_of(data.GetRewardData(SeasonEventRewardType::Simple), isNew) ||
           std::ranges::any_of(data.GetRewardData(SeasonEventRewardType::Pass), isNew);
}

}  // namespace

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
    std::vector<int> points = GetCurrentAbTestPointsPerStepData(index).pointsOffsetsPerStepVariant;
    std::partial_sum(points.begin(), points.end(), points.begin());
    return points;
}

const SeasonEventSettings::Data& SeasonEventSettings::GetRewardsData(int eventIndex, int dataIndex) const {
    const std::vector<Data>& seasons = GetCurrentAbTestRewardData(dataIndex).rewardData;
    if (eventIndex >= 0 && static_cast<size_t>(eventIndex) < seasons.size())
        return seasons[static_cast<size_t>(eventIndex)];
    std::vector<const Data*> candidates;
    for (const Data& season : seasons) {
        if (!season.isOnlyForSequenceShow && HasSomethingNew(season)) candidates.push_back(&season);
    }
    if (candidates.empty()) {
        for (const Data& season : seasons) candidates.push_back(&season);
    }
    return *Modules::General::ArrayExtension::RandomObject(candidates);
}

RewardRef SeasonEventSettings::GetOldUserPetReplaceRewardData(int dataIndex) const {
    return GetCurrentAbTestRewardData(dataIndex).oldUserPetsReplaceReward.RewardData();
}

void SeasonEventSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    FIELDS(liveOpsStartRewardsCountOpen, abTestRewardData, abTestPointsPerStepData, petsReplaceReward,
           skinsReplaceReward, tutorialFadeAnimation, canNotClaimAnnouncerBlueprint, canNotClaimAnnouncerText);
}

}  // namespace Trazzle
