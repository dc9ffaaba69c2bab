/*
 * Takes a line of text and passes it on only if it is not empty. The field's own submit, the
 * button and SetSubmitText all end in Submit, which either raises OnInputSubmited or shows an
 * error and restores the text remembered at the last selection. Initialize must run before the
 * field reacts to anything. The demo component below wires up one such field and displays what it
 * raises.
 */
#include "presentation/ui/UserInputField.h"

#include "engine/text/Localization.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<UserInputField> userInputField("UserInputField");
static const Engine::ComponentClass<UiDemoScreenUserInputField> demoField("UiDemoScreenUserInputField");

void UserInputField::Fields(Engine::FieldVisitor& visit) { FIELDS(root, inputField, errorMessageText, submitButton); }

void UserInputField::Initialize() {
    input.To(inputField->OnSelected, this, &UserInputField::HandleSelect);
    input.To(inputField->OnSubmitted, this, &UserInputField::Submit);
    if (submitButton) input.To(submitButton->OnClick, this, &UserInputField::SubmitButton_OnClick);
    ShowError("");
}

void UserInputField::SetRootEnabled(bool enabled) { CommonUtility::SetObjectActive(root, enabled); }

void UserInputField::SetSubmitText(const std::string& text) {
    SetText(text);
    Submit(text);
}

void UserInputField::HandleSelect(const std::string& text) {
    ShowError("");
    startSelectedText = text;
}

void UserInputField::Submit(const std::string& given) {
    const std::string text = given;  // the field may change while others hear of it
    // Set before the event is raised, so listeners that ask IsRefused get the answer for this
    // text.
    isRefused = text.empty();
    ShowError(isRefused ? Engine::Localization::Text("input/empty") : "");
    if (isRefused) {
        // If "Ann" stood there on selection and the player submits an empty line, "Ann" returns
        // and no listener is called.
        SetText(startSelectedText);
    } else {
        OnInputSubmited.Raise(text);
    }
}

void UserInputField::ShowError(const std::string& message) {
    if (errorMessageText) errorMessageText->SetText(message);
}

void UiDemoScreenUserInputField::Fields(Engine::FieldVisitor& visit) { FIELDS(userInputField, result, eventText); }

void UiDemoScreenUserInputField::OnCreated() {
    userInputField->Initialize();
    userInputField->OnInputSubmited.Add(this, &UiDemoScreenUserInputField::UserInputField_OnInputSubmited);
}

void UiDemoScreenUserInputField::UserInputField_OnInputSubmited(const std::string& text) {
    result->SetText(text);
    eventText->SetText("OnInputSubmited");
}

}  // namespace Trazzle
