#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"

#include <array>
#include <cmath>

#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/base/Contains.h"
#include "engine/physics/Physics.h"
#include "game/LevelEvents.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CollisionUtility.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/shooting/weapons/GravitygunWeapon.h"
#include "levels/shooting/weapons/WeaponsSettings.h"
#include "presentation/sounds/AudioKeys.h"

namespace Trazzle {

using Engine::Vector2;
using Modules::General::CustomDebug;

namespace {

constexpr std::array AllowPulledTypes{CollidableObjectType::EnemyStand, CollidableObjectType::EnemyTrigger,
                                      CollidableObjectType::PhysicalObject, CollidableObjectType::Spikes};
constexpr std::array ExceptedPhysicalLevelObjectTypes{PhysicalLevelObjectType::Monolit};

constexpr float holdDistance = 1;  // so near, it is there
constexpr float room = 4;          // that a place needs, so that nothing sinks in there
constexpr float longestPush = 16;  // a longer way would be jumped

float AngleBetween(Vector2 a, Vector2 b) {
    if (a.Length() == 0 || b.Length() == 0) return 0;
    return std::abs(Engine::DeltaAngle(Engine::AngleOf(a), Engine::AngleOf(b)));
}

// What is left of a motion when it doesn't lead on in that direction.
Vector2 WithoutWayOn(Vector2 motion, Vector2 direction) {
    const Vector2 on = direction.Normalized();
    return motion - on * std::max(Engine::Dot(motion, on), 0.0f);
}

bool IsWall(const Engine::Collider& collider) {
    const CollidableObject* object = CollidableObject::Of(collider);
    return object && object->Monolith();
}

// Also when there is no room at the end of the way.
bool IsWallInTheWay(Vector2 from, Vector2 to) {
    std::vector<Engine::CastHit> hits;
    Engine::Physics::RayCast(from, to - from, hits, Engine::Distance(from, to));
    std::vector<Engine::Ref<Engine::Collider>> around;
    Engine::Physics::CircleOverlap(to, room, around);
    return std::ranges::any_of(hits, [](const Engine::CastHit& hit) { return IsWall(*hit.collider); }) ||
           std::ranges::any_of(around, [](const Engine::Ref<Engine::Collider>& one) { return IsWall(*one); });
}

// Of the tween that gives a thrown body its weight back. The body's own key stands for its way along a path, which ends
// when it is caught.
Engine::Key GravityReturn(const Engine::Rigidbody& body) { return Engine::Guid{'g', body.InstanceId()}; }

void PlaySound(const char* key) { SoundManager::Instance()->PlayOneShot(key); }

}  // namespace

void ProjectilePullThrowComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileShotComponent::Initialize(projectile, weaponType);
    listening.To(GravitygunWeapon::OnShouldPullObject, this,
                 &ProjectilePullThrowComponent::GravitygunWeapon_OnShouldPullObject);
    listening.To(GravitygunWeapon::OnShouldThrowObject, this,
                 &ProjectilePullThrowComponent::GravitygunWeapon_OnShouldThrowObject);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ProjectilePullThrowComponent::Level_OnLevelStateChanged);
}

// Taken away in the middle of a grab, as when a boss changes its stage, it drops what it holds, and the weapon must
// know.
void ProjectilePullThrowComponent::Deinitialize() {
    Engine::Routines::StopAllOf(this);
    if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->StopSound(std::exchange(holdSoundGuid, {}));
    if (pulledRigidbody2D) {
        LetGo();
        OnPullMiss.Raise();
        OnObjectReleased.Raise(pulledLevelObject.Get());
    }
    ProjectileShotComponent::Deinitialize();
}

void ProjectilePullThrowComponent::ApplySettings(const WeaponSettings& settings) {
    gravitySettings = dynamic_cast<const BoltwingGravitygunSettings*>(&settings);
    if (!gravitySettings)
        CustomDebug::LogFormat("Apply logic for settings {0} not implemented in {1}!", settings.Name(),
                               "ProjectilePullThrowComponent");
}

