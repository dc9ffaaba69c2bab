#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/ui/UserInputField.h"

namespace Trazzle {

class LeagueProposeController;

// Asks for the player's name when he opens the league for the first time.
class UiLeagueApplyScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueApply; }
    // With the name that he has now.
    void SetupController(LeagueProposeController& league);

    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void UserInputField_OnInputSubmited(const std::string& text);
    void OpenButtonAvailable_OnClick();
    void OpenButtonDisable_OnClick();

    Engine::Ref<UserInputField> userInputField;
    Engine::Ref<Engine::Button> openButtonAvailable;
    Engine::Ref<Engine::Button> openButtonDisable;  // without a name
    Engine::Ref<Engine::UiText> enterNameText;
    Engine::Ref<Engine::SkeletonGraphic> figure;  // the player
    Engine::Ref<LeagueProposeController> controller;
};

}  // namespace Trazzle
