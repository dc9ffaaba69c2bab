#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {
class LevelContext;
class LevelProgress;
}  // namespace Trazzle

namespace Trazzle::Ui {

// What the result screen shows: one panel for each.
enum class ResultScreenState {
    None = 0,
    Lose = 1,
    LevelComplete = 2,
    CanClaimSkin = 3,
    Paused = 4,
    BonusComplete = 5,
    BossComplete = 6,
    LiveopsComplete = 7,
    LiveopsProposalEnd = 8
};
ENUM_NAMES(ResultScreenState, None, Lose, LevelComplete, CanClaimSkin, Paused, BonusComplete, BossComplete,
           LiveopsComplete, LiveopsProposalEnd)

struct ResultScreenStateExtension {
    static ResultScreenState DefineState(const LevelProgress* levelProgress, const LevelContext* levelContext);
    // The player has seen the bar of the next look fill up.
    static bool CanClaimVideoSkin();
    // All but a lost and a paused level.
    static bool IsCompletion(ResultScreenState state) {
        return state != ResultScreenState::Lose && state != ResultScreenState::Paused;
    }
};

}  // namespace Trazzle::Ui