void ProjectilePullThrowComponent::GravitygunWeapon_OnShouldPullObject(Engine::Node* spawnRoot, Vector2 direction) {
    projectileSpawnRoot = spawnRoot;
    if (!gravitySettings || !spawnRoot) return MarkMissed();
    static const uint32_t raycastMask = ~Engine::Layers::Mask({"Shooter"});
    std::vector<Engine::CastHit> hits;
    Engine::Physics::CircleCast(Muzzle(), gravitySettings->shotRendererWidth / 2, direction, hits,
                                Engine::Physics::Unlimited, raycastMask);
    for (const Engine::CastHit& hit : hits) {
        const Grab grab = hit.collider ? TryGrab(*hit.collider) : Grab::Passed;
        if (grab == Grab::Missed) break;
        if (grab == Grab::Passed) continue;
        hitDistance = hit.distance;
        pulledRigidbody2D->SetType(Engine::BodyType::Dynamic);
        const float mass = pulledRigidbody2D->Mass();
        const float speed = mass > 0 ? pullMultiplier * gravitySettings->pullSpeedForOneMassUnit / mass : 0;
        Engine::Routines::Start(PullRigidbody(speed), this);
        // The first step can break the pull already.
        if (pulledRigidbody2D) OnObjectPull.Raise(pulledLevelObject.Get(), pulledRigidbody2D.Get());
        return;
    }
    MarkMissed();
}

ProjectilePullThrowComponent::Grab ProjectilePullThrowComponent::TryGrab(const Engine::Collider& collider) {
    const CollidableObject* collidable = CollidableObject::Of(collider);
    if (!collidable) return Grab::Passed;
    if (!Engine::Contains(AllowPulledTypes, collidable->Type())) return Grab::Missed;
    if (PhysicalLevelObject* object = collidable->PhysicalLevelObject()) return GrabObject(*object);
    if (LevelTarget* target = collidable->LevelTarget()) return GrabTarget(*target, *collidable);
    return Grab::Passed;
}

ProjectilePullThrowComponent::Grab ProjectilePullThrowComponent::GrabObject(PhysicalLevelObject& object) {
    if (object.PhysicalData() && Engine::Contains(ExceptedPhysicalLevelObjectTypes, object.PhysicalData()->type))
        return Grab::Passed;
    Engine::Rigidbody* body = object.Rigidbody2D();
    if (!body || body->Type() == Engine::BodyType::Static || body->Constraints() == Engine::BodyConstraints::FreezeAll)
        return Grab::Missed;
    object.StopMoving();
    listening.To(object.OnPreDestroy, this, &ProjectilePullThrowComponent::PhysicalLevelObject_OnPreDestroy);
    pulledLevelObject = &object;
    pulledRigidbody2D = body;
    pullMultiplier = 1;
    throwImpulsMagnitude = gravitySettings->throwImpulsMagnitudeObjects;
    return Grab::Taken;
}

// A limb that is off comes by itself, if the settings know it; else the whole figure comes.
ProjectilePullThrowComponent::Grab ProjectilePullThrowComponent::GrabTarget(LevelTarget& target,
                                                                            const CollidableObject& collidable) {
    target.ApplyRagdoll();
    const auto* part = collidable.Get<LevelTargetLimbPart>();
    const bool isChoppedOff = part && target.IsChoppedOffLimb(part->BoneName());
    if (isChoppedOff && !gravitySettings->AllowPullBodyLimb(part->BoneName())) return Grab::Passed;
    pulledRigidbody2D =
        isChoppedOff ? CollisionUtility::FindLevelTargetRigidbody(collidable) : target.Ragdoll2D()->RootBody();
    if (!pulledRigidbody2D) return Grab::Passed;
    pulledLevelObject = &target;
    pullMultiplier = isChoppedOff ? gravitySettings->LimbPullMultiplierMagnitude(part->BoneName())
                                  : gravitySettings->rootCharacterPullMultiplier;
    throwImpulsMagnitude =
        isChoppedOff ? gravitySettings->throwImpulsMagnitudeLimbs : gravitySettings->throwImpulsMagnitudeLevelTarget;
    for (const auto& body : target.Ragdoll2D()->Bodies()) {
        if (!body) continue;
        body->SetType(Engine::BodyType::Dynamic);
        body->SetLinearDrag(0);
        body->SetAngularDrag(0);
    }
    return Grab::Taken;
}

void ProjectilePullThrowComponent::MarkMissed() {
    LetGo();
    OnPullMiss.Raise();
    OnObjectReleased.Raise(pulledLevelObject.Get());
    mainProjectile->Destroy();
    PlaySound(AudioKeys::Ingame::GRAVYGUNDRYSHOT);
}

Vector2 ProjectilePullThrowComponent::PulledTargetPosition() const {
    return Muzzle() + WeaponDirection() * gravitySettings->distanceToStopPull;
}

