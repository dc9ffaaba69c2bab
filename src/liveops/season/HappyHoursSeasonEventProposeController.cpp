#include "liveops/season/HappyHoursSeasonEventProposeController.h"

#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/IngameData.h"
#include "game/content/AbTestData.h"
#include "liveops/season/SeasonEventProposeController.h"

namespace Trazzle {

static const Feature<HappyHoursSeasonEventProposeController> hours(220, [](const FeatureServices& services) {
    return std::make_shared<HappyHoursSeasonEventProposeController>(
        services.proposals.SeasonEventProposeController(), services.abTests.CommonData().happyHoursSettingsSeasonEvent,
        IngameData::Settings().seasonEvent.happyHoursVisualSettings.Get(), services.timeValidator);
});

}  // namespace Trazzle
