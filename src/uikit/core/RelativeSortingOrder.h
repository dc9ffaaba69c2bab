#pragma once

#include <string>

#include "engine/base/Fields.h"
#include "engine/scene/Component.h"

namespace Modules::UiKit {

// Keeps a renderer or nested canvas inside a screen or popup a fixed number of places before or behind it. On a node
// without one it keeps all that are below.
class RelativeSortingOrder final : public Engine::Component {
public:
    void Apply(const std::string& layerName, int rootOrder);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    bool isDynamic = false;  // comes into the screen while it is open
    int order = 0;
};

}  // namespace Modules::UiKit
