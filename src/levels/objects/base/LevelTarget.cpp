/*
 * Carries a figure through one life after another. SetData picks its settings and resets its pose,
 * MarkHitted reports the one hit that counts, and ApplyRagdoll turns the standing figure into a
 * falling one. StartReturnToInitialState then puts the ragdoll away, and
 * FinishReturnToInitialState clears what the life left behind. The recorders of earlier body
 * movement, built anew in that last step, are what teleporting takes its velocities from.
 */
#include "levels/objects/base/LevelTarget.h"

#include <algorithm>
#include <cmath>

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/hazards/PortalsSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelTargetLink> levelTargetLink("LevelTargetLink");

namespace {

constexpr Engine::Vector3 ragdollPositionFinishGame{-1000, -1000, -1000};

// As it begins to idle, whatever it does now: how long a player has waited must decide nothing.
void TakeStance(Engine::SkeletonAnimation* skeleton) {
    // HasAnimation is asked first because the initial animation is named by content and may not
    // exist in this skeleton.
    if (!skeleton || !skeleton->Pose() || !skeleton->HasAnimation(skeleton->InitialAnimation())) return;
    Engine::Skeleton stance(*skeleton->Data());
    Engine::AnimationState idle(stance);
    idle.SetAnimation(0, skeleton->InitialAnimation(), true);
    idle.Update(0);
    // Both skeletons come from the same data, so bone i is the same bone in each. Only the bones
    // are copied; slots keep their tints and attachments.
    for (size_t i = 0; i < stance.Bones().size(); ++i) {
        const Engine::Bone& from = stance.Bones()[i];
        Engine::Bone& bone = skeleton->Pose()->Bones()[i];
        bone.SetPosition(from.Position());
        bone.SetRotation(from.Rotation());
        bone.SetScale(from.Scale());
    }
}

}  // namespace

void LevelTarget::SetData(const DataRef& data) {
    // Static, because settings keeps referring to it after this call. Its minDamageToDie is the
    // largest float and its lists are empty.
    static const LevelTargetSettings nothingHurts;  // where content has none
    const auto& authored = IngameData::Settings().levelTargetSettings;
    settings = authored ? authored.Get() : &nothingHurts;
    if (Engine::SkeletonAnimation* skeleton = SkeletonAnimation()) {
        skeleton->Owner().SetLocalPosition({});
        if (skeleton->Pose()) skeleton->Pose()->SetToSetupPose();
        skeleton->Update(0);
    }
    ComponentLevelObjectColors::SetData(data);
}

void LevelTarget::InitializeComponents() {
    // Components are created once and only initialized again in later lives. The limbs go first,
    // so that components find them with their parent set and their flags cleared.
    if (components.IsEmpty()) components = CreateComponents();
    for (const auto& limb : limbs) limb->Initialize(*this);
    components.Call(&LevelTargetComponent::Initialize, *this);
}

void LevelTarget::EnableComponents() { components.Call(&LevelTargetComponent::Enable); }
void LevelTarget::DisableComponents() { components.End(&LevelTargetComponent::Disable); }

// The colours themselves are a component's.
void LevelTarget::RefreshVisualColor() {
    using Modules::General::CustomDebug;
    if (!ShouldLoadColorData()) {
        CustomDebug::Log("Attempt to RefreshVisualColor when color data should be not loaded");
    } else if (!IsColorsDataLoaded()) {
        CustomDebug::Log("Attempt to refresh colors visual before data loaded");
    }
}

void LevelTarget::MarkHitted() {
    // The flag is set before the events go out, so a listener that calls this again changes
    // nothing. OnHitted comes before OnDefeated.
    if (std::exchange(isHitted, true)) return;
    InvokeHittedEvent();
    InvokeDefeatEvent();
}

void LevelTarget::SetImmortal(bool shouldSetImmortal) {
    // Raised before the field changes, and also when the value stays the same. Listeners must use
    // the argument, since IsImmortal still gives the old value.
    OnShouldSetImmortal.Raise(shouldSetImmortal);
    isImmortal = shouldSetImmortal;
}

void LevelTarget::ApplyRagdoll() {
    if (standPreviousFrame) standPreviousFrame->Deinitialize();
    // The stance must be taken before the event, so that listeners find the figure in it. A
    // ragdoll that is already active keeps its pose.
    if (Ragdoll2D() && !Ragdoll2D()->IsActive()) TakeStance(SkeletonAnimation());
    OnShouldApplyRagdoll.Raise();
    // Only now do the colliders leave their fixed places and follow the bones.
    for (const auto& limb : limbs) {
        if (limb) limb->FollowBones();
    }
}

void LevelTarget::StartReturnToInitialState() {
    if (standPreviousFrame) standPreviousFrame->Deinitialize();
    if (rigidbodyPairs) rigidbodyPairs->Deinitialize();
    Engine::Ragdoll* ragdoll = Ragdoll2D();
    if (ragdoll && ragdoll->IsActive()) {
        // Moved far out of the level first, so that nothing of the fallen figure is left among the
        // level's objects.
        ragdoll->SetPosition(ragdollPositionFinishGame);
        ragdoll->Remove();
    }
    ComponentLevelObjectColors::StartReturnToInitialState();
}

