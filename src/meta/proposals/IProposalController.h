#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Trazzle {

// Knows of one feature that lasts for a while, such as an event: whether it runs, for how long, and whether the player
// may be led to it. Its button in the main menu asks it. Controllers are tracked objects.
class IProposalController {
public:
    Engine::Event<> OnStarted;
    Engine::Event<> OnFinished;

    virtual ~IProposalController() = default;
    // Whether this edition of the game has the feature at all.
    virtual bool IsMechanicAvailable() const = 0;
    virtual bool IsEnoughLevelsFinished() const = 0;
    virtual bool IsActive() const = 0;
    // Whether the player may be led to it now, and has not been yet.
    virtual bool CanForcePropose() const = 0;
    virtual bool ShouldShowAlert() const = 0;
    // The time left, or the time until it comes again.
    virtual std::string TimeUi() const = 0;
    // Starts it when everything is ready for it.
    virtual void AttemptStartProposal() = 0;
    // Remembered for good.
    virtual void MarkForceProposed() = 0;
};

}  // namespace Trazzle
