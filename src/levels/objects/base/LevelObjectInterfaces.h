#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {
class Node;
}

namespace Trazzle {

class PortalObject;
enum class GameMode;
enum class ShooterColorType;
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

// Something begins to burn in a laser, or no longer does.
struct LaserBurningEvents {
    static inline Engine::Event<bool> OnShouldSetLaserSoundEnabled;
};

// True when a liquid begins to eat something up, false when that has gone. Nothing more is told of a target that leaves
// the level meanwhile.
struct CorrosionEvents {
    static inline Engine::Event<bool> OnShouldSetAcidSoundEnabled;
};

class ICoinCollector {
public:
    virtual ~ICoinCollector() = default;
    virtual Engine::Vector2 CurrentPosition() const = 0;
};

// The enemies of a level, for those who only want to know whether any is left.
class ILevelEnemies {
public:
    virtual ~ILevelEnemies() = default;
    virtual bool IsAllEnemiesHitted(ShooterColorType colorType) const = 0;
};

// What portals may take. Answers whether it went through.
class ITeleportable {
public:
    virtual ~ITeleportable() = default;
    virtual bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) = 0;
};

}  // namespace Trazzle
