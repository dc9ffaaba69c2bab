#pragma once

#include "screens/core/AnimatorScreen.h"

namespace Trazzle::Ui {

// The menu from which everything starts.
// PROVISIONAL: it is empty.
class UiMainMenuScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MainMenu; }

    void InitializeButtons() override {}
    void DeinitializeButtons() override {}
};

}  // namespace Trazzle::Ui
