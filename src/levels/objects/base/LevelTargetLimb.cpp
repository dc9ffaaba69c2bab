/*
 * Passes collisions upwards and takes limbs apart. A part hears its notifier and raises its own
 * event, which the limb raises again with itself as the sender. Initialize must come first in each
 * life: it sets the parent, fixes the colliders in place and clears the flags, and FollowBones
 * releases them when the figure falls. Burning runs on a tween and a scheduled call, both tied to
 * the limb and both cancelled when it is disabled.
 */
#include "levels/objects/base/LevelTargetLimb.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/physics/Joint.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/hazards/ExplosionUtility.h"
#include "levels/objects/hazards/LaserSettings.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelTargetLimb> levelTargetLimb("LevelTargetLimb");
static const Engine::ComponentClass<LevelTargetLimbPart> levelTargetLimbPart("LevelTargetLimbPart");

using Engine::Tweens;
using Modules::General::Scheduler;

namespace {

// Where the bone was in the first moment. Who begins anew without having fallen stands there still.
void StandStill(const Engine::Component& limb) {
    auto* follower = limb.Get<Engine::BoneFollower>();
    // A follower that is off already holds its place and must not settle again, or it would take
    // up a later pose of the bone.
    if (!follower || !follower->IsEnabled()) return;
    follower->Settle();
    follower->SetEnabled(false);
}
void LetMove(const Engine::Component& limb) {
    if (auto* follower = limb.Get<Engine::BoneFollower>()) follower->SetEnabled(true);
}

}  // namespace

void LevelTargetLimbPart::Initialize() {
    // A new life starts with the collider on, whatever the last one did to it.
    if (mainCollider) mainCollider->SetEnabled(true);
    StandStill(*this);
}

void LevelTargetLimbPart::FollowBone() { LetMove(*this); }

void LevelTargetLimbPart::OnEnabled() {
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                     &LevelTargetLimbPart::CollisionNotifier_OnCustomTriggerEnter2D);
}

void LevelTargetLimbPart::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    // Colliders that belong to no CollidableObject are dropped here, so listeners always get an
    // object.
    if (CollidableObject* collidableObject = CollidableObject::Of(other))
        OnCollidableObjectHitted.Raise(*collidableObject, *this);
}

void LevelTargetLimbPart::Fields(Engine::FieldVisitor& visit) { FIELDS(collisionNotifier, boneName, mainCollider); }

void LevelTargetLimb::Initialize(LevelTarget& parent) {
    parentEnemy = &parent;
    StandStill(*this);
    for (const auto& part : limbParts) part->Initialize();
    // Cleared so that a limb used again can burn and come off once more.
    wasLaserDestroyStarted = false;
    isChoppedOff = false;
}

void LevelTargetLimb::FollowBones() {
    LetMove(*this);
    for (const auto& part : limbParts) part->FollowBone();
}

std::vector<std::string> LevelTargetLimb::PartsBonesNames() const {
    std::vector<std::string> names;
    // Names come in the order of the parts, and parts on the same bone repeat its name.
    for (const auto& part : limbParts) names.push_back(part->BoneName());
    return names;
}

bool LevelTargetLimb::ContainLimbPart(const std::string& limbPartName) const {
    return std::ranges::any_of(limbParts,
                               [&limbPartName](const auto& part) { return part->BoneName() == limbPartName; });
}

void LevelTargetLimb::ChopOff(const Engine::Ragdoll& ragdoll) {
    // Set before the body is looked up, so the limb counts as off even when the ragdoll has no
    // body for it. The target's own list of chopped off limbs is not touched here;
    // AddChoppedOffLimb fills it.
    isChoppedOff = true;
    Engine::Rigidbody* body = ragdoll.BodyOf(rootBoneName);
    if (!body) return;
    // The joint ties the body to the rest of the ragdoll; with it off, the limb falls alone.
    if (auto* joint = body->Get<Engine::Joint>()) joint->SetEnabled(false);
    const auto& settings = IngameData::Settings().levelTargetSettings;
    // Blood is asked first, so with blood off there is no lookup and no complaint in the log about
    // a missing entry.
    const auto* data = Player().IsBloodEnabled() && settings ? settings->FindLimbData(rootBoneName) : nullptr;
    if (data) {
        const auto effects = EffectManager::Instance();
        Engine::Node& place = body->Owner();
        Engine::Rigidbody* root = ragdoll.RootBody();
        effects->PlaySystemOnce(data->chopOffEffectOnBodyKey, place.Position(), place.Rotation(),
                                root ? &root->Owner() : nullptr);
        // The wound on the limb is turned the opposite way to the one on the body: for a limb at
        // 30 degrees, the body's effect gets 30 and this one -30.
        effects->PlaySystemOnce(data->chopOffEffectOnLimbKey, place.Position(),
                                Engine::Quaternion::Euler(-place.Rotation().EulerAngles()), &place);
    }
    // Outside the blood check, so the sound is heard even when no effect is shown.
    SoundManager::Instance()->PlayOneShot(SoundGroupKeys::RandomLimbChopOffKey());
}

