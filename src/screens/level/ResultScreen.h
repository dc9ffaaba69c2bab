#pragma once

#include "screens/core/AnimatorScreen.h"

namespace Trazzle::Ui {

// What follows a level, and its pause.
// PROVISIONAL: it is empty.
class ResultScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Result; }

    void InitializeButtons() override {}
    void DeinitializeButtons() override {}
};

}  // namespace Trazzle::Ui
