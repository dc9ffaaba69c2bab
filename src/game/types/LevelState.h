#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

enum class LevelState {  // docs/shot.md has their order
    None = 0,
    Initialized = 1,       // everything stands
    Playing = 2,           // the finger counts
    AllTargetsHitted = 3,  // won, but not told yet
    OutOfAmmo = 4,
    EndPlaying = 5,  // paid and noted; its result is shown
    Tutorial = 6,    // a lesson lies over it
    FriendlyDeath = 7,
    StageChanging = 8,  // a boss moves on
    Paused = 9,
    FinishDrawing = 11,    // for an instant: the signal to shoot
    ReturnToInitial = 12,  // for an instant: a new drawing has begun
    Unloaded = 13,
    Finished = 14  // the player's records count it
};
ENUM_NAMES(LevelState, None, Initialized, Playing, AllTargetsHitted, OutOfAmmo, EndPlaying, Tutorial, FriendlyDeath,
           StageChanging, Paused, FinishDrawing, ReturnToInitial, Unloaded, Finished)

enum class LevelResult {
    None = 0,
    Complete = 1,
    Lose = 2,
    Leave = 3,
    Reload = 4,
    IngameSkip = 5,   // during play, for a rewarded video
    ProposalEnd = 6,  // a scene between two levels has ended
    ResultSkip = 7    // from the screen of a lost level
};
ENUM_NAMES(LevelResult, None, Complete, Lose, Leave, Reload, IngameSkip, ProposalEnd, ResultSkip)

struct LevelStateExtension {
    static bool CanSkipOnIngame(LevelState state) { return state == LevelState::Playing; }
    static bool CanSkipOnResult(LevelState state) { return state == LevelState::EndPlaying; }
    static bool CanReload(LevelState state) { return state == LevelState::Playing; }
    // Whether a level in this state may still end with that result.
    static bool CanFinish(LevelState state, LevelResult result) {
        if (result == LevelResult::IngameSkip) return CanSkipOnIngame(state);
        if (result == LevelResult::ResultSkip) return CanSkipOnResult(state);
        return state != LevelState::None && state != LevelState::EndPlaying && state != LevelState::Finished &&
               state != LevelState::Unloaded;
    }
};

struct LevelResultExtension {
    static bool IsCompleted(LevelResult result) { return result == LevelResult::Complete; }
    static bool IsSkipped(LevelResult result) {
        return result == LevelResult::IngameSkip || result == LevelResult::ResultSkip;
    }
    static bool IsLevelAccomplished(LevelResult result) { return IsCompleted(result) || IsSkipped(result); }
    static bool IsProposalAccomplished(LevelResult result) { return result == LevelResult::ProposalEnd; }
    static bool IsLevelOrProposalAccomplished(LevelResult result) {
        return IsLevelAccomplished(result) || IsProposalAccomplished(result);
    }
};

}  // namespace Trazzle
