#pragma once

#include "engine/ui/UiText.h"
#include "screens/level/ResultPanel.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle::Ui {

// After a lost level: again, or past it.
class ResultLoseBehaviour final : public ResultPanel {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerObject;
        Engine::Ref<Engine::UiText> indexHeaderText;
        Engine::Ref<RewardedVideoButton> videoSkipButton;
        Engine::Ref<Engine::Button> freeSkipButton;
        Engine::Ref<Engine::Button> reloadButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultLoseBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerObject}), data(data) {}

    void Enable() override;
    void DisableButtons() override;

private:
    void VideoSkipButton_OnVideoShowEnded(AdActionResultType result);
    void Skip();
    void ReloadButton_OnClick();

    const Data& data;
};

}  // namespace Trazzle::Ui
