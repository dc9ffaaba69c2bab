#include "engine/physics/RayTarget.h"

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
    size_t count = 0;
    for (RayTarget* target : Running()) {
        if (count < hits.size() && target->IsHitBy(ray)) hits[count++] = target;
    }
    return count;
}

// Between where the ray has entered all three pairs of sides and where it leaves the first one.
bool RayTarget::IsHitBy(const Ray& ray) const {
    const Matrix inside = Owner().World().Inverse();
    const Vector3 origin = inside.Point(ray.origin) - center, way = inside.Direction(ray.direction);
    float from = 0, to = std::numeric_limits<float>::max();
    for (const auto& [start, speed, half] :
         {std::tuple(origin.x, way.x, size.x / 2), {origin.y, way.y, size.y / 2}, {origin.z, way.z, size.z / 2}}) {
        if (speed == 0) {
            if (std::abs(start) > half) return false;
            continue;
        }
        const float a = (-half - start) / speed, b = (half - start) / speed;
        from = std::max(from, std::min(a, b));
        to = std::min(to, std::max(a, b));
    }
    return from <= to;
}

void RayTarget::Fields(FieldVisitor& visit) { FIELDS(center, size); }
void RayTarget::OnEnabled() { Running().push_back(this); }
void RayTarget::OnDisabled() { std::erase(Running(), this); }

}  // namespace Engine
