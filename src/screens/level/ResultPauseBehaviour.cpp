#include "screens/level/ResultPauseBehaviour.h"

#include "game/types/LevelState.h"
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
    buttons.To(data.resumeButton->OnClick, this, &ResultPauseBehaviour::ResumeButton_OnClick);
    buttons.To(data.menuButton->OnClick, this, &ResultPauseBehaviour::MenuButton_OnClick);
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
