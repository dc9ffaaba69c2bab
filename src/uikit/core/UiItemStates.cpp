#include "uikit/core/UiItemStates.h"

namespace Modules::UiKit {

static const Engine::StateBehaviourClass<UiItemShowStateMachineBehaviour> showState("UiItemShowStateMachineBehaviour");
static const Engine::StateBehaviourClass<UiItemHideStateMachineBehaviour> hideState("UiItemHideStateMachineBehaviour");

}  // namespace Modules::UiKit