void LevelTarget::FinishReturnToInitialState() {
    standPreviousFrame = std::make_shared<PreviousFrameRigidbody2D>(standRigidbody.Get());
    standPreviousFrame->Initialize();
    ComponentLevelObjectColors::FinishReturnToInitialState();
    rigidbodyPairs = std::make_shared<RagdollPreviousFrameBodies>(*this);
    rigidbodyPairs->Initialize();
    choppedOffLimbs.clear();
    explodedLimbs.clear();
    CurrentEnteredSpikes.clear();
    // Clearing both flags opens the next life: MarkHitted counts again, and IsDoomed is false
    // until the next MarkDoomed.
    isHitted = false;
    isDoomed = false;
    SetImmortal(false);
}

bool LevelTarget::IsChoppedOffLimb(const std::string& rootBoneName) const {
    return std::ranges::find(choppedOffLimbs, rootBoneName) != choppedOffLimbs.end();
}

LevelTargetLimb* LevelTarget::GetLimb(const Engine::Rigidbody& body) const {
    // Relies on the ragdoll's body nodes bearing the names of their bones. A body that is no
    // limb's root gives null.
    for (const auto& limb : limbs) {
        if (limb && limb->RootBoneName() == body.Owner().Name()) return limb.Get();
    }
    return nullptr;
}

Engine::Slot* LevelTarget::GetEnabledSlot(const std::string& boneName) const {
    Engine::Skeleton* pose = SkeletonAnimation() ? SkeletonAnimation()->Pose() : nullptr;
    if (!pose) return nullptr;
    for (Engine::Slot& slot : pose->Slots()) {
        // Alpha 0 counts as hidden, so a slot that a laser has faded out is no longer found.
        if (slot.Tint().a > 0 && slot.Owner().Name() == boneName) return &slot;
    }
    return nullptr;
}

// Both 180 and -180 degrees count, with a tolerance: 179.995 is 0.005 off and passes, while 0 is
// 180 off and fails.
bool LevelTarget::IsMirrored() const { return std::abs(std::abs(Owner().Euler().y) - 180) < 0.01f; }

Engine::Vector3 LevelTarget::FocusPostion() const {
    const Engine::Ragdoll* ragdoll = Ragdoll2D();
    if (!ragdoll || !ragdoll->IsActive())
        return standRigidbody ? Engine::Vector3(standRigidbody->Position()) : Owner().Position();
    // The order of limbs decides: the first that is still attached is followed. When none is left,
    // or it has no body, the result is the zero vector.
    const auto limb = std::ranges::find_if(limbs, [](const auto& one) { return one && !one->IsChoppedOff(); });
    const Engine::Rigidbody* body = limb != limbs.end() ? ragdoll->BodyOf((*limb)->RootBoneName()) : nullptr;
    return body ? Engine::Vector3(body->Position()) : Engine::Vector3();
}

bool LevelTarget::TryTeleportTarget(PortalObject& enteredPortal, PortalObject& exitPortal) {
    if (!AllowToTeleport()) return false;
    // The standing body and each ragdoll body are tried in turn, and one success is enough for
    // true. Chopped off limbs stay behind. The ragdoll part needs rigidbodyPairs, which
    // FinishReturnToInitialState creates.
    bool isTeleported =
        TeleportBody(standRigidbody.Get(), standPreviousFrame.get(), enteredPortal, exitPortal, StandMiddle());
    if (const Engine::Ragdoll* ragdoll = Ragdoll2D()) {
        for (const auto& body : ragdoll->Bodies()) {
            if (!body || IsChoppedOffLimb(body->Owner().Name())) continue;
            isTeleported |=
                TeleportBody(body.Get(), rigidbodyPairs->GetPreviousRigidbody(body.Get()), enteredPortal, exitPortal);
        }
    }
    MarkTeleported();
    return isTeleported;
}

// A figure's own place is at its feet, which would leave the rest of it in a ceiling.
Engine::Vector2 LevelTarget::StandMiddle() const {
    const bool isThere = standRigidbody && !standColliders.empty() && standColliders.front();
    return isThere ? standColliders.front()->Bounds().Center() - standRigidbody->Position() : Engine::Vector2();
}

// What moves out of the entry stays.
bool LevelTarget::TeleportBody(Engine::Rigidbody* body, const PreviousFrameRigidbody2D* previousFrame,
                               PortalObject& enteredPortal, PortalObject& exitPortal, Engine::Vector2 middle) {
    const auto& portals = IngameData::Settings().portalsSettings;
    if (!body || !previousFrame || !portals) return false;
    const Engine::Vector2 velocity = previousFrame->Velocity();
    // Up points out of the entry. A body leaving along it faster than 1 is refused, while slower
    // drift still goes through.
    if (Dot(velocity, enteredPortal.Owner().Up().XY()) > 1) return false;
    const Engine::Vector2 exit = exitPortal.Owner().Up().XY();
    // Direction comes from the exit alone, and only the speed is carried over, within limits. With
    // limits of 5 and 20, a speed of 3 leaves as 5 and one of 30 as 20.
    const float speed = std::clamp(velocity.Length(), portals->minLevelTargetVelocityMagnitude,
                                   portals->maxLevelTargetVelocityMagnitude);
    body->SetVelocity(exit.Normalized() * speed);
    // Subtracting middle puts the body's centre, not its feet, at the offset. For an exit at (4,
    // 2) facing down, an offset of 0.5 and a middle of (0, 1), the feet go to (4, 0.5) and the
    // centre to (4, 1.5).
    body->SetPosition(exitPortal.Owner().Position().XY() + exit * portals->levelTargetExitOffset - middle);
    return true;
}

void LevelTarget::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObjectColors::Fields(visit);
    FIELDS(standRigidbody, standColliders, limbsParts, limbs);
}

}  // namespace Trazzle
