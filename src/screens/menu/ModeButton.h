/*
 * Stands for one mode on a menu screen and leaves every decision to that screen. The click handler
 * raises an event that carries the card itself, so one handler can serve several cards and read
 * the mode from the one it gets. The screen in turn steers the looks through the setters and the
 * unlock calls, which work on the button, the animator and the lock flag.
 */
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "game/modes/GameMode.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {
class IPlayerStatisticService;
}

namespace Trazzle::Ui {

// A card that stands for one mode. What its click does is up to the screen.
class ModeButton final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    Engine::Event<ModeButton&> OnModeButtonClick;

    void Initialize() override;
    void Deinitialize() override;

    void RefreshVisual();
    // Touches only the button's reaction to clicks, not the lock flag or the animator.
    void SetButtonEnabled(bool enable) { playButton->SetInteractable(enable); }
    // Looks locked although the mode is open, until the unlock animation has been played.
    void SetButtonLocked(bool locked);
    // Only fires the trigger and returns at once, so the caller must not take the animation as
    // finished here.
    void PlayUnlockAnimation() { mainAnimator->SetTrigger(UnlockModeTrigger); }
    // Ends that animation.
    void PlayUnlockFx();

    // These accessors dereference without a check, so the references must be filled before anyone
    // asks.
    Engine::RectTransform& Root() const { return *root; }
    Engine::RectTransform& ScaleRoot() const { return *scaleRoot; }
    Engine::Button& PlayButton() const { return *playButton; }
    GameMode Mode() const { return mode; }
    const std::string& UiPlankNameText() const { return uiPlankNameText; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr const char* IdleTrigger = "Idle";
    static constexpr const char* UnlockModeTrigger = "UnlockMode";

    void PlayButton_OnClick() { OnModeButtonClick.Raise(*this); }
    void ShowUnlockProgress(bool isShown, float amount);

    Engine::Ref<Engine::RectTransform> root;
    Engine::Ref<Engine::RectTransform> scaleRoot;
    Engine::Ref<Engine::Button> playButton;
    GameMode mode = GameMode::None;
    std::vector<Engine::Ref<Engine::Node>> enabledObjects;
    std::vector<Engine::Ref<Engine::Node>> disabledObjects;
    // These may be missing.
    Engine::Ref<Engine::UiText> unlockAmountText;
    Engine::Ref<Engine::UiImage> unlockImage;
    Engine::Ref<Engine::UiImage> unlockShadowImage;
    Engine::Ref<Engine::UiText> levelAmountText;
    std::string uiPlankNameText;

    bool isForceLocked = false;
    Engine::Ref<Engine::Animator> mainAnimator;
    // A plain pointer that the card does not own; null until it is set.
    IPlayerStatisticService* playerStatisticService = nullptr;
};

}  // namespace Trazzle::Ui
