#pragma once

#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

// Where the effects of an item play, and which set of them.
struct ItemGroupVfxAnchor {
    Engine::Ref<Engine::Node> anchor;
    std::string shape;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(anchor, shape); }
};

}  // namespace Modules::UiKit::Builder
