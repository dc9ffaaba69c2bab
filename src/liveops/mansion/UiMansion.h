#pragma once

#include "liveops/mansion/ProposalAnimationHandler.h"
#include "meta/rewards/RewardReceiveScreen.h"

namespace Trazzle {

// The house of the player, one room above the other. The first one is open; each finished room opens the next.
class UiMansion final : public RewardReceiveScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Mansion; }

    using RewardReceiveScreen::Show;
    void Show() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

    // Whoever shows the screen says how the player came. From the menu: to the first room that needs him.
    void MarkMenuEnter();
    // With a finger on what he can build first.
    void MarkTutorialMenuEnter() { mansionRooms.front()->MarkTutorialMenuEnter(); }
    // From a level: to the room, where he has enough of the currency for something.
    void MarkHardEnter(int indexToScroll, CurrencyType currencyType);

    const Ui::UiMansionSwipe& Pager() const { return *screenSwipe; }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& reward) const override;

private:
    void ShowInfoOnce();
    void InitializeProposes();
    void InitializeRooms();
    void OpenNextRoom();

    void ScrollToRoom(int index);
    bool TryFindRoomIndexToScroll(int& room, bool isStart) const;
    void ScrollOn();
    MansionRoom* FindClosedRoom() const;

    void Propose_OnShouldReceiveReward(const RewardRef& reward) { OnShouldApplyReward(reward); }
    void Income_OnClaimStart(int room);
    void Income_OnClaimEnd(int room);
    void Room_OnShouldReceiveReward(const RewardRef& reward, const Engine::Action<>& callback) {
        OnShouldApplyReward(reward, callback);
    }
    void Room_OnOpened() { proposalAnimationHandler->ChoosePanel(); }
    void Room_OnCompleted();
    void UpButton_OnClick() { ScrollToRoom(screenSwipe->CurrentScreen() + 1); }
    void DownButton_OnClick() { ScrollToRoom(screenSwipe->CurrentScreen() - 1); }
    void RefreshArrows();
    void BackButton_OnClick();
    static void ReturnToMenu();

    // The rooms stand on each other in a window of any height.
    void Expand();
    Engine::Routine ExpandRoutine(float canvasScaleFactor);

    Engine::Ref<Engine::Button> backButton;
    Engine::Ref<Engine::Button> upButton;
    Engine::Ref<Engine::Button> downButton;
    Engine::Ref<UiMansionHammerPropose> uiHammerPropose;
    Engine::Ref<UiMansionRewardPropose> uiMansionRewardPropose;
    std::vector<Engine::Ref<MansionRoom>> mansionRooms;  // the lowest first
    Engine::Ref<Ui::UiMansionSwipe> screenSwipe;
    Engine::Ref<ProposalAnimationHandler> proposalAnimationHandler;
    float shownDeltaWidth = 0;  // of the neighbours, in a window of the usual height
    Engine::RoutineHandle expandRoutine;
};

}  // namespace Trazzle
