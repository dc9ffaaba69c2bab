#pragma once

#include "uikit/flow/FlowSequencer.h"

namespace Kit {

// Fills in what the screens of the game itself want to know: the menu, the level and its result.
void AddGame(Modules::UiKit::FlowKit::ISequencer& flow);

}  // namespace Kit
