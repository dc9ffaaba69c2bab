#pragma once

#include "liveops/season/SeasonEventLadder.h"
#include "presentation/effects/TrailAnimationHelper.h"

namespace Trazzle {

class UiSeasonEventBar;

// Opens before the player's eyes what he has reached since his last visit: the bar stops, its badge sends a light to
// the padlock, the cells open, the rope moves on, and the bar goes on. The first cells of a season are opened as a
// lesson in taking them.
class SeasonEventOpening final : public Engine::Tracked {
public:
    // The fade darkens the rest of the screen for the lesson.
    SeasonEventOpening(SeasonEventProposeController& season, SeasonEventLadder& ladder, UiSeasonEventBar& bar,
                       Engine::UiImage* fade, Engine::Node& trailRoot);
    void Deinitialize();

    // When the bar is full. It may say so twice in a row.
    void Begin();

private:
    using Cells = SeasonEventLadder::Cells;

    void HandleTrailReached(bool isTutorial, bool isMainReward, bool isShort);
    void OpenCells(bool isTutorial);
    void StartTutorial(const Cells& lifted);
    void Element_OnShouldStopTutorial(UiSeasonEventRewardElement&);

    SeasonEventProposeController& season;
    SeasonEventLadder& ladder;
    Engine::Ref<UiSeasonEventBar> bar;
    UiOverlayTutorialHelper tutorial;
    TrailAnimationHelper trail;
    Engine::Guid trailSound;
    Engine::Listening tutorialStop;  // of the lesson's cells
    bool isOpening = false;          // from the full bar until all is open
};

}  // namespace Trazzle
