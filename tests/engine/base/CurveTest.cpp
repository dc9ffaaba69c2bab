/*
 * Checks how a curve is evaluated between and beyond its keys, and how slopes are derived from
 * neighbouring keys.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Curve.h"

using namespace Engine;

TEST(Curve, RunsThroughItsKeysAndIsHeldOutside) {
    // An infinite slope makes a step: the value 1 is held up to 0.99 and jumps to 5 at the next
    // key.
    constexpr float step = std::numeric_limits<float>::infinity();
    struct Case {
        Curve curve;
        float time, value;
    };
    const Curve late = Curve::Linear(1, 10, 3, 20);
    const Curve steps({{0, 1, 0, step}, {1, 5, 0, 0}});
    for (const Case& c :
         {Case{Curve(), 1, 0}, Case{Curve::Constant(4), 9, 4}, Case{late, 0, 10}, Case{late, 2.5f, 17.5f},
          Case{late, 7, 20}, Case{Curve::EaseInOut(0, 0, 1, 1), 0.25f, 0.15625f}, Case{steps, 0.99f, 1},
          Case{steps, 1, 5}}) {
        EXPECT_FLOAT_EQ(c.curve.Evaluate(c.time), c.value);
    }
}

TEST(Curve, SmoothsTheSlopesOfKeysAddedInAnyOrder) {
    Curve curve;
    for (const float time : {2.0f, 0.0f, 1.0f}) curve.Add({time, time * time});
    // Keys are sorted by time as they are added, so indices are final only now. For 0, 1 and 4 the
    // outer slopes are 1 and 3, and the middle one is their mean, 2.
    for (size_t i = 0; i < 3; ++i) curve.SmoothTangents(i);
    EXPECT_FLOAT_EQ(curve.Keys()[0].outSlope, 1);
    EXPECT_FLOAT_EQ(curve.Keys()[1].inSlope, 2);
    EXPECT_FLOAT_EQ(curve.Keys()[2].inSlope, 3);
    EXPECT_EQ(curve.Duration(), 2);
}
