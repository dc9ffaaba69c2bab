/*
 * Runs a menu layout: it sets up the offers and buttons, opens an offer in place of the player,
 * and starts the level. Enable connects the offers and schedules ProposeAtStart; later requests
 * from the events and their monitor arrive through two listeners. These ways all end in Force,
 * which checks and raises the shared marks, and ForceWhenSeen then waits until the menu is in
 * view. Scheduled calls have this object as their target, so Disable and LoadLevel can cancel
 * whatever is still waiting. Buttons are connected separately from Enable.
 */
#include "screens/menu/MainMenuBehaviour.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "game/GameManager.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/PlayerData.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "liveops/mansion/MansionProposeController.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/menu/UiMainMenuScreen.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

void MainMenuBehaviour::BaseData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, uiProposals, spinRouletteUiPropose, uiMansionPropose, uiShooterSkinPropose, uiWeaponSkinPropose,
           cameraOffsetSettings, playButton, shopMenuButtons, settingsButtons);
}

// The data is kept by reference and must outlive the layout. The monitor gets its own list of
// references to the offers.
MainMenuBehaviour::MainMenuBehaviour(BaseData& data, UiMainMenuScreen& screen)
    : baseData(data),
      mainMenuScreen(screen),
      objects{data.rootObject},
      uiLiveOpsProposeMonitor({data.uiProposals.begin(), data.uiProposals.end()}) {}

bool MainMenuBehaviour::IsMechanicAvailable() const {
    const AbTestData& data = RemoteValues();
    return UaAbTestMechanic().IsAvailable(data.mainMenuScreenState == ScreenState());
}

void MainMenuBehaviour::Enable() {
    isEnabled = true;
    const auto& settings = IngameData::Settings();
    const IProposalService& proposals = Proposals();
    baseData.uiShooterSkinPropose.SetupSettings(settings.shooterSkinPanelsSettings.Get(),
                                                proposals.VideoShooterSkinProposal());
    baseData.uiWeaponSkinPropose.SetupSettings(settings.weaponSkinPanelsSettings.Get(),
                                               proposals.VideoWeaponSkinProposal());
    for (const auto& object : objects) object->SetActive(true);
    baseData.spinRouletteUiPropose.Initialize(mainMenuScreen, mainMenuScreen.FadeImage());
    baseData.uiMansionPropose.Initialize();
    uiLiveOpsProposeMonitor.Initialize();
    listening.To(UiLiveOpsPropose::OnShouldForceProposeLiveOpsEvent, this, &MainMenuBehaviour::ForceProposeEvent);
    listening.To(uiLiveOpsProposeMonitor.OhShouldForceProposeLiveOps, this, &MainMenuBehaviour::ForcePropose);
    for (const auto& proposal : baseData.uiProposals) proposal->Initialize();
    // With a delay of 0 the choice is made after Enable has run through, when the offers are
    // initialized.
    Scheduler::Instance().CallMethodWithDelay(this, {this, &MainMenuBehaviour::ProposeAtStart}, 0);

    const GameMode mode = Player().LastPlayedMode();
    // A mode without a weapon leaves the offer's weapon type as it was.
    if (WeaponType weapon; GameModesInfo::TryConvertModeToWeapon(mode, weapon))
        baseData.uiWeaponSkinPropose.SetupAvailableWeaponType(weapon);
    baseData.uiShooterSkinPropose.Initialize();
    baseData.uiWeaponSkinPropose.Initialize();
}

void MainMenuBehaviour::Disable() {
    StopListening();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    baseData.uiShooterSkinPropose.Deinitialize();
    baseData.uiWeaponSkinPropose.Deinitialize();
    uiLiveOpsProposeMonitor.Deinitialize();
    baseData.spinRouletteUiPropose.Deinitialize();
    baseData.uiMansionPropose.Deinitialize();
    // Deinitialize comes here too, perhaps after an earlier Disable; the exchange lets the offers
    // be deinitialized once for an Enable.
    if (std::exchange(isEnabled, false)) {
        for (const auto& proposal : baseData.uiProposals) {
            if (proposal) proposal->Deinitialize();
        }
    }
    for (const auto& object : objects) {
        if (object) object->SetActive(false);
    }
}

// Offers that open by themselves

void MainMenuBehaviour::ProposeAtStart() {
    if (IsAnyForceProposeActive()) return;
    const bool hasTutorial = baseData.spinRouletteUiPropose.CanProposeTutorial();
    const bool hasMansion = Proposals().MansionProposeController().CanForcePropose();
    const auto picked =
        std::ranges::find_if(baseData.uiProposals, [](const auto& proposal) { return proposal->CanForcePropose(); });
    // The roulette tutorial goes before the mansion, and both go before the list. In the list the
    // first offer that can open wins: if the second and the fourth could, the fourth is passed
    // over.
    if (hasTutorial) {
        Force([this] { baseData.spinRouletteUiPropose.ProposeTutorial(); });
    } else if (hasMansion) {
        Force([this] { baseData.uiMansionPropose.ForceProposeWithMenuShow(); });
    } else if (picked != baseData.uiProposals.end()) {
        ForcePropose(**picked);
    }
}

