#include "liveops/mansion/ProposalAnimationHandler.h"

#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<ProposalAnimationHandler> component("ProposalAnimationHandler");

namespace {

constexpr const char* ShowProposals = "Show";
constexpr const char* HideProposals = "Hide";

}  // namespace

void ProposalAnimationHandler::Initialize(const std::vector<Engine::Ref<MansionRoom>>& allRooms,
                                          Ui::UiMansionSwipe& pager, UiMansionHammerPropose& hammer,
                                          UiMansionRewardPropose& income) {
    rooms = allRooms;
    swipe = &pager;
    uiHammerPropose = &hammer;
    uiMansionRewardPropose = &income;
    for (const auto& room : rooms) {
        listening.To(room->OnOpened, this, &ProposalAnimationHandler::Room_OnOpened);
        listening.To(room->OnCompleted, this, &ProposalAnimationHandler::EnableProposals);
    }
    listening.To(pager.OnSwipeBegin, this, &ProposalAnimationHandler::DisableProposals);
    listening.To(pager.OnSwipeEnd, this, &ProposalAnimationHandler::Swipe_OnSwipeEnd);
    hammer.SetEnabled(false);
    income.SetEnabled(false);
    RefreshMusic();
}

void ProposalAnimationHandler::Deinitialize() {
    listening.End();
    SoundManager::Instance()->StopSound(musicGuid);
}

void ProposalAnimationHandler::ChoosePanel() {
    const MansionRoom& room = CurrentRoom();
    const bool isCompleted = room.IsCompleted();
    uiMansionRewardPropose->SetEnabled(room.IsOpen() && isCompleted);
    uiHammerPropose->SetEnabled(room.IsOpen() && !isCompleted);
    uiMansionRewardPropose->SetupRoom(swipe->CurrentScreen());
}

void ProposalAnimationHandler::EnableProposals() {
    ChoosePanel();
    mainAnimator->SetTrigger(ShowProposals);
}

void ProposalAnimationHandler::DisableProposals() { mainAnimator->SetTrigger(HideProposals); }

void ProposalAnimationHandler::RefreshMusic() {
    const MansionRoom& room = CurrentRoom();
    const std::string key = room.IsOpen() ? room.MusicKey() : AudioKeys::Music::MUSIC_MENU;
    if (key == prevSfxKey) return;
    musicGuid = SoundManager::Instance()->PlaySound(key, 1, true);
    prevSfxKey = key;
}

void ProposalAnimationHandler::Swipe_OnSwipeEnd() {
    RefreshMusic();
    MansionRoom& room = CurrentRoom();
    if (room.ShouldHardScroll()) {
        room.PlayOpenRoomAnimation();
        room.SetShouldHardScroll(false);
    }
    EnableProposals();
}

void ProposalAnimationHandler::Room_OnOpened() {
    RefreshMusic();
    EnableProposals();
}

}  // namespace Trazzle
