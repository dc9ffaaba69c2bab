#include "screens/level/ResultLoseBehaviour.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/proposals/IProposable.h"
#include "screens/level/ResultScreen.h"

namespace Trazzle::Ui {

static bool CanSkip() {
    return LevelStateExtension::CanSkipOnResult(LevelsManager::Instance()->Level().CurrentState());
}

void ResultLoseBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, headerObject, indexHeaderText, videoSkipButton, freeSkipButton, reloadButton);
}

void ResultLoseBehaviour::Enable() {
    ResultPanel::Enable();
    data.indexHeaderText->SetText(std::to_string(NumberOfLevel()));
    const bool canSkip = Proposals().LevelSkipProposal().CanPropose();
    const bool needsVideo = RemoteValues().isSkipLevelNeedRewardVideo;
    data.freeSkipButton->Owner().SetActive(canSkip && !needsVideo);
    data.videoSkipButton->Owner().SetActive(canSkip && needsVideo);
    data.videoSkipButton->Initialize("pass_mfzs");
    data.videoSkipButton->OfferOnlyWhile(&CanSkip);
    buttons.To(data.videoSkipButton->OnVideoShowEnded, this, &ResultLoseBehaviour::VideoSkipButton_OnVideoShowEnded);
    data.videoSkipButton->InitializeButtons();
    buttons.To(data.freeSkipButton->OnClick, this, &ResultLoseBehaviour::Skip);
    buttons.To(data.reloadButton->OnClick, this, &ResultLoseBehaviour::ReloadButton_OnClick);
}

void ResultLoseBehaviour::DisableButtons() {
    ResultPanel::DisableButtons();
    data.videoSkipButton->Deinitialize();
    data.videoSkipButton->DeinitializeButtons();
}

void ResultLoseBehaviour::VideoSkipButton_OnVideoShowEnded(AdActionResultType result) {
    if (result == AdActionResultType::Success) Skip();
}

void ResultLoseBehaviour::Skip() {
    if (!CanSkip()) return;
    LevelProgressObserver::TriggerLevelSkip();
    resultScreen.Hide();
}

void ResultLoseBehaviour::ReloadButton_OnClick() {
    buttons.NoMoreTo(data.reloadButton->OnClick);
    data.videoSkipButton->DeinitializeButtons();
    const auto leave = [this](AdActionResultType) {
        LevelProgressObserver::TriggerLevelReload();
        resultScreen.Hide();
    };
    ShowInterstitial("level_win", {this, leave});
}

}  // namespace Trazzle::Ui
