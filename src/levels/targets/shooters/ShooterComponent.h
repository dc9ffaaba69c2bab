#pragma once

#include "engine/base/Listening.h"

namespace Trazzle {

class Shooter;

// One concern of a shooter. There is one of each for the shooter's whole life.
class ShooterComponent : public Engine::Listener {
public:
    // Overrides call this first.
    virtual void Initialize(Shooter& value) { shooter = &value; }
    virtual void StartGame() {}
    virtual void Deinitialize() {}

protected:
    Shooter* shooter = nullptr;
};

}  // namespace Trazzle
