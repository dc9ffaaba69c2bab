#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/tutorials/TutorialManager.h"

namespace Trazzle {

// Comes when the player has had time to look.
class TutorialButton final : public Engine::Component, public IDeinitializable {
public:
    void Initialize(float enableDelay);
    void Show();
    void Deinitialize() override;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Button> okButton;
    Engine::Ref<Engine::Animator> buttonAnimator;
};

// A card that explains a weapon.
class TutorialScreen final : public AnimatorScreen, public Tutorial::ITutorialScreen {
public:
    static constexpr int AnimationIndex = 0;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Tutorial; }

    using AnimatorScreen::Initialize;
    void Initialize(TutorialType type, Engine::Action<> completeTutorialCallback) override;
    using AnimatorScreen::Show;
    void Show() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void NextButton_OnClick();

    Engine::Ref<Engine::UiText> description;
    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
    Engine::Ref<TutorialButton> tutorialButton;
    Engine::Ref<Engine::Button> nextButton;
    Engine::Action<> nextButtonPressedCallback;
};

}  // namespace Trazzle
