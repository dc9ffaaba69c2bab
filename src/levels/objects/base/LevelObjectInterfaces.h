#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Trazzle {

class PortalObject;

class ILaserDestroyable {
public:
    virtual ~ILaserDestroyable() = default;
    virtual void StartLaserDestroy() = 0;
};

class ILaserDestroyableCallback {
public:
    Engine::Event<> OnShouldStartLaserDestroy;
    virtual ~ILaserDestroyableCallback() = default;
};

class ICoinCollector {
public:
    virtual ~ICoinCollector() = default;
    virtual Engine::Vector2 CurrentPosition() const = 0;
};

// What portals may take. Answers whether it went through.
class ITeleportable {
public:
    virtual ~ITeleportable() = default;
    virtual bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) = 0;
};

}  // namespace Trazzle
