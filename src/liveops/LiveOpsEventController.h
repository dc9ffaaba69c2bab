#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// An event that comes, lasts a while, and rests before it comes again.
// PROVISIONAL: none ever begins.
class LiveOpsEventController : public Engine::Tracked {
public:
    Engine::Event<> OnStarted;
    Engine::Event<> OnFinished;

    virtual void Initialize() {}
    // Whether this edition of the game has the event at all.
    virtual bool IsMechanicAvailable() const { return false; }
    virtual bool IsEnoughLevelsFinished() const { return false; }
    virtual bool IsActive() const { return false; }
    virtual bool WasForceShow() const { return false; }
};

}  // namespace Trazzle
