#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

// Shows where the shot will go.
// PROVISIONAL: draws nothing.
class ShooterAimingDrawer : public Engine::Tracked {};
// A straight line to a sight under the finger.
class ShooterLineAimingDrawer final : public ShooterAimingDrawer {};
// The beam of the gravity gun.
class ShooterFxAimingDrawer final : public ShooterAimingDrawer {};

}  // namespace Trazzle
