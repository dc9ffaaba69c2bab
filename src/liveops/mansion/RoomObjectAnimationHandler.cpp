#include "liveops/mansion/RoomObjectAnimationHandler.h"

#include "core/init/Scheduler.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<HammerControl> hammerControlClass("HammerControl");
static const Engine::ComponentClass<RoomObjectAnimationHandler> component("RoomObjectAnimationHandler");

namespace {

namespace Hammer {
constexpr const char* AcceptBoune = "AcceptBounce";
constexpr const char* ErrorBounce = "ErrorBounce";
constexpr const char* Hide = "Hide";
constexpr const char* Hidden = "Hidden";
constexpr const char* Show = "Show";
constexpr const char* Disabled = "Disabled";
}  // namespace Hammer

namespace Objects {
constexpr const char* Show = "Show";
constexpr const char* Shown = "Shown";
}  // namespace Objects

void SetShown(Engine::SkeletonGraphic& graphic, bool isShown) {
    graphic.Owner().SetActive(isShown);
    graphic.SetEnabled(isShown);
}

}  // namespace

void RoomObjectAnimationHandler::Fields(Engine::FieldVisitor& visit) {
    FIELDS(hammerControl, objectsAnimator, showAnimationInfo, idleAnimationInfo, disableOnComplteteObjects);
}

void RoomObjectAnimationHandler::Deinitialize() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

// The hammer

void RoomObjectAnimationHandler::PlayUpgradeAnimation() const {
    hammerControl->hammerAnimator->SetTrigger(Hammer::AcceptBoune);
}
void RoomObjectAnimationHandler::PlayNonUpgradeAnimation() const {
    hammerControl->hammerAnimator->SetTrigger(Hammer::ErrorBounce);
}
void RoomObjectAnimationHandler::ShowHammer() const { MoveHammer(Hammer::Show, true); }
void RoomObjectAnimationHandler::SetDisabledState() const { MoveHammer(Hammer::Disabled, false); }

void RoomObjectAnimationHandler::HideHammer() const {
    MoveHammer(Hammer::Hide, false);
    hammerControl->hammerAnimator->ResetTrigger(Hammer::Show);
}

void RoomObjectAnimationHandler::SetHammerHidden() const {
    MoveHammer(Hammer::Hidden, false);
    hammerControl->hammerAnimator->ResetTrigger(Hammer::Show);
}

void RoomObjectAnimationHandler::MoveHammer(const char* trigger, bool isUsable) const {
    hammerControl->hammerAnimator->SetTrigger(trigger);
    hammerControl->hammerButton->SetInteractable(isUsable);
    HideAnimations();
}

void RoomObjectAnimationHandler::HideAnimations() const {
    for (const AnimationInfo& info : idleAnimationInfo) SetShown(*info.skeletonGraphic, false);
}

// The finished look

void RoomObjectAnimationHandler::PlayShowObjectsAnimation() {
    objectsAnimator->SetTrigger(Objects::Show);
    for (const AnimationInfo& info : showAnimationInfo)
        Scheduler::Instance().CallMethodWithDelay(this, {this, [this, info] { ShowAnimation(info); }}, info.delay);
}

void RoomObjectAnimationHandler::ShowAnimation(const AnimationInfo& info) const {
    SetShown(*info.skeletonGraphic, true);
    SkelanimUtility::SafeSetAnimation(*info.skeletonGraphic, info.animationName, 0, false);
    for (const AnimationInfo& idle : idleAnimationInfo) {
        if (idle.skeletonGraphic != info.skeletonGraphic) continue;
        SkelanimUtility::SafeAddAnimation(*idle.skeletonGraphic, idle.animationName, 0, true);
        break;
    }
}

void RoomObjectAnimationHandler::SetObjectsShownState() const {
    objectsAnimator->SetTrigger(Objects::Shown);
    for (const AnimationInfo& info : idleAnimationInfo) {
        SetShown(*info.skeletonGraphic, true);
        SkelanimUtility::SafeSetAnimation(*info.skeletonGraphic, info.animationName, 0, true);
    }
}

void RoomObjectAnimationHandler::ApplyRoomCompleteState() const {
    for (const auto& node : disableOnComplteteObjects) node->SetActive(false);
}

}  // namespace Trazzle
