#pragma once

#include "levels/objects/base/ShooterColorType.h"
#include "levels/shooting/aiming/ShooterAimingDrawer.h"

namespace Trazzle {

class TrajectoryDrawSettings;

// The drawn path.
// PROVISIONAL: draws nothing.
class TrajectoryDrawer final : public ShooterAimingDrawer {
public:
    TrajectoryDrawer(ShooterColorType, const TrajectoryDrawSettings*) {}
};

}  // namespace Trazzle
