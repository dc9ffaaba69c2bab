#pragma once

#include "liveops/LiveOpsProposeController.h"

namespace Trazzle {

// The event on the board.
// PROVISIONAL: it never begins.
class MonopolyProposeController final : public LiveOpsProposeController {};

}  // namespace Trazzle
