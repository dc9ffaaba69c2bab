#include "presentation/screens/OkayScreen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<OkayScreen> component("OkayScreen");

void OkayScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(headerTextField, textField, figure, bubbleImage, okayButton, closeButton);
}

void OkayScreen::ChangeText(const std::string& text) {
    std::string lines;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isBreak = text.compare(i, 2, "\\n") == 0;
        lines += isBreak ? '\n' : text[i];
        i += isBreak;
    }
    textField->SetText(lines);
}

void OkayScreen::ChangeSpeaker(const std::string& animation, Engine::Sprite* bubble) {
    if (figure->HasAnimation(animation)) figure->State()->SetAnimation(0, animation, true);
    bubbleImage->SetPicture(bubble);
    bubbleImage->Owner().SetActive(bubble != nullptr);
}

void OkayScreen::InitializeButtons() {
    buttons.To(okayButton->OnClick, this, &OkayScreen::Button_OnClick);
    buttons.To(closeButton->OnClick, this, &OkayScreen::Button_OnClick);
}

}  // namespace Trazzle::Ui
