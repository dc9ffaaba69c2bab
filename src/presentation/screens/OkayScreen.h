#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle::Ui {

// A message that can only be closed.
class OkayScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::OkayScreen; }

    void ChangeHeader(const std::string& text) { headerTextField->SetText(text); }
    // "\n" in it, written out, breaks the line.
    void ChangeText(const std::string& text);
    // The player's figure says it.
    void ChangeSpeaker(const std::string& animation, Engine::Sprite* bubble);

    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Button_OnClick() { Hide(); }

    Engine::Ref<Engine::UiText> headerTextField;
    Engine::Ref<Engine::UiText> textField;
    Engine::Ref<Engine::SkeletonGraphic> figure;
    Engine::Ref<Engine::UiImage> bubbleImage;
    Engine::Ref<Engine::Button> okayButton;
    Engine::Ref<Engine::Button> closeButton;
};

}  // namespace Trazzle::Ui
