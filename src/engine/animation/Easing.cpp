#include "engine/animation/Easing.h"

#include <cmath>

#include "engine/base/Math.h"

namespace Engine {

namespace {

float Sine(float t) { return 1 - std::cos(t * Pi / 2); }
float Quad(float t) { return t * t; }
float Cubic(float t) { return t * t * t; }
float Quart(float t) { return t * t * t * t; }

float Back(float t) {
    constexpr float overshoot = 1.70158f;  // a tenth of the way
    return t * t * ((overshoot + 1) * t - overshoot);
}

float Elastic(float t) {
    constexpr float period = 0.3f;
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * Pi / period);
}

// Falls and jumps up again three times, lower each time; here seen backwards.
float Bounce(float t) {
    constexpr float gravity = 7.5625f, unit = 1 / 2.75f;
    float fall = 1 - t;
    if (fall < unit) return 1 - gravity * fall * fall;
    if (fall < 2 * unit) return fall -= 1.5f * unit, 1 - gravity * fall * fall - 0.75f;
    if (fall < 2.5f * unit) return fall -= 2.25f * unit, 1 - gravity * fall * fall - 0.9375f;
    return fall -= 2.625f * unit, 1 - gravity * fall * fall - 0.984375f;
}

// Each shape as it runs in; its other two forms follow from it, in the order of the enumeration.
constexpr float (*shapes[])(float) = {Sine, Quad, Cubic, Quart, Back, Elastic, Bounce};

}  // namespace

float Eased(Ease ease, float t) {
    if (!(t > 0)) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear || ease == Ease::Curve) return t;
    const int place = static_cast<int>(ease) - 1;
    const auto in = shapes[place / 3];
    switch (place % 3) {
        case 0:
            return in(t);
        case 1:
            return 1 - in(1 - t);
        default:
            return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
    }
}

}  // namespace Engine
