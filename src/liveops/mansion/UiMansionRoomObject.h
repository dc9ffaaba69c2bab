#pragma once

#include "game/player/PlayerRoomData.h"
#include "liveops/mansion/MansionFurniture.h"
#include "liveops/mansion/RoomObjectAnimationHandler.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "presentation/ui/UiSwipePager.h"

namespace Trazzle {

// Something in a room that the player builds with his hammers, one upgrade each.
class UiMansionRoomObject final : public Engine::Component, public IButtonsHolder, public IDeinitializable {
public:
    Engine::Event<UiMansionRoomObject&> OnCompleted;
    // The hammer was pressed; nothing has been paid yet.
    Engine::Event<UiMansionRoomObject&> OnTriedUpgrade;

    void Initialize(int room, Ui::UiMansionSwipe& pager, int order);
    void Deinitialize() override;
    void InitializeButtons() override;
    void Refresh();

    MansionRoomObjectType ObjectType() const { return objectType; }
    int CurrentUpdates() const;
    int NeededUpdates() const;
    // From 0 to 1.
    float CompletedProgress() const;
    bool WasRoomCompleted() const;
    bool IsCompleted() const { return CompletedProgress() >= 1 || WasRoomCompleted(); }
    Engine::Node& ButtonTransform() const { return animationHandler->HammerControl().hammerButton->Owner(); }

    // It has been paid for.
    void UpgradeObject();
    void PlayShakeAnimation() const { animationHandler->PlayNonUpgradeAnimation(); }
    void PlayShowAnimation() const { animationHandler->ShowHammer(); }
    void SetDisabledState() const { animationHandler->SetDisabledState(); }
    // The whole room is finished.
    void ApplyCompletedState() const;
    void StartTutorialFinger() const { SetFingerShown(true); }
    void FinishTutorialFinger() const { SetFingerShown(false); }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(objectType, animationHandler, furniture); }

private:
    void HammerButton_OnClick();
    void Swipe_OnSwipeBegin();
    void Swipe_OnSwipeEnd();
    void SetFingerShown(bool isShown) const;

    MansionRoomObjectType objectType = MansionRoomObjectType::None;
    Engine::Ref<RoomObjectAnimationHandler> animationHandler;
    Engine::Ref<MansionFurniture> furniture;
    int roomIndex = 0;
    int canvasOrder = 0;
    bool wasCompleted = false;  // and seen by the player
    Engine::Ref<Ui::UiMansionSwipe> swipe;
};

}  // namespace Trazzle
