#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {
class Node;
}

namespace Trazzle {

class PortalObject;
enum class GameMode;
enum class WeaponType;

class IStartGame {
public:
    virtual ~IStartGame() = default;
    virtual void StartGame(GameMode mode, WeaponType weaponType, Engine::Node* levelTransform) = 0;
};

class IFinishGame {
public:
    virtual ~IFinishGame() = default;
    virtual void FinishGame() = 0;
};

// What goes its own way.
class IMovable {
public:
    virtual ~IMovable() = default;
    virtual void StartMoving() = 0;
    virtual void StopMoving() = 0;
};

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
