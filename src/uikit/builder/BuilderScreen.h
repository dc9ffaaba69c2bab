#pragma once

#include "engine/ui/EventTrigger.h"
#include "engine/ui/UiImage.h"
#include "uikit/builder/BuilderUnlockPanel.h"
#include "uikit/builder/NewTrophyUnlockPanel.h"
#include "uikit/core/UiBaseItem.h"

namespace Modules::UiKit::Builder {

// What lies over the base while the player is there.
class BuilderScreen : public UiScreen {
public:
    // To be copied.
    const Builder::NewTrophyUnlockPanel* NewTrophyUnlockPanel() const { return newTrophyUnlockPanel.Get(); }

    void OnEnabled() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnHide() override;

    virtual void ShowContinueButton();
    void ContinueButton_OnClick();
    void Events_OnContinueButtonRequested();
    void Events_OnCloseButtonRequested();
    void Events_OnItemUnlockPanelRequested(const std::string& itemId);
    void UnlockPanel_OnFinished(BuilderUnlockPanel& panel);

private:
    Engine::Ref<Engine::CanvasGroup> continueButtonCanvasGroup;
    Engine::Ref<Engine::Button> continueButton;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<BuilderUnlockPanel> unlockPanel;
    Engine::Ref<Builder::NewTrophyUnlockPanel> newTrophyUnlockPanel;
};

// Where a finger moves the view.
class BuilderScreenTouchZone final : public Engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override { EndTouch(); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(touchZoneEventTrigger); }

private:
    void BeginTouch();
    void EndTouch();

    Engine::Ref<Engine::EventTrigger> touchZoneEventTrigger;
    bool isTouching = false;
};

// On a button of the application that leads to the builder: a mark for as long as there are new decorations.
class BuilderButton final : public Engine::Component {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(notificationIcon); }

private:
    Engine::Ref<Engine::UiImage> notificationIcon;
};

}  // namespace Modules::UiKit::Builder
