#include "meta/offers/UiPanelRewardScreen.h"

#include "engine/base/Clock.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/offers/UiPanelRewardController.h"
#include "meta/proposals/IProposable.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

void UiPanelRewardScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(rewardRoot, rewardButton, disabledRewardButton, timeLeftRewardText, currentLevelText, menuButtons);
}

void UiPanelRewardScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    rewardButton->Initialize(VideoPlacementKey());
    videos.To(rewardButton->OnVideoShowEnded, this, &UiPanelRewardScreen::RewardButton_OnVideoShowEnded);
    currentLevelText->SetText(GameModeExtension::UiHeaderText(Player().LastPlayedMode()));
    Refresh();
}

void UiPanelRewardScreen::Deinitialize() {
    rewardButton->Deinitialize();
    videos.End();
    AnimatorScreen::Deinitialize();
}

void UiPanelRewardScreen::InitializeButtons() {
    rewardButton->InitializeButtons();
    for (const auto& button : menuButtons) buttons.To(button->OnClick, this, &UiPanelRewardScreen::MenuButton_OnClick);
}

void UiPanelRewardScreen::DeinitializeButtons() {
    AnimatorScreen::DeinitializeButtons();
    rewardButton->DeinitializeButtons();
}

void UiPanelRewardScreen::OnUpdate() {
    updateDelay += Engine::Clock::DeltaTime();
    if (updateDelay > updateFrameRate) Refresh();
}

void UiPanelRewardScreen::Refresh() {
    updateDelay = 0;
    timeLeftRewardText->SetText(Controller().Settings().UiTimeLeft());
    rewardRoot->SetActive(Proposal().IsAvailable());
    const bool canPropose = Proposal().CanPropose();
    rewardButton->Owner().SetActive(canPropose);
    disabledRewardButton->SetActive(!canPropose);
}

void UiPanelRewardScreen::MenuButton_OnClick() {
    DeinitializeButtons();
    Hide([](AnimatorView&) { Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::MainMenu); });
}

void UiPanelRewardScreen::RewardButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    const RewardRef reward = Controller().GiveForVideo(VideoPlacementKey());
    if (!reward) return;
    UiRewardReceiveScreen::Present("FxGUICharacterOpenShine",
                                   [reward](UiRewardReceiveScreen& screen) { screen.SetupReward(reward); }, {});
    OnRewardReceived();
}

}  // namespace Trazzle
