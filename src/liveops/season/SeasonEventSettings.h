#pragma once

#include "liveops/LiveOpsProposeController.h"
#include "liveops/season/SeasonEventTypes.h"
#include "meta/rewards/RewardPackSettings.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class MonopolyCurrencyAnnouncer;
class AbTestData;

// What each season gives, and how many points lead there. Both can be tested in several variants.
class SeasonEventSettings final : public SingleRewardPackSettings {
public:
    // The rewards of one season.
    struct Data {
        std::vector<RewardDataInspectorSerialization> simpleRewards;
        std::vector<RewardDataInspectorSerialization> passRewards;
        RewardDataInspectorSerialization mainReward;
        RewardDataInspectorSerialization finishReward;  // the bonus
        bool isOnlyForSequenceShow = false;             // never drawn once all seasons have been

        Rewards GetRewardData(SeasonEventRewardType type) const;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct AbTestRewardData {
        std::vector<Data> rewardData;  // by season
        RewardDataInspectorSerialization oldUserPetsReplaceReward;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewardData, oldUserPetsReplaceReward); }
    };
    struct AbTestPointsPerStepData {
        std::vector<int> pointsOffsetsPerStepVariant;  // from one level to the next

        void Fields(Engine::FieldVisitor& visit) { FIELDS(pointsOffsetsPerStepVariant); }
    };

    int liveOpsStartRewardsCountOpen = 0;  // levels that are reached without a point
    CurrencyReward petsReplaceReward;      // for what the player has already
    CurrencyReward skinsReplaceReward;
    FactorAnimation tutorialFadeAnimation;
    Engine::Ref<MonopolyCurrencyAnnouncer> canNotClaimAnnouncerBlueprint;
    std::string canNotClaimAnnouncerText;  // a term

    static Trazzle::LiveOpsProposeSettings LiveOpsProposeSettings(const AbTestData& abTestData);

    // An index without an entry gives the first one.
    const AbTestRewardData& GetCurrentAbTestRewardData(int index) const;
    const AbTestPointsPerStepData& GetCurrentAbTestPointsPerStepData(int index) const;

    // The points at which each level is reached.
    std::vector<int> GetPointsPerStepVariant(int index) const;
    // Later seasons draw one that has a look which the player lacks.
    const Data& GetRewardsData(int eventIndex, int dataIndex) const;
    RewardRef GetOldUserPetReplaceRewardData(int dataIndex) const;

    Rewards GetCommonShowRewardPack() override { return {}; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<AbTestRewardData> abTestRewardData;
    std::vector<AbTestPointsPerStepData> abTestPointsPerStepData;
};

}  // namespace Trazzle
