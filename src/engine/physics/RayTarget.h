#pragma once

#include <optional>
#include <span>

#include "engine/render/Camera.h"
#include "engine/scene/Component.h"

namespace Engine {

// A box in space that rays find, for touches. The physics of the plane knows nothing of it.
class RayTarget final : public Component {
public:
    // Those that the ray meets, the nearest first, as many as there is room for. Gives how many.
    static size_t Cast(const Ray& ray, std::span<RayTarget*> hits);

    // How far along the ray it begins; nothing when the ray misses it.
    std::optional<float> DistanceOn(const Ray& ray) const;

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector3 center;
    Vector3 size{1, 1, 1};
};

}  // namespace Engine
