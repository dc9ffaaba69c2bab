#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Node.h"

namespace Engine {

// Shows what is below its node only inside its own rectangle.
class RectMask final : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
};

// Shows what is below its node only where the graphic on its node is.
class Mask final : public Component {
public:
    bool ShowsGraphic() const { return showsGraphic; }

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool showsGraphic = true;
};

}  // namespace Engine
