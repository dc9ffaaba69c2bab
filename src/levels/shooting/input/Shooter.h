#pragma once

#include "levels/objects/base/ShooterColorType.h"
#include "levels/targets/LevelTarget.h"

namespace Trazzle {

// Who the player shoots with.
// PROVISIONAL: it has a colour only.
class Shooter final : public LevelTarget {
public:
    ShooterColorType ColorType() const { return colorType; }

private:
    ShooterColorType colorType = ShooterColorType::Default;
};

}  // namespace Trazzle
