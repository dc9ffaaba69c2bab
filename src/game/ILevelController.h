#pragma once

#include "engine/base/Listening.h"
#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"

namespace Trazzle {

// Looks after one thing in a level, for the whole run: initialized when a level's objects are there, deinitialized
// when it is taken down.
class ILevelController : public IInitializable, public IDeinitializable {
public:
    // Whoever deinitializes it calls this first.
    void StopListening() { listening.End(); }
    void Deinitialize() override {}

protected:
    Engine::Listening listening;
};

// Asks the level for another state.
class ILevelStateChangeReporter {
public:
    Engine::Event<LevelState> OnLevelStateChanged;
    virtual ~ILevelStateChangeReporter() = default;
};

namespace Levels::Inerfaces {

// Undoes what has happened since play began, when the player begins a new drawing.
class IInitialStateReturn {
public:
    virtual ~IInitialStateReturn() = default;
    virtual void ReturnToInitialState() = 0;
};

}  // namespace Levels::Inerfaces
using Levels::Inerfaces::IInitialStateReturn;

}  // namespace Trazzle
