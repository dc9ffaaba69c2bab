#pragma once

#include "engine/base/Guid.h"
#include "liveops/mansion/MansionRoom.h"
#include "liveops/mansion/MansionVideoOffer.h"
#include "liveops/mansion/UiMansionRewardPropose.h"

namespace Trazzle {

// Below the rooms stands what the player can do in the one he looks at: get hammers for it, or take what it has earned.
// Each room has its own music.
class ProposalAnimationHandler final : public Engine::Component, public IDeinitializable {
public:
    void Initialize(const std::vector<Engine::Ref<MansionRoom>>& allRooms, Ui::UiMansionSwipe& pager,
                    UiMansionHammerPropose& hammer, UiMansionRewardPropose& income);
    void Deinitialize() override;

    void EnableProposals();
    void DisableProposals();
    // Only the one that fits the room.
    void ChoosePanel();
    void RefreshMusic();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(mainAnimator); }

private:
    void Swipe_OnSwipeEnd();
    void Room_OnOpened();
    MansionRoom& CurrentRoom() const { return *rooms[static_cast<size_t>(swipe->CurrentScreen())]; }

    Engine::Ref<Engine::Animator> mainAnimator;
    std::vector<Engine::Ref<MansionRoom>> rooms;
    Engine::Ref<Ui::UiMansionSwipe> swipe;
    Engine::Ref<UiMansionHammerPropose> uiHammerPropose;
    Engine::Ref<UiMansionRewardPropose> uiMansionRewardPropose;
    Engine::Guid musicGuid;
    std::string prevSfxKey;
};

}  // namespace Trazzle
