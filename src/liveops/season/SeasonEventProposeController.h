#pragma once

#include <initializer_list>

#include "liveops/LiveOpsProposeController.h"

namespace Trazzle {

enum class SeasonEventRewardType;

// The season event with its pass and its reward tracks.
// PROVISIONAL: it never begins.
class SeasonEventProposeController final : public LiveOpsProposeController {
public:
    Engine::Event<SeasonEventRewardType, int> OnRewardReceived;  // with its place on the track

    SeasonEventProposeController(ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                                 ITimeValidator& timeValidator)
        : LiveOpsProposeController({"SeasonEventProposeController", "season_event"}, {}, commonStatistic,
                                   playerStatistic, timeValidator) {}

    std::string LiveOpsAnalyticName() const override { return {}; }
    std::string LiveOpsAnalyticEventId() const override { return {}; }
    void Propose() override {}

    // How many rewards the player has received, on the track where he has the most.
    int CurrentLevel() const { return 0; }
    bool ShouldCollectPoints() const { return false; }
    float PointsPerLevelEnd() const { return 0; }

    // The level of the event that the player has reached, or would reach with so many points.
    int LevelReachIndex() const { return 0; }
    int LevelReachIndex(float) const { return 0; }
    bool IsNextLevelReached(float previousPoints, float points) const {
        return LevelReachIndex(previousPoints) < LevelReachIndex(points);
    }
    // On these tracks, up to that level.
    bool CanClaimAnyReward(int, std::initializer_list<SeasonEventRewardType>) const { return false; }
    // Whether the event's button may draw attention to a reward of the last level.
    void SetShouldShowLevelFinishAlert(bool) {}
};

}  // namespace Trazzle
