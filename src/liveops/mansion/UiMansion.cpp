#include "liveops/mansion/UiMansion.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "engine/device/Screen.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/MusicService.h"
#include "liveops/mansion/MansionRewardController.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"
#include "services/advertising/IAdvertisingManager.h"
#include "uikit/core/UiManager.h"

namespace Trazzle {

using Engine::Vector3;
using Modules::General::IAdvertisingManager;
using Ui::UiScreenManager;

static const Engine::ComponentClass<UiMansion> component("UiMansion");

namespace {

constexpr const char* infoKey = "haveShowMansionScreenInfo";
constexpr float elementsHeight = 2208;

}  // namespace

void UiMansion::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(backButton, upButton, downButton, uiHammerPropose, uiMansionRewardPropose, mansionRooms, screenSwipe,
           proposalAnimationHandler, shownDeltaWidth);
}

// Coming

void UiMansion::Show() {
    RewardReceiveScreen::Show();
    ShowInfoOnce();
    uiHudTop->ShowBalances({CurrencyType::RollBones});
    InitializeProposes();
    InitializeRooms();
    proposalAnimationHandler->Initialize(mansionRooms, *screenSwipe, *uiHammerPropose, *uiMansionRewardPropose);
    OpenNextRoom();
    screenSwipe->Initialize();
    listening.To(screenSwipe->OnScreenChanged, this, [this](int) { RefreshArrows(); });
    listening.To(screenSwipe->OnSwipeEnd, this, &UiMansion::RefreshArrows);
    Expand();
    listening.To(MainCanvas()->Box().OnDimensionsChanged(), this, &UiMansion::Expand);
}

void UiMansion::ShowInfoOnce() {
    if (Qe::GameData::GetBool(infoKey)) return;
    if (const auto* manager = Modules::UiKit::UiManager::Instance())
        manager->PopupManager().Show<Modules::UiKit::UiPopup>(Modules::UiKit::UiPopupType::MansionInfo, nullptr,
                                                              nullptr);
    Qe::GameData::SetBool(infoKey, true);
}

void UiMansion::InitializeProposes() {
    uiHammerPropose->Initialize();
    uiMansionRewardPropose->Initialize();
    listening.To(uiHammerPropose->OnShouldReceiveReward, this, &UiMansion::Propose_OnShouldReceiveReward);
    listening.To(uiMansionRewardPropose->OnShouldReceiveReward, this, &UiMansion::Propose_OnShouldReceiveReward);
    listening.To(uiMansionRewardPropose->OnClaimStart, this, &UiMansion::Income_OnClaimStart);
    listening.To(uiMansionRewardPropose->OnClaimEnd, this, &UiMansion::Income_OnClaimEnd);
}

void UiMansion::InitializeRooms() {
    for (size_t i = 0; i < mansionRooms.size(); ++i) {
        MansionRoom& room = *mansionRooms[i];
        room.Initialize(static_cast<int>(i), MainCanvas()->SortingOrder(), *screenSwipe);
        listening.To(room.OnOpened, this, &UiMansion::Room_OnOpened);
        listening.To(room.OnShouldReceiveReward, this, &UiMansion::Room_OnShouldReceiveReward);
        listening.To(room.OnCompleted, this, &UiMansion::Room_OnCompleted);
    }
}

MansionRoom* UiMansion::FindClosedRoom() const {
    const auto found = std::ranges::find_if(mansionRooms, [](const auto& room) { return !room->IsOpen(); });
    return found == mansionRooms.end() ? nullptr : found->Get();
}

// The first one, or the one above a finished one.
void UiMansion::OpenNextRoom() {
    for (size_t i = 0; i < mansionRooms.size(); ++i) {
        MansionRoom& room = *mansionRooms[i];
        if (room.IsOpen()) continue;
        if (i > 0 && !mansionRooms[i - 1]->IsCompleted()) return;
        room.OpenRoom();
        room.PlayOpenRoomAnimation();
        if (i > 0) return;
    }
}

void UiMansion::Expand() {
    Engine::Routines::Stop(expandRoutine);
    expandRoutine = Engine::Routines::Start(ExpandRoutine(MainCanvas()->Root().ScaleFactor()), this);
}

Engine::Routine UiMansion::ExpandRoutine(float canvasScaleFactor) {
    co_await Engine::EndOfFrame();
    const float height = static_cast<float>(Engine::Screen::Height()) / canvasScaleFactor;
    screenSwipe->SetSpacing(-(2 * shownDeltaWidth + (height - elementsHeight) * 0.5f));
    screenSwipe->GoToScreen(screenSwipe->CurrentScreen());
}

