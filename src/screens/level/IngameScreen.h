#pragma once

#include "screens/core/AnimatorScreen.h"

namespace Trazzle::Ui {

// What lies over a level while it is played.
class IngameScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Ingame; }

    void InitializeButtons() override {}
    void DeinitializeButtons() override {}
};

}  // namespace Trazzle::Ui
