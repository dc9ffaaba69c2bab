#pragma once

#include "liveops/LiveOpsEventController.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {

// The hours in which the season event gives more.
class HappyHoursSeasonEventProposeController final : public LiveOpsEventController {
public:
    HappyHoursSeasonEventProposeController(LiveOpsProposeController& seasonEvent,
                                           const HappyHoursSettingsSeasonEvent& abSettings,
                                           HappyHoursVisualSettings* visualSettings, ITimeValidator& timeValidator)
        : LiveOpsEventController({"HappyHoursSeasonEventProposeController", "happy_hours_season_event_main_key"},
                                 seasonEvent, abSettings, timeValidator),
          playerPointsMultiplier(abSettings.PlayerPointsMultiplier),
          visualSettings(visualSettings) {}

    const HappyHoursVisualSettings* VisualSettings() const { return visualSettings.Get(); }
    float PointsMultiplier() const override { return playerPointsMultiplier; }
    float GetPlayerMultipliedPoints(float value) const { return playerPointsMultiplier * value; }

private:
    const float playerPointsMultiplier;
    Engine::Ref<HappyHoursVisualSettings> visualSettings;
};

}  // namespace Trazzle
