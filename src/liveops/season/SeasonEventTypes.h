#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// The tracks of rewards of a season. The first two have one reward for each level; Main is the level after them, and
// Bonus the one after that, which can be won again and again.
enum class SeasonEventRewardType { None = 0, Simple = 1, Pass = 2, Main = 3, Bonus = 4 };
ENUM_NAMES(SeasonEventRewardType, None, Simple, Pass, Main, Bonus)

// How far the player is with one reward.
enum class SeasonEventRewardState {
    None = 0,
    Claimed = 1,
    ReadyToClaim = 2,
    NotReached = 3,
    ReachedCanNotClaim = 5  // another one has to be claimed first
};
ENUM_NAMES(SeasonEventRewardState, None, Claimed, ReadyToClaim, NotReached, ReachedCanNotClaim)

}  // namespace Trazzle
