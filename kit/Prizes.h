#pragma once

#include "uikit/flow/FlowSequencer.h"

namespace Kit {

// What the player finds in chests and on the wheel.
void AddPrizes(Modules::UiKit::FlowKit::ISequencer& flow);

}  // namespace Kit
