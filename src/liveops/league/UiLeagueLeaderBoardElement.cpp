#include "liveops/league/UiLeagueLeaderBoardElement.h"

namespace Trazzle {

static const Engine::ComponentClass<UiLeagueLeaderBoardElement> component("UiLeagueLeaderBoardElement");

}  // namespace Trazzle
