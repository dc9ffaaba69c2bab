/*
 * Runs the main menu by handing its body to one of three layouts, chosen by asking each whether it
 * is available. OnInitialize makes the layouts, the league claims and the subscriptions, and has
 * to come before everything else. Show starts with all layouts disabled and schedules the league
 * rewards; their callback, RefreshModeVisual, then enables the current layout. Deinitialize ends
 * the subscriptions and scheduled calls before it takes the layouts down.
 */
#include "screens/menu/UiMainMenuScreen.h"

#include "core/init/Scheduler.h"
#include "engine/text/Localization.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/looks/IngameCamera.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"
#include "screens/menu/LeagueClaims.h"

namespace Trazzle::Ui {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

static const Engine::ComponentClass<UiMainMenuScreen> component("UiMainMenuScreen");

UiMainMenuScreen::UiMainMenuScreen() = default;
UiMainMenuScreen::~UiMainMenuScreen() = default;

void UiMainMenuScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(uiHudTopSelector, currentLevelText, uiModeProgress, fadeImage, withScrollLiveOpsData,
           withoutScrollLiveOpsData, combinedCollectionData);
}

// Layouts

MainMenuScreenState UiMainMenuScreen::CurrentMainMenuScreenState() const {
    // The first available layout wins, so the order of the map decides when several are available.
    for (const auto& [state, behaviour] : behaviours) {
        if (behaviour->IsMechanicAvailable()) return state;
    }
    CustomDebug::Log("No find Available MainMenuBehaviour");
    // A fallback even though this layout has just said it is not available, so callers always get
    // a state.
    return MainMenuScreenState::WithScrollLiveOps;
}

IMainMenuBehaviour* UiMainMenuScreen::CurrentBehaviour() const {
    const MainMenuScreenState state = CurrentMainMenuScreenState();
    // The map is empty before OnInitialize; callers therefore have to reckon with null.
    if (const auto* behaviour = behaviours.Find(state)) return behaviour->get();
    CustomDebug::LogFormat("No find MainMenuBehaviour for state {0}", state);
    return nullptr;
}

void UiMainMenuScreen::DisableBehaviours() {
    for (const auto& [state, behaviour] : behaviours) behaviour->Disable();
}

void UiMainMenuScreen::RefreshModeVisual() {
    RefreshLevelText();
    IMainMenuBehaviour* current = CurrentBehaviour();
    // All are disabled, the current one too: the one in use until now may be another, and the
    // current one has to be applied from the start.
    DisableBehaviours();
    if (current) current->Enable();
    MoveCamera();
}

void UiMainMenuScreen::MoveCamera() {
    const IMainMenuBehaviour* current = CurrentBehaviour();
    // Without a layout the camera stays where it is.
    if (!current) return;
    const auto& [offset, animation] = current->CameraOffsetSettings();
    IngameCamera::Instance()->MoveLocalOffSetY(offset, animation.duration, animation.curve);
}

// Coming and going

void UiMainMenuScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    fadeImage->Owner().SetActive(false);
    behaviours.Set(MainMenuScreenState::WithScrollLiveOps,
                   std::make_shared<MainMenuWithScrollLiveOpsBehaviour>(withScrollLiveOpsData, *this));
    behaviours.Set(MainMenuScreenState::WithoutScrollLiveOps,
                   std::make_shared<MainMenuWithoutScrollLiveOpsBehaviour>(withoutScrollLiveOpsData, *this));
    behaviours.Set(MainMenuScreenState::CombinedCollection,
                   std::make_shared<MainMenuCombinedCollectionBehaviour>(combinedCollectionData, *this));

    uiHudTopSelector.ShowActualUiHudTop();
    uiHudTopSelector.ActualUiHudTop().ShowBalances({CurrencyType::MansionHammers, CurrencyType::RollBones});

    // Has to be set before FollowCurrency and RefreshLevelText, which use it unchecked.
    playerStatistics = &GameServices::Instance()->PlayerStatisticService();
    FollowCurrency(true);
    listening.To(playerStatistics->PlayerData().OnShooterSkinSetted, this, &UiMainMenuScreen::RefreshModeVisual);
    listening.To(playerStatistics->PlayerData().OnPetSkinSetted, this, &UiMainMenuScreen::RefreshModeVisual);
    leagueClaims = std::make_unique<LeagueClaims>(*this);
    leagueClaims->Follow();
    listening.To(UiProposal::OnShouldDeinitializeButtons, this, &UiMainMenuScreen::DeinitializeButtons);
    RefreshLevelText();
    uiModeProgress->Refresh(playerStatistics->PlayerData().LastPlayedMode());
    listening.To(Engine::Localization::OnLanguageChanged, this, &UiMainMenuScreen::RefreshLevelText);
}

