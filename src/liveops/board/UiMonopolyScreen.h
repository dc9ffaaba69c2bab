#pragma once

#include "game/ProposalEvents.h"

namespace Trazzle {

// PROVISIONAL: the screen of the board event is not there yet; nothing raises these events.
class UiMonopolyScreen : public RollEvents {};

}  // namespace Trazzle
