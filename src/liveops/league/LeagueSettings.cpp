#include "liveops/league/LeagueSettings.h"

#include "game/content/AbTestData.h"

namespace Trazzle {

static const Engine::SettingsClass<LeagueSettings> leagueSettings("LeagueSettings");

LiveOpsProposeSettings LeagueSettings::LiveOpsProposeSettings(const AbTestData& abTestData) {
    return {.IsAvailable = abTestData.isLeagueAvailable,
            .DurationTime = abTestData.leagueDurationSeconds,
            .ReloadTime = abTestData.leagueReloadTime.ReloadSeconds(),
            .MinLevelForLiveOps = abTestData.minLevelForLeague,
            .IsReloadTimeUsed = abTestData.leagueUseReloadTimer,
            .NotificationSecondsBeforeLiveOpsFinish = abTestData.leagueNotificationSecondsBeforeLiveOpsFinish,
            .AvailabilitySettings = abTestData.leagueAvailabilitySettings};
}

void LeagueSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    FIELDS(CountPositionForNextLeagueAchived);
}

}  // namespace Trazzle
