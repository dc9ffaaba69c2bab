#include "engine/physics/RayTarget.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

const ComponentClass<RayTarget> rayTarget("RayTarget");

std::vector<RayTarget*>& Running() {
    static std::vector<RayTarget*>& targets = *new std::vector<RayTarget*>;
    return targets;
}

}  // namespace

size_t RayTarget::Cast(const Ray& ray, std::span<RayTarget*> hits) {
    std::vector<std::pair<float, RayTarget*>> met;
    for (RayTarget* target : Running()) {
        if (const auto distance = target->DistanceOn(ray)) met.emplace_back(*distance, target);
    }
    std::ranges::stable_sort(met, {}, &std::pair<float, RayTarget*>::first);
    const size_t count = std::min(met.size(), hits.size());
    for (size_t i = 0; i < count; ++i) hits[i] = met[i].second;
    return count;
}

// Between where the ray has entered all three pairs of sides and where it leaves the first one.
std::optional<float> RayTarget::DistanceOn(const Ray& ray) const {
    const Matrix inside = Owner().World().Inverse();
    const Vector3 origin = inside.Point(ray.origin) - center, way = inside.Direction(ray.direction);
    float from = 0, to = std::numeric_limits<float>::max();
    for (const auto& [start, speed, half] :
         {std::tuple(origin.x, way.x, size.x / 2), {origin.y, way.y, size.y / 2}, {origin.z, way.z, size.z / 2}}) {
        if (speed == 0) {
            if (std::abs(start) > half) return std::nullopt;
            continue;
        }
        const float a = (-half - start) / speed, b = (half - start) / speed;
        from = std::max(from, std::min(a, b));
        to = std::min(to, std::max(a, b));
    }
    if (from > to) return std::nullopt;
    return from;
}

void RayTarget::Fields(FieldVisitor& visit) { FIELDS(center, size); }
void RayTarget::OnEnabled() { Running().push_back(this); }
void RayTarget::OnDisabled() { std::erase(Running(), this); }

}  // namespace Engine
