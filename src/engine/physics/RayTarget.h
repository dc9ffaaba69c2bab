#pragma once

#include <span>

#include "engine/render/Camera.h"
#include "engine/scene/Component.h"

namespace Engine {

// A box in space that rays find, for touches. The physics of the plane knows nothing of it.
class RayTarget final : public Component {
public:
    // Those that the ray meets, as many as there is room for, in no order. Gives how many.
    static size_t Cast(const Ray& ray, std::span<RayTarget*> hits);

    bool IsHitBy(const Ray& ray) const;

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector3 center;
    Vector3 size{1, 1, 1};
};

}  // namespace Engine