void MainMenuBehaviour::ForcePropose(IUiProposal& proposal) {
    // Holds the offer by reference, possibly over many tries, so the offer must live until it is
    // opened or the tries are cancelled.
    Force([&proposal] { proposal.ForceProposeWithMenuShow(); });
}

void MainMenuBehaviour::ForceProposeEvent(UiLiveOpsPropose& proposal) {
    Force([&proposal] { proposal.ForceProposeEventWithMenuShow(); });
}

void MainMenuBehaviour::Force(std::function<void()> propose) {
    if (IsAnyForceProposeActive() || UiLiveOpsProposeMonitor::WasPlayerLedSinceLevel()) return;
    // Both marks are set before the wait. If two events ask in the same frame, the first gets
    // through and the second is turned away above, even though nothing is on screen yet.
    UiLiveOpsProposeMonitor::MarkPlayerLed();
    SetAnyForceProposeActive(true);
    ForceWhenSeen(std::move(propose));
}

// An advertisement or another screen may lie over the menu.
void MainMenuBehaviour::ForceWhenSeen(std::function<void()> propose) {
    const bool isSeen =
        !GameManager::Instance()->IsGamePaused() && UiScreenManager::Instance()->IsOnlyScreen(ScreenType::MainMenu);
    // Opens in the same call if the menu is already in view. Otherwise it tries again until the
    // menu is seen or the calls for this target are unscheduled.
    if (isSeen) return propose();
    const auto tryAgain = [this, propose = std::move(propose)] { ForceWhenSeen(propose); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, tryAgain}, 0);
}

// Buttons

void MainMenuBehaviour::InitializeButtons() {
    for (const auto& button : baseData.settingsButtons)
        buttons.To(button->OnClick, this, &MainMenuBehaviour::SettingsButton_OnClick);
    for (const auto& button : baseData.shopMenuButtons)
        buttons.To(button->OnClick, this, &MainMenuBehaviour::ShopMenuButton_OnClick);
    buttons.To(baseData.playButton->OnClick, this, &MainMenuBehaviour::PlayButton_OnClick);
    baseData.spinRouletteUiPropose.InitializeButtons();
    baseData.uiMansionPropose.InitializeButtons();
    for (const auto& proposal : baseData.uiProposals) proposal->InitializeButtons();
    for (const SkinButton& skins : SkinButtons()) buttons.To(skins.button->OnClick, Opening(skins));
}

void MainMenuBehaviour::DeinitializeButtons() {
    IMainMenuBehaviour::DeinitializeButtons();
    baseData.spinRouletteUiPropose.DeinitializeButtons();
    baseData.uiMansionPropose.DeinitializeButtons();
    for (const auto& proposal : baseData.uiProposals) proposal->DeinitializeButtons();
}

Engine::Action<> MainMenuBehaviour::Opening(const SkinButton& skins) {
    // The screen is copied, as the SkinButton comes from a list that InitializeButtons builds and
    // drops again.
    return {this, [this, screen = skins.screen] { mainMenuScreen.ShowSkinScreen(screen); }};
}

void MainMenuBehaviour::SettingsButton_OnClick() {
    DeinitializeButtons();
    InitializeButtons();
    const auto show = [] { UiScreenManager::Instance()->ShowScreen(ScreenType::Settings); };
    // Being put off, it can still be cancelled by LoadLevel when play is pressed in the same
    // frame.
    Scheduler::Instance().CallMethodWithDelay(this, {this, show}, 0);
}

void MainMenuBehaviour::ShopMenuButton_OnClick() { UiScreenManager::Instance()->ShowScreen(ScreenType::ShopMenu); }

void MainMenuBehaviour::PlayButton_OnClick() { LoadLevel(Player().LastPlayedMode()); }

void MainMenuBehaviour::LoadLevel(GameMode mode) {
    const LevelContext* context = Context();
    // The direct way needs a level of the same mode behind the menu. With none, or one of another
    // mode, the scene for the mode is loaded and the rest is skipped: the buttons stay connected
    // and no transition plays.
    if (!context || context->Mode() != mode) {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(mode, GameMode::MenuScene);
        return;
    }
    DeinitializeButtons();
    // Another finger may have pressed something in the same frame; nothing may open above the level.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    // Raised here and not lowered again in this method, so that Force refuses offers asked for
    // during the transition.
    SetAnyForceProposeActive(true);
    // Captures just the mode and not this, so it does not depend on the layout once the menu is
    // hidden. The index is read before the old level is unloaded.
    FromLevelToLevel::PlayTransition([mode] {
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::MainMenu);
        const int index = GameModeExtension::GetCurrentLevelIndex(mode);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(mode, index);
        LevelsManager::Instance()->PlayLevel();
    });
    VibrationManager::Play(IngameVibrationType::ModeEnterFromMainMenu);
}

}  // namespace Trazzle::Ui
