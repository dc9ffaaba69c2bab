#pragma once

#include "engine/scene/Component.h"

namespace Trazzle::Ua {

// On a picture that is only for players who see blood. It looks each time the picture is shown.
class UaGuiSelector final : public Engine::Component {
public:
    void OnEnabled() override;
};

}  // namespace Trazzle::Ua
