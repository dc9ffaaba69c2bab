#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {
class IRateUsService;
}

namespace Trazzle::Ui {

// Asks for one to five stars. Many lead to the store, few to a field for what the player would like better.
class RateUsFeedbackPopupScreen final : public AnimatorScreen {
public:
    static constexpr float MoveContainerDuration = 0.5f;
    static constexpr int CountRateStarsToFeedback = 3;  // at most

    // A button, and its grey look while it can't be pressed.
    struct StateButton {
        Engine::Ref<Engine::Button> activeButton;
        Engine::Ref<Engine::Node> inactiveButton;

        void SetActive(bool isActive) const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(activeButton, inactiveButton); }
    };
    struct StarButton {
        Engine::Ref<Engine::Button> button;
        Engine::Ref<Engine::Animator> bounceAnimator;
        Engine::Ref<Engine::UiImage> fillStar;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(button, bounceAnimator, fillStar); }
    };

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::RateUsFeedbackScreen; }

    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void CloseButton_OnClick() { Hide(); }
    void ChooseStar(int index);
    void FillStars(int count) const;
    void RateButton_OnClick();
    void OpenInStore();
    void SendFeedback();

    void InputField_OnValueChanged(const std::string& text);
    void InputField_OnSelected(const std::string&) { MoveContainerTo(*upContainerRoot); }
    void InputField_OnEditEnded(const std::string&) { MoveContainerTo(*centerContainerRoot); }
    void ShowWhetherTyped(const std::string& text) const;
    void MoveContainerTo(const Engine::Node& place);

    void Application_OnEnteredBackground(bool isEntered);
    Engine::Routine HideWhenRated(bool isInBackground);

    Engine::Ref<Engine::Button> closePopupButton;
    Engine::Ref<Engine::Button> nextStateButton;
    StateButton rateStateButton;
    std::vector<StarButton> starButtons;
    Engine::Ref<Engine::Node> caret;
    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Button> openInStoreButton;
    StateButton sendFeedbackStateButton;
    Engine::Ref<Engine::Node> containerRoot;
    Engine::Ref<Engine::Node> centerContainerRoot;
    Engine::Ref<Engine::Node> upContainerRoot;  // above the keyboard

    Engine::Tween moveTween;
    int currentRateStars = 0;
    std::string previousText;
    IRateUsService* rateUsService = nullptr;
};

}  // namespace Trazzle::Ui