void UiMansion::Deinitialize() {
    listening.End();
    screenSwipe->Deinitialize();
    uiHudTop->DeinitializeCurrencyRefresh();
    uiHammerPropose->Deinitialize();
    uiMansionRewardPropose->Deinitialize();
    for (const auto& room : mansionRooms) room->Deinitialize();
    proposalAnimationHandler->Deinitialize();
    Engine::Routines::Stop(std::exchange(expandRoutine, {}));
    RewardReceiveScreen::Deinitialize();
}

// Buttons

void UiMansion::InitializeButtons() {
    for (const auto& room : mansionRooms) room->InitializeButtons();
    uiHammerPropose->InitializeButtons();
    uiMansionRewardPropose->InitializeButtons();
    buttons.To(backButton->OnClick, this, &UiMansion::BackButton_OnClick);
    buttons.To(upButton->OnClick, this, &UiMansion::UpButton_OnClick);
    buttons.To(downButton->OnClick, this, &UiMansion::DownButton_OnClick);
    RefreshArrows();
}

void UiMansion::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    for (const auto& room : mansionRooms) room->DeinitializeButtons();
    uiHammerPropose->DeinitializeButtons();
    uiMansionRewardPropose->DeinitializeButtons();
}

void UiMansion::RefreshArrows() {
    upButton->SetInteractable(screenSwipe->IsWithinScreenCount(screenSwipe->CurrentScreen() + 1));
    downButton->SetInteractable(screenSwipe->IsWithinScreenCount(screenSwipe->CurrentScreen() - 1));
}

void UiMansion::BackButton_OnClick() {
    DeinitializeButtons();
    if (const auto advertising = Modules::General::Services::AdvertisingManager())
        advertising->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial, "");
    FromLevelToLevel::PlayTransition(&UiMansion::ReturnToMenu);
}

void UiMansion::ReturnToMenu() {
    UiScreenManager::Instance()->HideScreenImmediately(Trazzle::ScreenType::Mansion);
    LevelsManager::Instance()->OpenMenu();
    GameServices::Instance()->MusicService().InstantRefreshMusic();
}

// From room to room

void UiMansion::MarkMenuEnter() {
    int room = 0;
    if (TryFindRoomIndexToScroll(room, true)) ScrollToRoom(room);
}

void UiMansion::MarkHardEnter(int indexToScroll, CurrencyType currencyType) {
    ScrollToRoom(indexToScroll);
    if (currencyType != CurrencyType::None) uiHudTop->PlayCurrencyAnimation(currencyType, "Bounce");
}

void UiMansion::ScrollToRoom(int index) {
    screenSwipe->TriggerDragBegin();
    screenSwipe->GoToScreen(index);
    RefreshArrows();
}

// The first room where there is something to do. While an income waits here the player stays.
bool UiMansion::TryFindRoomIndexToScroll(int& room, bool isStart) const {
    const MansionRewardController& incomes = Proposals().MansionRewardController();
    const int last = static_cast<int>(mansionRooms.size()) - 1;
    for (room = 0; room < last; ++room) {
        const MansionRoom& each = *mansionRooms[static_cast<size_t>(room)];
        if (!each.IsOpen() || !each.IsCompleted() || !incomes.IsTimerActive(room)) break;
    }
    const int current = screenSwipe->CurrentScreen();
    return isStart || (incomes.IsTimerActive(current) && room != current);
}

void UiMansion::ScrollOn() {
    int room = 0;
    if (TryFindRoomIndexToScroll(room, false)) ScrollToRoom(room);
}

void UiMansion::Room_OnCompleted() {
    if (MansionRoom* next = FindClosedRoom()) {
        next->OpenRoom();
        next->SetShouldHardScroll(true);
    }
    ScrollOn();
}

void UiMansion::Income_OnClaimStart(int room) {
    if (room >= 0 && room < static_cast<int>(mansionRooms.size()))
        mansionRooms[static_cast<size_t>(room)]->ClaimPassiveReward();
}

void UiMansion::Income_OnClaimEnd(int room) {
    if (room >= 0 && room < static_cast<int>(mansionRooms.size())) ScrollOn();
}

// An object before the income, which claims every reward for itself.
Vector3 UiMansion::GetCurrencyStartPosition(const RewardData& reward) const {
    Vector3 position;
    if (uiHammerPropose->TryFindReward(reward, position)) return position;
    for (const auto& room : mansionRooms) {
        if (room->TryFindReward(reward, position)) return position;
    }
    uiMansionRewardPropose->TryFindReward(reward, position);
    return position;
}

}  // namespace Trazzle
