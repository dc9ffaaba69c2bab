/*
 * Ties happy hours to the league and holds two multipliers, one for the player's skulls and one
 * for the bots'. Both are copied from the settings at construction and stay fixed for the life of
 * the object. The base receives the same settings along with the league's controller.
 */
#pragma once

#include "liveops/LiveOpsEventController.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {

// The hours in which the league gives more.
class HappyHoursLeagueProposeController final : public LiveOpsEventController {
public:
    HappyHoursLeagueProposeController(LiveOpsProposeController& league, const HappyHoursSettingsLeague& abSettings,
                                      HappyHoursVisualSettings* visualSettings, ITimeValidator& timeValidator)
        : LiveOpsEventController({"HappyHoursLeagueProposeController", "happy_hours_league_main_key"}, league,
                                 abSettings, timeValidator),
          playerSkullsMultiplier(abSettings.PlayerSkullsMultiplier),
          botsSkullsMultiplier(abSettings.BotsSkullsMultiplier),
          visualSettings(visualSettings) {}

    const HappyHoursVisualSettings* VisualSettings() const { return visualSettings.Get(); }
    float PointsMultiplier() const override { return playerSkullsMultiplier; }
    float BotsSkullsMultiplier() const { return botsSkullsMultiplier; }
    // Does not ask whether the hours are running; that is up to the caller. With a multiplier of
    // 2, 15 skulls become 30.
    float GetPlayerMultipliedSkulls(float value) const { return playerSkullsMultiplier * value; }

private:
    const float playerSkullsMultiplier;
    const float botsSkullsMultiplier;
    Engine::Ref<HappyHoursVisualSettings> visualSettings;
};

}  // namespace Trazzle
