#pragma once

#include "uikit/flow/FlowSequencer.h"

namespace Kit {

// What the strength meter, the shop and the gallery have for the player.
void AddOffers(Modules::UiKit::FlowKit::ISequencer& flow);

}  // namespace Kit
