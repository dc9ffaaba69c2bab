/*
 * Runs two small windows around the mansion: a screen that tells the level it opens at, and a
 * popup with one button that closes it. The screen takes the number from the remote values and
 * writes it into its text on Show, then again when the language changes. The close buttons of the
 * screen share one handler.
 */
#include "liveops/mansion/UiMansionMenuScreen.h"

#include "engine/text/Localization.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "presentation/utility/TextExtensions.h"
#include "uikit/core/UiManager.h"

namespace Trazzle {

static const Engine::ComponentClass<UiMansionMenuScreen> component("UiMansionMenuScreen");
static const Engine::ComponentClass<UiMansionScreenPopup> popup("UiMansionScreenPopup");

void UiMansionMenuScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(bodyText, closeButtons);
}

void UiMansionMenuScreen::Show() {
    AnimatorScreen::Show();
    SetBodyText();
}

// The text on the label is its own format, so it must hold the place for the number when this
// runs.
void UiMansionMenuScreen::SetBodyText() {
    bodyText->SetText(StringExtensions::SafeStringFormat(bodyText->Text(), RemoteValues().minLevelForMansion));
}

void UiMansionMenuScreen::InitializeButtons() {
    for (const auto& button : closeButtons)
        buttons.To(button->OnClick, this, &UiMansionMenuScreen::CloseButton_OnClick);
    buttons.To(Engine::Localization::OnLanguageChanged, this, &UiMansionMenuScreen::SetBodyText);
}

void UiMansionScreenPopup::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(closeButton);
}

void UiMansionScreenPopup::OnShown() {
    UiPopup::OnShown();
    buttons.To(closeButton->OnClick, this, &UiMansionScreenPopup::HideButton_OnClicked);
}

void UiMansionScreenPopup::HideButton_OnClicked() {
    Hide(nullptr, nullptr);
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
}

}  // namespace Trazzle
