#pragma once

#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

// The rectangle over which the view can be dragged, on the ground of its node.
class BuilderScrollZone final : public Engine::Component {
public:
    Engine::Vector2 Size() const { return size; }
    Engine::Vector2 CenterOffset() const { return centerOffset; }
    // The nearest place within it, at the same height.
    Engine::Vector3 ClampInside(Engine::Vector3 worldPosition) const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(size, centerOffset); }

private:
    Engine::Vector2 size;
    Engine::Vector2 centerOffset;
};

}  // namespace Modules::UiKit::Builder