// The ground or a neighbour may keep a thing from its place for good. If it has come far enough to be thrown, a turn of
// the weapon carries it along like what is held, but not on against what keeps it.
Engine::Routine ProjectilePullThrowComponent::PullRigidbody(float velocity) {
    Engine::Tweens::Complete(GravityReturn(*pulledRigidbody2D));  // it may have been thrown a moment ago
    previuosPulledRigidbodyGravity = pulledRigidbody2D->GravityScale();
    pulledRigidbody2D->SetVelocity({});
    pulledRigidbody2D->SetAngularVelocity(0);
    PlaySound(AudioKeys::Ingame::GRAVYGUNTARGETSHOOTIN);
    wayLeft = std::numeric_limits<float>::max();
    Vector2 previousPlace = PulledTargetPosition(), previousDirection = WeaponDirection();
    while (pulledRigidbody2D && projectileSpawnRoot) {
        const Vector2 place = PulledTargetPosition(), way = place - pulledRigidbody2D->Position();
        const float turn = AngleBetween(WeaponDirection(), std::exchange(previousDirection, WeaponDirection()));
        if (IsOutOfReach(way) || turn > gravitySettings->anglePerFrameToStopPull) {
            BreakPull(way);
            co_return;
        }
        wayLeft = std::min(wayLeft, way.Length());
        if (way.Length() < holdDistance) {
            pulledRigidbody2D->SetPosition(place);
            pulledRigidbody2D->SetVelocity({});
            pulledRigidbody2D->SetGravityScale(0);
            holdRigidbodyRoutine = Engine::Routines::Start(HoldObject(), this);
            co_return;
        }
        const bool hasCome = hitDistance - wayLeft >= hitDistance * gravitySettings->minDistanceFactorForThrowHit;
        const Vector2 turned = place - std::exchange(previousPlace, place);
        const Vector2 carried = hasCome ? WithoutWayOn(turned, way - turned) : Vector2();
        const Vector2 pulled = way - carried;
        // A light thing would fly past the place again and again.
        const float speed = std::min(velocity, pulled.Length() / Engine::Clock::FixedStep());
        pulledRigidbody2D->SetVelocity(pulled.Normalized() * speed + carried / Engine::Clock::FixedStep());
        co_await Engine::PhysicsStep();
    }
}

// Too far beside the line. What is behind the muzzle still comes round.
bool ProjectilePullThrowComponent::IsOutOfReach(Vector2 way) const {
    const Vector2 offset = pulledRigidbody2D->Position() - Muzzle();
    return Engine::Dot(WeaponDirection(), offset) > 0 &&
           AngleBetween(WeaponDirection(), offset) > gravitySettings->maxObjectsAngleToReset &&
           way.Length() > gravitySettings->maxObjectsDistanceToReset;
}

void ProjectilePullThrowComponent::BreakPull(Vector2 way) {
    ThrowOutPulledObject(way, false);
    MarkMissed();
    OnHoldBreak.Raise();
}

Engine::Routine ProjectilePullThrowComponent::HoldObject() {
    holdSoundGuid = SoundManager::Instance()->PlaySound(AudioKeys::Ingame::GRAVYGUNTARGETCLOUDLOOP, 1, true);
    const auto* target = dynamic_cast<const LevelTarget*>(pulledLevelObject.Get());
    float previousHoldAngle = std::numeric_limits<float>::max();
    while (pulledRigidbody2D && projectileSpawnRoot) {
        const Vector2 direction = WeaponDirection();
        pulledRigidbody2D->SetAngularVelocity(0);
        Carry(*pulledRigidbody2D);
        co_await Engine::PhysicsStep();

        if (!pulledRigidbody2D || !projectileSpawnRoot) co_return;
        const float angle = AngleBetween(pulledRigidbody2D->Position() - Muzzle(), direction);
        // What a wall keeps from its place is not lost: it comes back with the next free one.
        if (angle <= gravitySettings->anglePerFrameToReset || IsWallInTheWay(Muzzle(), PulledTargetPosition())) {
            previousHoldAngle = std::numeric_limits<float>::max();
            continue;
        }
        if (target && pulledLevelObject) {
            for (const auto& body : target->Ragdoll2D()->Bodies()) {
                if (body) Carry(*body);
            }
        }
        if (angle > previousHoldAngle) {
            MarkMissed();
            OnHoldBreak.Raise();
            co_return;
        }
        previousHoldAngle = angle;
    }
}

