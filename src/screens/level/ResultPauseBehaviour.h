#pragma once

#include "engine/ui/Button.h"
#include "screens/level/ResultPanel.h"

namespace Trazzle::Ui {

// While a level is paused: on, or to the menu.
class ResultPauseBehaviour final : public ResultPanel {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerRootObject;
        Engine::Ref<Engine::Button> menuButton;
        Engine::Ref<Engine::Button> resumeButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultPauseBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerRootObject}), data(data) {}

    void Enable() override;

private:
    void ResumeButton_OnClick();
    void MenuButton_OnClick();

    const Data& data;
};

}  // namespace Trazzle::Ui
