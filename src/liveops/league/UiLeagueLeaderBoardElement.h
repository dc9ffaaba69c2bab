#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// A row of the league's table.
// PROVISIONAL: an empty row.
class UiLeagueLeaderBoardElement final : public Engine::Component {};

}  // namespace Trazzle
