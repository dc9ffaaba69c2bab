/*
 * Declares the message panel for trophies, whose owner shows it, waits for Continue and then hides
 * it.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "uikit/core/ScreenAnimations.h"

namespace Modules::UiKit::Builder {

// Tells of a new trophy, over the builder's screen.
class NewTrophyUnlockPanel final : public Engine::Component {
public:
    // Raised by the continue button. The panel does not hide itself, so the listener has to call
    // Hide.
    Engine::Event<NewTrophyUnlockPanel&> Continue;

    // Nothing when the builder's screen is not open.
    static NewTrophyUnlockPanel* Create(const std::string& trophyType);

    void Initialize(const std::string& trophyType);
    void Show() { screenAnimations->Show(nullptr); }
    void Hide(Engine::Action<NewTrophyUnlockPanel&> callback);

    // Does nothing, but the method table in the source file names it.
    void Animator_OnItemShow_Internal() {}

    void OnCreated() override { screenAnimations = Get<ScreenAnimations>(); }
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    static std::string Translated(const std::string& text);

    std::string headerLabelPrefix;
    // The leading space parts it from the title, and it belongs to the term that is looked up.
    std::string headerLabelPostfix = " TROPHY";
    std::string headerLabelUpgrade = "TROPHY UPGRADE";
    Engine::Ref<Engine::UiText> headerLabel;
    Engine::Ref<Engine::Button> continueButton;
    // Not among the visited fields. OnCreated finds it on the same node, and Show and Hide need
    // it.
    Engine::Ref<ScreenAnimations> screenAnimations;
};

}  // namespace Modules::UiKit::Builder
