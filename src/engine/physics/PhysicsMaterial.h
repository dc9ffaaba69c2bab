#pragma once

#include "engine/base/Fields.h"

namespace Engine {

// How a surface slides and bounces. Two surfaces that touch slide with the mean of both and bounce as the livelier one.
struct PhysicsMaterial {
    float friction = 0.4f;
    float bounciness = 0;

    void Fields(FieldVisitor& visit) { FIELDS(friction, bounciness); }
    bool operator==(const PhysicsMaterial&) const = default;
};

}  // namespace Engine
