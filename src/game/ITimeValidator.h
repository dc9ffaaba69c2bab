#pragma once

#include "engine/base/DateTime.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// The present time as the game believes it, whatever the player does to the device's clock.
class ITimeValidator : public IInitializable, public IDeinitializable {
public:
    // A time server has answered.
    virtual bool WasValidated() const = 0;
    // In local time.
    virtual Engine::DateTime ValidNow() const = 0;
    virtual Engine::DateTime ValidUtcNow() const = 0;
    // For developers: the device's clock counts as it is.
    virtual bool AllowTimeCheating() const = 0;
    virtual void SetAllowTimeCheating(bool value) = 0;
    virtual Engine::DateTime CheatUtcNow() const = 0;
    // The last believed time that was noted; time never starts before it.
    virtual Engine::DateTime LastBackgroundEnterRealUtcTime() const = 0;
};

}  // namespace Trazzle
