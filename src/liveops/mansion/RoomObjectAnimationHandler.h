#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// The hammer with which the player pays for an upgrade of one object, and how many are still needed.
class HammerControl final : public Engine::Component {
public:
    Engine::Ref<Engine::Animator> hammerAnimator;
    Engine::Ref<Engine::Button> hammerButton;
    Engine::Ref<Engine::UiImage> fillImage;
    Engine::Ref<Engine::UiText> progressText;
    Engine::Ref<Engine::Node> tutorialRoot;

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(hammerAnimator, hammerButton, fillImage, progressText, tutorialRoot);
    }
};

// Moves one object of a room: its hammer, and its finished look.
class RoomObjectAnimationHandler final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    struct AnimationInfo {
        Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
        std::string animationName;
        float delay = 0;  // seconds

        Engine::Node& CompletedRoot() const { return skeletonGraphic->Owner(); }
        void Fields(Engine::FieldVisitor& visit) { FIELDS(skeletonGraphic, animationName, delay); }
    };

    void Initialize() override {}
    // What was to appear later never does.
    void Deinitialize() override;

    Trazzle::HammerControl& HammerControl() const { return *hammerControl; }

    void PlayUpgradeAnimation() const;
    void PlayNonUpgradeAnimation() const;
    void ShowHammer() const;
    void HideHammer() const;
    void SetHammerHidden() const;
    void SetDisabledState() const;

    // The first time, and whenever it is seen again.
    void PlayShowObjectsAnimation();
    void SetObjectsShownState() const;
    void ApplyRoomCompleteState() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void MoveHammer(const char* trigger, bool isUsable) const;
    void HideAnimations() const;
    void ShowAnimation(const AnimationInfo& info) const;

    Engine::Ref<Trazzle::HammerControl> hammerControl;
    Engine::Ref<Engine::Animator> objectsAnimator;
    std::vector<AnimationInfo> showAnimationInfo;
    std::vector<AnimationInfo> idleAnimationInfo;
    std::vector<Engine::Ref<Engine::Node>> disableOnComplteteObjects;  // once the whole room is finished
};

}  // namespace Trazzle
