#include "liveops/season/UiSeasonEventElements.h"

namespace Trazzle {

static const Engine::ComponentClass<UiSeasonEventLevelElement> level("UiSeasonEventLevelElement");
static const Engine::ComponentClass<UiSeasonEventRewardSimpleElement> simple("UiSeasonEventRewardSimpleElement");
static const Engine::ComponentClass<UiSeasonEventRewardPassElement> pass("UiSeasonEventRewardPassElement");
static const Engine::ComponentClass<UiSeasonEventRewardMainElement> main("UiSeasonEventRewardMainElement");
static const Engine::ComponentClass<UiSeasonEventRewardBonusElement> bonus("UiSeasonEventRewardBonusElement");

}  // namespace Trazzle
