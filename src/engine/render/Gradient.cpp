/*
 * Evaluates colours and alphas over time from two separate lists of keys, which Between looks up
 * in the same way. Between relies on keys sorted by time, so SetKeys sorts them.
 */
#include "engine/render/Gradient.h"

#include <algorithm>

namespace Engine {

namespace {

// The keys around a time and how far it lies between them.
template <class Key, class Value>
Value Between(const std::vector<Key>& keys, float time, Value Key::*value) {
    if (keys.empty()) return Value{};
    if (time <= keys.front().time) return keys.front().*value;
    for (size_t i = 1; i < keys.size(); ++i) {
        if (time > keys[i].time) continue;
        const float span = keys[i].time - keys[i - 1].time;
        // Keys at 0.2 and 0.6 give a quarter of the way at 0.3. Two keys at the same time make a
        // hard step: the first holds at that time, the second right after it.
        return Lerp(keys[i - 1].*value, keys[i].*value, span > 0 ? (time - keys[i - 1].time) / span : 1.0f);
    }
    return keys.back().*value;
}

}  // namespace

Color Gradient::Evaluate(float time) const {
    return Between(colorKeys, time, &ColorKey::color).WithAlpha(Between(alphaKeys, time, &AlphaKey::alpha));
}

void Gradient::SetKeys(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas) {
    const auto earlier = [](const auto& a, const auto& b) { return a.time < b.time; };
    // Stable, since the order of keys with equal times decides which side of a step each one
    // colours.
    std::stable_sort(colors.begin(), colors.end(), earlier);
    std::stable_sort(alphas.begin(), alphas.end(), earlier);
    colorKeys = std::move(colors);
    alphaKeys = std::move(alphas);
}

void Gradient::SetStart(Color value) {
    // With a single key both ends would be the same one, and setting the start would change the
    // end as well.
    if (colorKeys.size() < 2 || alphaKeys.size() < 2) *this = Gradient(Evaluate(0), Evaluate(1));
    colorKeys.front().color = value;
    alphaKeys.front().alpha = value.a;
}

void Gradient::SetEnd(Color value) {
    if (colorKeys.size() < 2 || alphaKeys.size() < 2) *this = Gradient(Evaluate(0), Evaluate(1));
    colorKeys.back().color = value;
    alphaKeys.back().alpha = value.a;
}

void Gradient::Fields(FieldVisitor& visit) {
    FIELDS(colorKeys, alphaKeys);
    // What was read may be in any order.
    if (visit.IsReading()) SetKeys(std::move(colorKeys), std::move(alphaKeys));
}

}  // namespace Engine
