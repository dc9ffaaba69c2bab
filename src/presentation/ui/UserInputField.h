#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

namespace Trazzle {

// A line that the player must fill in.
class UserInputField final : public Engine::Component {
public:
    // With a text that is not empty.
    Engine::Event<const std::string&> OnInputSubmited;

    void Initialize();
    void Deinitialize() { input.End(); }
    void SetRootEnabled(bool enabled);
    void SetText(const std::string& text) { inputField->SetText(text); }
    void SetSubmitText(const std::string& text);
    // What was submitted last was empty, and the player reads so.
    bool IsRefused() const { return isRefused; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HandleSelect(const std::string& text);
    // An empty text gives way to the one that stood there before.
    void Submit(const std::string& text);
    void SubmitButton_OnClick() { Submit(inputField->Text()); }
    void ShowError(const std::string& message);

    Engine::Ref<Engine::Node> root;
    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::UiText> errorMessageText;  // may be missing, like the button
    Engine::Ref<Engine::Button> submitButton;
    std::string startSelectedText;
    bool isRefused = false;
    Engine::Listening input;  // also while it is hidden
};

// Shows what a field gives.
class UiDemoScreenUserInputField final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;

private:
    void UserInputField_OnInputSubmited(const std::string& text);

    Engine::Ref<UserInputField> userInputField;
    Engine::Ref<Engine::UiText> result;
    Engine::Ref<Engine::UiText> eventText;
};

}  // namespace Trazzle
