#pragma once

#include <memory>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiText.h"
#include "game/ProposalEvents.h"
#include "game/player/LoopedInvokeTimer.h"
#include "meta/proposals/IProposalController.h"
#include "presentation/ui/PressButtonUtility.h"
#include "presentation/ui/UiSwipesRectSwitchController.h"

namespace Trazzle::Proposal {

// Something that the main menu offers, and may lead the player to.
class IUiProposal {
public:
    Engine::Event<IUiProposal&> OnShouldForcePropose;
    Engine::Event<IUiProposal&> OnShouldAddProposal;
    Engine::Event<IUiProposal&> OnShouldSwipeToProposal;

    virtual ~IUiProposal() = default;
    virtual bool CanStartSwipeWithProposal() const = 0;
    virtual bool ShouldShowProposalRoot() const = 0;
    virtual void ForceProposeWithMenuShow() = 0;
    // Equal for two proposals of the same feature.
    virtual Engine::Key Key() const = 0;
    virtual bool CanForcePropose() const = 0;
};

// A button of the main menu for a feature that lasts for a while: with the time left, and hidden while the feature is
// not to be had. To lead the player there, it darkens the menu and presses itself.
class UiProposal : public Engine::Component,
                   public IUiProposal,
                   public Trazzle::Ui::IUiSwipesRect,
                   public IInitializable,
                   public IDeinitializable,
                   public IButtonsHolder,
                   public TutorialProposeEvents {
public:
    static constexpr int ProposeSortingOrder = 1000;  // of the button, while the menu is dark

    // The controller is to start its feature, since the button is about to be pressed.
    static inline Engine::Event<Engine::Tracked&> OnShouldForceStart;
    // The menu is to let go of its buttons, since the feature opens.
    static inline Engine::Event<> OnShouldDeinitializeButtons;

    bool CanStartSwipeWithProposal() const override {
        return AllowWorkWithProposal() && IProposalController().IsActive();
    }
    bool ShouldShowProposalRoot() const override { return AllowWorkWithProposal(); }
    void ForceProposeWithMenuShow() override;
    Engine::Key Key() const override { return &IProposalController(); }
    bool CanForcePropose() const override { return IProposalController().CanForcePropose(); }

    Engine::RectTransform& SwipeRect() const override { return *rootRectTransform; }
    Engine::RectTransform& ScalableSwipeRect() const override { return *scalableSwipeRect; }
    void SetButtonsEnabled(bool isEnabled) override { openButton->SetInteractable(isEnabled); }

    void Initialize() override;
    // Also ends a press that is under way.
    void Deinitialize() override;
    void InitializeButtons() override { buttons.To(openButton->OnClick, this, &UiProposal::OpenButton_OnClick); }

    void RefreshAlert();
    void RefreshTimeLeft();
    // The darkness behind the button. Whoever opens the feature lifts it.
    void SetFadeEnabled(bool isEnabled) { fadeImage->Owner().SetActive(isEnabled); }
    void DestroyTutorialCanvas();

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;
    void OnDestroyed() override { StopPropose(); }

protected:
    virtual Trazzle::IProposalController& IProposalController() const = 0;
    // Otherwise the button stays above everything until the menu goes.
    virtual bool ShouldDestroyTutorialCanvasAfterClick() const = 0;
    virtual const PressButtonUtility::Data& PressButtonData() const = 0;
    // Opens the feature.
    virtual void OnClickOpenButton(bool isForcePropose) = 0;

    virtual void OnClickWhileInactive() {}
    virtual void OnPreForcePropose() {}
    virtual void OnPostForcePropose() {}
    virtual void RefreshRootSceneNode() { rootRectTransform->Owner().SetActive(ShouldShowProposalRoot()); }
    virtual void OnShouldRefreshVisual() {}
    virtual void OnRefreshTimeLeft() {}
    virtual void IProposalController_OnFinished();

    const Engine::UiText& TimerText() const { return *timerText; }
    bool AllowWorkWithProposal() const;
    // Presses the button in place of the player, who can do nothing meanwhile.
    void StartPropose(Engine::Action<> onBeginInteractible, Engine::Action<> onPreButtonClicked);
    void StopPropose();
    // For a window that brings a shade of its own.
    void Lighten();

private:
    void IProposalController_OnStarted();
    void OpenButton_OnClick();

    Engine::Tracked& ControllerObject() const { return dynamic_cast<Engine::Tracked&>(IProposalController()); }
    Engine::Routine ProposeRoutine(Engine::Action<> onBeginInteractible, Engine::Action<> onPreButtonClicked);
    void LiftButton();
    void ShowPressed(bool isPressed);
    void Tap(const Engine::Action<>& onPreButtonClicked);

    Engine::Ref<Engine::RectTransform> rootRectTransform;
    Engine::Ref<Engine::RectTransform> scalableSwipeRect;
    Engine::Ref<Engine::Button> openButton;
    Engine::Ref<Engine::UiText> timerText;
    Engine::Ref<Engine::UiImage> fadeImage;
    Engine::Ref<Engine::Node> alertImage;  // may be missing
    std::string openFxKey;
    Engine::Ref<Engine::Node> openFxRoot;

    Engine::Listening proposalChanges;  // also while it is hidden
    Engine::RoutineHandle forceProposeRoutine;
    Engine::Ref<Engine::Canvas> tutorialCanvas;
    std::unique_ptr<LoopedInvokeTimer> alertRefreshTimer;
    std::unique_ptr<LoopedInvokeTimer> timeLeftRefreshTimer;
};

}  // namespace Trazzle::Proposal

namespace Trazzle {
using Proposal::IUiProposal;
using Proposal::UiProposal;
}  // namespace Trazzle
