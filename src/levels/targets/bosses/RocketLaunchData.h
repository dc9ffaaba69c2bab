#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "game/types/ShooterColorType.h"

namespace Trazzle {

// The rockets that a boss fires in one stage.
struct RocketLaunchData {
    struct Data {
        std::vector<Engine::Vector3> trajectory;  // in the world; only x and y count
        ShooterColorType colorType = ShooterColorType::None;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(trajectory, colorType); }
    };
    std::vector<Data> data;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(data); }
};

}  // namespace Trazzle
