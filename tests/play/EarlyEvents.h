#pragma once

#include "PlayTest.h"

// What tests of events need of the values that come from outside, whatever calendar the game ships: every event begins
// on the first day, for three days, and rests until ten in the morning after the next. Who needs it names it before the
// game itself: class BoardTest : EarlyEvents, public RoadTest.
struct EarlyEvents {
    EarlyEvents() { PlayTest::setValues = &Set; }

private:
    static void Set(Trazzle::AbTestData& values) {
        constexpr float duration = 3 * 86400;
        constexpr Trazzle::LiveOpsReloadTime rest{1, 10, 0};
        values.seasonEventDurationSeconds = values.leagueDurationSeconds = duration;
        values.monopolyDurationSeconds = values.boltwingSpinOffDurationSeconds = duration;
        values.seasonEventReloadTime = values.leagueReloadTime = rest;
        values.monopolyReloadTime = values.boltwingReloadTime = rest;
        values.seasonEventAvailabilitySettings = values.leagueAvailabilitySettings = {};
        values.monopolyAvailabilitySettings = values.boltwingLiveOpsAvailabilitySettings = {};
        values.minLevelForMansion = 8;
        values.seasonEventAbSettings.PointsPerLevel = 3;
        values.seasonEventAbSettings.ReturnType = Trazzle::SeasonEventReturnType::ReturnWhenRewardReached;
        // On the last day everything counts double.
        values.happyHoursSettingsSeasonEvent = {{true, 86400, 86400}, 2};
        values.happyHoursSettingsLeague = {{true, 86400, 86400}, 2, 1.5f};
    }
};
