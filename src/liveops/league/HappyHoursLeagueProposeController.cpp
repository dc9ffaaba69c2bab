/*
 * Provides the function that builds the happy hours of the league, bringing together the league's
 * controller, the settings from the A/B tests, the visual settings and the time validator.
 */
#include "liveops/league/HappyHoursLeagueProposeController.h"

#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/IngameData.h"
#include "game/content/AbTestData.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

static const Feature<HappyHoursLeagueProposeController> hours(210, [](const FeatureServices& services) {
    return std::make_shared<HappyHoursLeagueProposeController>(
        services.proposals.LeagueProposeController(), services.abTests.CommonData().happyHoursSettingsLeague,
        IngameData::Settings().league.happyHoursVisualSettings.Get(), services.timeValidator);
});

}  // namespace Trazzle
