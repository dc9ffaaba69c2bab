#pragma once

#include "engine/scene/Component.h"

namespace Trazzle::Ui {

// Gives the figure on its node the look that the player wears.
class PlayerFigure final : public Engine::Component {
public:
    void OnEnabled() override;

private:
    void Dress();
};

}  // namespace Trazzle::Ui