void LevelTargetLimb::StartLaserDestroy() {
    // The exchange lets only the first call in a life through, however often a laser touches the
    // limb.
    if (std::exchange(wasLaserDestroyStarted, true) || !parentEnemy) return;
    std::vector<Engine::Ref<Engine::Slot>> slots;
    // Only a limb that is already off gets tinted. For an attached one the list stays empty, yet
    // the sequence below still runs its full time and ends in the explosion.
    if (parentEnemy->IsChoppedOffLimb(rootBoneName)) {
        for (const std::string& bone : PartsBonesNames()) {
            Engine::Slot* slot = parentEnemy->GetEnabledSlot(bone);
            // Two parts may share a bone and so lead to the same slot, which is listed once.
            if (slot && std::ranges::find(slots, slot, &Engine::Ref<Engine::Slot>::Get) == slots.end())
                slots.push_back(slot);
        }
    }
    const auto& times = IngameData::Settings().levelTarget;
    const auto& laser = IngameData::Settings().laserSettings;
    const Engine::Color burnt = laser ? laser->laserHittedEndColor : Engine::Color(0, 0, 0, 1);
    // The list is captured by value because the tween runs on after this method returns. Each slot
    // is checked again at every step, as it may be gone by then.
    const Engine::Action<Engine::Color> tint([slots](Engine::Color color) {
        for (const auto& slot : slots) {
            if (slot) slot->SetTint(color);
        }
    });
    // Colours to burnt, fades out, then explodes. With durations of 0.5 and 0.2 the limb bursts
    // after 0.7 seconds; without settings both are 0.
    Tweens::Sequence()
        .Id(this)
        .Append(Tweens::Value(Engine::Color(), burnt, times ? times->laserColorSetDuration : 0, tint)
                    .Ease(Engine::Ease::Linear))
        .Append(Tweens::Value(burnt, burnt.WithAlpha(0), times ? times->laserClearColorSetDuration : 0, tint)
                    .Ease(Engine::Ease::Linear))
        .Call(this, [this] { ExplosionUtility::ExplodeLimb(rootBoneName, *parentEnemy); });
    const auto playEffect = [this] {
        const auto& settings = IngameData::Settings().levelTargetSettings;
        const auto* data = settings ? settings->FindLimbData(rootBoneName) : nullptr;
        if (data)
            EffectManager::Instance()->PlaySystemOnce(data->laserDestroyedEffectKey, Owner().Position(),
                                                      Owner().Rotation());
    };
    // Counted from the start of burning, not from the burst: with the durations above, a delay of
    // 0.6 shows the effect 0.1 seconds before it. Position and rotation are read when it plays, so
    // it appears where the limb is then.
    Scheduler::Instance().CallMethodWithDelay(this, {this, playEffect}, times ? times->laserFxExplodeDelay : 0);
}

void LevelTargetLimb::ApplyDecals(Engine::SkeletonAnimation& workAnimation) const {
    if (!Player().IsBloodEnabled()) return;
    for (const DecalInfo& decal : decalsInfo) decal.ChangeAttachment(workAnimation);
}

void LevelTargetLimb::OnEnabled() {
    for (const auto& part : limbParts)
        listening.To(part->OnCollidableObjectHitted, this, &LevelTargetLimb::LimbPart_OnCollidableObjectHitted);
}

void LevelTargetLimb::OnDisabled() {
    // Both callbacks use this limb, and the sequence also its parent, so neither may fire after it
    // is disabled.
    Tweens::Kill(this);
    // InstanceIfExist avoids creating a scheduler just to cancel calls, as could happen while the
    // game shuts down.
    if (auto* scheduler = Scheduler::InstanceIfExist()) scheduler->UnscheduleAllMethodForTarget(this);
}

void LevelTargetLimb::LimbPart_OnCollidableObjectHitted(CollidableObject& collidableObject, LevelTargetLimbPart&) {
    OnCollidableObjectHitted.Raise(collidableObject, *this);
}

void LevelTargetLimb::Fields(Engine::FieldVisitor& visit) { FIELDS(rootBoneName, limbParts, decalsInfo); }

}  // namespace Trazzle
