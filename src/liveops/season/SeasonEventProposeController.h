#pragma once

#include <array>

#include "game/EventInterfaces.h"
#include "liveops/LiveOpsProposeController.h"
#include "liveops/season/SeasonEventTypes.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class IShopService;
class SeasonEventSettings;
class SeasonEventVisualSettings;
enum class PetSkinType;
struct SeasonEventAbSettings;

// A season: finished levels bring points, and points lead up a ladder of rewards that wait to be claimed. A new season
// begins at the foot of the ladder, with other rewards.
class SeasonEventProposeController final : public LiveOpsProposeController, public ICurrencyEvent {
public:
    using RewardTypes = std::vector<SeasonEventRewardType>;

    // Everything that is done for each track is done in this order.
    static constexpr std::array UserSeasonEventRewardTypes = {SeasonEventRewardType::Simple,
                                                              SeasonEventRewardType::Pass, SeasonEventRewardType::Main,
                                                              SeasonEventRewardType::Bonus};
    static constexpr bool IsNotSequenceSeasonEventRewardType(SeasonEventRewardType type) {
        return type == SeasonEventRewardType::Main || type == SeasonEventRewardType::Bonus;
    }

    Engine::Event<SeasonEventRewardType, int> OnRewardReceived;  // with its place on the track

    SeasonEventProposeController(SeasonEventSettings* settings, SeasonEventVisualSettings* visualSettings,
                                 ServiceUtil::Interfaces::IAbTestService& abTestService, IShopService& shopService,
                                 ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                                 ITimeValidator& timeValidator);

    void Initialize() override;
    bool ShouldShowAlert() const override;
    std::string LiveOpsAnalyticName() const override;
    // By the pet that the season gives.
    std::string LiveOpsAnalyticEventId() const override;
    void Propose() override;

    SeasonEventSettings& Settings() const;
    SeasonEventVisualSettings& VisualSettings() const;

    // The ladder. A level is reached by so many points; its index begins at 0.

    std::vector<int> PointsPerLevel() const;
    int MaxLevel() const { return maxLevel; }
    int MaxLevelWithoutOpenOnStart() const;
    int MaxLevelIndexWithoutBonus() const;         // of the Main level
    int MaxLevelIndexWithoutMainAndBonus() const;  // of the last level with rewards on both tracks
    // The level that the player has reached, or would reach with so many points; -1 before the first one.
    int LevelReachIndex() const;
    int LevelReachIndex(float points) const;
    bool IsNextLevelReached(float previousPoints, float points) const {
        return LevelReachIndex(previousPoints) < LevelReachIndex(points);
    }
    // The points of the level and of the next one.
    std::pair<int, int> LevelMinMaxPoints(int level) const;
    // What the player lacks for it. 0 when points alone lead no further.
    float PointsToNextLevel() const;

    // Points

    float PointsPerLevelEnd() const;  // for each finished level of the game
    bool ShouldCollectPoints() const { return IsActive(); }
    CurrencyType EventCurrency() const override;
    bool IsShown() const override { return IsMechanicAvailable(); }
    bool IsCollected() const override { return ShouldCollectPoints(); }
    float PerLevelEnd() const override { return PointsPerLevelEnd(); }
    float Multiplied(float points) const override;
    // What the player was shown last. Whoever shows more tells it here.
    float PointsCountOnPreviousShow() const { return pointsCountOnPreviousShow; }
    void SetPointsCountOnPreviousShow(float value) { pointsCountOnPreviousShow = value; }

    // Rewards, by track and place. Main and Bonus have one, at place 0.

    // As they are now: what the player can no longer use has been replaced.
    const Rewards& GetGeneratedReward(SeasonEventRewardType type) const;
    // What the season is about, even where it has been replaced. Nothing before the first season.
    RewardRef MainReward() const;
    // The pet that the season is named after; None for a season without one, and between seasons.
    PetSkinType PetMainRewardType() const;
    bool IsPetMainReward() const;
    bool ShouldConsiderMainRewardClaimedForOldUsers() const;