// A quick turn of the weapon takes it along in one jump, but not into a wall: towards that it is only pushed. What has
// been squeezed into one all the same comes out with the next free place.
void ProjectilePullThrowComponent::Carry(Engine::Rigidbody& body) const {
    const Vector2 place = PulledTargetPosition(), way = place - body.Position();
    if (!IsWallInTheWay(body.Position(), place)) return body.MovePosition(place);
    if (IsWallInTheWay(Muzzle(), body.Position()) && !IsWallInTheWay(Muzzle(), place)) return body.SetPosition(place);
    body.MovePosition(body.Position() + way.Normalized() * std::min(way.Length(), longestPush));
}

void ProjectilePullThrowComponent::GravitygunWeapon_OnShouldThrowObject(Vector2 direction) {
    if (pulledRigidbody2D) ThrowPulledObject(direction);
    mainProjectile->Destroy();
}

// A thing that has hardly moved yet is only dropped. What was near enough once is thrown, whatever keeps it away now.
void ProjectilePullThrowComponent::ThrowPulledObject(Vector2 direction) {
    Engine::Routines::Stop(holdRigidbodyRoutine);
    wayLeft = std::min(wayLeft, (pulledRigidbody2D->Position() - PulledTargetPosition()).Length());
    const float pulledDistance = hitDistance - wayLeft;
    const float distanceFactor = hitDistance > 0 ? pulledDistance / hitDistance : 0;
    const bool isFullThrow =
        distanceFactor >= gravitySettings->minDistanceFactorForThrowHit || Engine::Approximately(hitDistance, 0);
    if (EnableLogs) {
        CustomDebug::LogFormat("isEnoguhtDistanceForThrow {0}", isFullThrow);
        CustomDebug::LogFormat("hitDistance {0}", hitDistance);
        CustomDebug::LogFormat("pulledDistance {0}", pulledDistance);
        CustomDebug::LogFormat("distanceFactor {0}", distanceFactor);
    }
    ThrowOutPulledObject(direction, isFullThrow);
}

void ProjectilePullThrowComponent::ThrowOutPulledObject(Vector2 direction, bool isFullThrow) {
    Engine::Rigidbody* body = pulledRigidbody2D.Get();
    const float gravity = previuosPulledRigidbodyGravity;
    LetGo();
    if (isFullThrow) {
        const auto returnGravity = [body, gravity](float factor) { body->SetGravityScale(gravity * factor); };
        gravitySettings->gravityReturnAnimation.Play({body, returnGravity}, GravityReturn(*body));
        RestLimbs(*body);
    }
    const float speed = isFullThrow ? throwImpulsMagnitude : gravitySettings->fallImpulsMagnitude;
    body->SetVelocity(direction.Normalized() * speed);
    PlaySound(AudioKeys::Ingame::GRAVYGUNSHOOTOUT);
    OnObjectReleased.Raise(pulledLevelObject.Get());
}

// Those that still swing after a quick turn would take a figure past where it is thrown.
void ProjectilePullThrowComponent::RestLimbs(const Engine::Rigidbody& thrown) const {
    const auto* target = dynamic_cast<const LevelTarget*>(pulledLevelObject.Get());
    if (!target || target->Ragdoll2D()->RootBody() != &thrown) return;
    for (const auto& limb : target->Ragdoll2D()->Bodies()) {
        if (!limb) continue;
        limb->SetVelocity({});
        limb->SetAngularVelocity(0);
    }
}

// It has its weight again, and nobody holds it.
void ProjectilePullThrowComponent::LetGo() {
    if (auto* object = dynamic_cast<PhysicalLevelObject*>(pulledLevelObject.Get()))
        listening.NoMoreTo(object->OnPreDestroy);
    if (pulledRigidbody2D) pulledRigidbody2D->SetGravityScale(previuosPulledRigidbodyGravity);
    pulledRigidbody2D = nullptr;
}

void ProjectilePullThrowComponent::PhysicalLevelObject_OnPreDestroy(PhysicalLevelObject* object) {
    if (object == pulledLevelObject.Get()) MarkMissed();
}

void ProjectilePullThrowComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::AllTargetsHitted && state != LevelState::FriendlyDeath) return;
    if (pulledRigidbody2D) ThrowOutPulledObject(WeaponDirection(), false);
    mainProjectile->Destroy();
}

}  // namespace Trazzle
