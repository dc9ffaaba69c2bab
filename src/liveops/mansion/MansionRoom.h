#pragma once

#include "engine/render/Material.h"
#include "engine/ui/CanvasGroup.h"
#include "game/player/RealtimeTimer.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/mansion/UiMansionRoomObject.h"
#include "liveops/mansion/UiMansionRoomShooter.h"

namespace Trazzle {

// The triggers of a room.
class RoomAnimationHandler {
public:
    explicit RoomAnimationHandler(Engine::Animator* mainAnimator) : mainAnimator(mainAnimator) {}

    void PlayOpenRoomAnimation() const { mainAnimator->SetTrigger("Open"); }
    void SetOpenedState() const { mainAnimator->SetTrigger("Opened"); }
    void SetCompletedState() const { mainAnimator->SetTrigger("Completed"); }
    void PlayCompleteRoomAnimation() const { mainAnimator->SetTrigger("Complete"); }

private:
    Engine::Ref<Engine::Animator> mainAnimator;
};

// One room of the mansion. The player builds its objects; with the last one somebody moves in, and the room begins to
// earn.
class MansionRoom final : public Engine::Component, public IButtonsHolder, public IDeinitializable {
public:
    // The screen is to give this, and to call back when the player has seen it.
    Engine::Event<const RewardRef&, const Engine::Action<>&> OnShouldReceiveReward;
    Engine::Event<> OnCompleted;
    Engine::Event<> OnOpened;

    void Initialize(int roomIndex, int canvasOrder, Ui::UiMansionSwipe& swipe);
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void RefreshVisual();

    bool IsOpen() const;
    bool WasRoomCompleted() const;
    float RoomProgress() const;
    bool IsCompleted() const { return RoomProgress() >= 1 || WasRoomCompleted(); }
    std::string MusicKey() const;
    // It was opened out of sight: the gate goes up when the player comes here.
    bool ShouldHardScroll() const { return shouldHardScroll; }
    void SetShouldHardScroll(bool value) { shouldHardScroll = value; }

    void FillRoomProgress(float from, float to, bool isImmediately);
    void DisableUpgradableRoot() { upgradableRoot->SetAlpha(0); }
    void EnableUpgradableRoot() { upgradableRoot->SetAlpha(1); }
    void OpenRoom();
    // Once.
    void PlayOpenRoomAnimation();
    void MarkTutorialMenuEnter();
    void ClaimPassiveReward();
    // Where the object stands for which this very reward is given.
    bool TryFindReward(const RewardData& reward, Engine::Vector3& position) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Object_OnTriedUpgrade(UiMansionRoomObject& object);
    void Object_OnCompleted(UiMansionRoomObject& object);
    void Upgrade(UiMansionRoomObject& object);
    void Complete();

    Engine::Ref<Engine::RectTransform> bodyRectTransform;
    Engine::Ref<Engine::Node> bottomGateFxRoot;
    Engine::Ref<Engine::CanvasGroup> upgradableRoot;
    std::vector<Engine::Ref<UiMansionRoomObject>> objectsData;
    std::vector<Engine::Ref<UiMansionRoomShooter>> shootersData;
    Engine::Ref<Engine::UiImage> progressFillImage;
    Engine::Ref<Engine::Material> alphaGradient;
    Engine::Ref<Engine::UiImage> glassImage;
    Engine::Ref<Engine::Animator> mainAnimator;

    RoomAnimationHandler roomAnimationHandler{nullptr};
    int index = 0;
    Engine::Ref<RealtimeTimer> refreshTimer;
    bool wasOpened = false;
    bool shouldHardScroll = false;
};

}  // namespace Trazzle