    bool IsRewardReached(int localIndex, SeasonEventRewardType type) const;
    bool IsRewardClaimed(SeasonEventRewardType type, int localIndex) const;
    bool IsAllRewardClaimed(SeasonEventRewardType type) const;
    // On these tracks, up to that level.
    bool CanClaimAnyReward(int levelReachIndex, const RewardTypes& types) const;
    bool CanClaimAnyReward(int levelReachIndex) const;
    // How many rewards the player has received, on the track where he has the most.
    int CurrentLevel() const;
    // As its cell begins.
    SeasonEventRewardState DefineElementInitialState(SeasonEventRewardType type, int localIndex);

    // Whoever gives the reward does it together with these calls, so that it is saved with them or not at all.
    void MarkRewardReceived(SeasonEventRewardType type, int localIndex);
    void MarkMainRewardReceived();
    // Takes the points of the lap, so that the player can win it again.
    void MarkBonusRewardReceived();
    void CancelBonusRewardClaim();
    // A reward that is a game has been played when it has given its first prize. Until then its claim can be taken
    // back, so that it is not lost with a game that was closed.
    void MarkRewardUnplayed(SeasonEventRewardType type, int localIndex);
    void TakeBackUnplayedReward();

    // What the screen has yet to open before the player's eyes.

    void AddElementsToAnimate(int levelIndex, const RewardTypes& types);
    bool ShouldAnimateReward(int localIndex, SeasonEventRewardType type) const;
    bool WasRewardAnimatedOnce(SeasonEventRewardType type) const;
    bool ShouldPlayTutorialAnimation() const;
    void MarkAllReachedRewardAnimated();

    // Whether the event's button may draw attention to a reward of the last level.
    void SetShouldShowLevelFinishAlert(bool value) { shouldShowLevelFinishAlert = value; }
    // The season has not been introduced yet.
    bool ShouldShowPreviewScreen() const;
    void SetShouldShowPreviewScreen(bool value);

protected:
    void StartLiveOps() override;
    void RepeatIntroduction() override { SetShouldShowPreviewScreen(true); }

private:
    struct SaveRewardData {
        std::vector<bool> receivedRewards;  // by place
        bool wasAnimatedOnce = false;
        std::vector<int> rewardsToAnimateOpen;  // indexes of levels

        void Fields(Engine::FieldVisitor& visit) { FIELDS(receivedRewards, wasAnimatedOnce, rewardsToAnimateOpen); }
    };
    struct UnplayedReward {
        SeasonEventRewardType type = SeasonEventRewardType::None;
        int localIndex = 0;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(type, localIndex); }
    };
    struct Track {
        SeasonEventRewardType type;
        RewardDataSerializationArray saved;  // as the season began
        Rewards generated;
    };

    static std::optional<SaveRewardData> GetClaimRewardData(SeasonEventRewardType type);
    static void SetClaimRewardData(SeasonEventRewardType type, const SaveRewardData& data);
    Track& Of(SeasonEventRewardType type);
    const Track& Of(SeasonEventRewardType type) const;
    int LevelIndexOf(int localIndex, SeasonEventRewardType type) const;
    float Points() const;
    const SeasonEventAbSettings& AbSettings() const;
    // One that has to be claimed first.
    bool IsPreviousUnclaimed(SeasonEventRewardType type, int localIndex) const;

    void MigrateOldUser();
    void GiveOldUserRewards();
    void AttemptRefreshRewardData();
    void RefreshRewardData();
    Rewards Refreshed(const Track& track) const;
    void AttemptRefreshReceiveData();
    PetSkinType FindPet() const;
    int BonusLapPoints() const;
    static void HandlePrize();
    void PlayerCurrencyData_OnCurrencyAdded(CurrencyType type, float value);

    Engine::Ref<SeasonEventSettings> settings;
    Engine::Ref<SeasonEventVisualSettings> visualSettings;
    ServiceUtil::Interfaces::IAbTestService& abTestService;
    IShopService& shopService;
    std::array<Track, 4> tracks;
    int maxLevel = 0;
    float pointsCountOnPreviousShow = 0;
    bool shouldShowLevelFinishAlert = false;
};

}  // namespace Trazzle
