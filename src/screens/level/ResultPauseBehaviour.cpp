#include "screens/level/ResultPauseBehaviour.h"

#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/ResultScreen.h"

namespace Trazzle::Ui {

void ResultPauseBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, headerRootObject, menuButton, resumeButton);
}

void ResultPauseBehaviour::Enable() {
    ResultPanel::Enable();
    data.resumeButton->OnClick.Add(this, &ResultPauseBehaviour::ResumeButton_OnClick);
    data.menuButton->OnClick.Add(this, &ResultPauseBehaviour::MenuButton_OnClick);
}

void ResultPauseBehaviour::DisableButtons() {
    data.resumeButton->OnClick.Remove(this, &ResultPauseBehaviour::ResumeButton_OnClick);
    data.menuButton->OnClick.Remove(this, &ResultPauseBehaviour::MenuButton_OnClick);
}

void ResultPauseBehaviour::ResumeButton_OnClick() { resultScreen.Hide(); }

void ResultPauseBehaviour::MenuButton_OnClick() {
    DisableButtons();
    ShowInterstitial("game_out");
    FromLevelToLevel::PlayTransition([] {
        UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->CompleteLevel(LevelResult::Leave);
    });
}

}  // namespace Trazzle::Ui