// Affects only this one subscription. While it is off, RefreshActualUiHudTop can still be called
// directly.
void UiMainMenuScreen::FollowCurrency(bool isFollowing) {
    Engine::Event<>& changed = playerStatistics->CurrencyData().OnAnyCurrencyCountChanged;
    if (isFollowing) {
        listening.To(changed, this, &UiMainMenuScreen::HandleCurrencyChange);
    } else {
        listening.NoMoreTo(changed);
    }
}

void UiMainMenuScreen::Deinitialize() {
    // Comes first, so that no event reaches parts that are being taken down below.
    listening.End();
    if (leagueClaims) leagueClaims->End();
    // The exchange empties the member before the object is handed over, so nothing in this screen
    // can reach it any more.
    Engine::Retire(std::exchange(leagueClaims, nullptr));
    uiHudTopSelector.ActualUiHudTop().DeinitializeCurrencyRefresh();
    uiModeProgress->Deinitialize();
    // The call that Show has scheduled may still be waiting, and it would use the league claims,
    // which are gone by now.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    for (const auto& [state, behaviour] : behaviours) behaviour->Deinitialize();
    AnimatorScreen::Deinitialize();
}

void UiMainMenuScreen::Show() {
    AnimatorScreen::Show();
    Qe::AD::ShowHutui();
    Qe::AD::OpenBanner();
    RefreshLevelText();
    DisableBehaviours();
    MoveCamera();
    const auto propose = [this] { ProposeLeagueReward({this, &UiMainMenuScreen::RefreshModeVisual}); };
    // Scheduled with this screen as the target, which is what lets Deinitialize cancel it.
    Scheduler::Instance().CallMethodWithDelay(this, {this, propose}, 0);
}

// Valid only between OnInitialize and Deinitialize, since the claims exist only then.
void UiMainMenuScreen::ProposeLeagueReward(Engine::Action<> callback) { leagueClaims->Propose(callback); }

// Buttons

void UiMainMenuScreen::InitializeButtons() {
    if (IMainMenuBehaviour* current = CurrentBehaviour()) current->InitializeButtons();
}

void UiMainMenuScreen::DeinitializeButtons() {
    if (IMainMenuBehaviour* current = CurrentBehaviour()) current->DeinitializeButtons();
}

void UiMainMenuScreen::ShowSkinScreen(Trazzle::ScreenType skinScreenType) {
    // Done before hiding starts, while the layout can still be asked to let go of its buttons.
    DeinitializeButtons();
    // The callback captures only the type, so it does not depend on this screen when it runs.
    Hide([skinScreenType](AnimatorView&) {
        UiScreenManager* screens = UiScreenManager::Instance();
        // If the wanted screen cannot be shown, the menu comes back, so the player is not left
        // without a screen.
        if (!screens->ShowScreen(skinScreenType)) screens->ShowScreen(Trazzle::ScreenType::MainMenu);
    });
}

// The text of a new language comes with its place for the number; one that is filled already stays.
void UiMainMenuScreen::RefreshLevelText() {
    const GameMode mode = playerStatistics->PlayerData().LastPlayedMode();
    currentLevelText->SetText(Engine::Format(currentLevelText->Text(), GameModeExtension::UiHeaderText(mode)));
}

}  // namespace Trazzle::Ui
