#include "levels/modes/BirdHuntBehaviourComponent.h"

#include <cmath>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "engine/storage/JsonReader.h"
#include "game/IngameData.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

using EnemyPhysic = LevelBirdHuntSettings::EnemyPhysic;

const EnemyPhysic& Settings() { return IngameData::Settings().levelBirdHuntSettings->enemyPhysic; }

}  // namespace

void BirdHuntBehaviourComponent::Enable() {
    defaultRbSettings.Clear();
    if (Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation()) skeleton->Update(0);
    levelTarget->ApplyRagdoll();
    if (const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D()) Launch(*ragdoll);
    listening.To(levelTarget->OnHitted, this, &BirdHuntBehaviourComponent::LevelTarget_OnHitted);
}

void BirdHuntBehaviourComponent::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Engine::Tweens::Kill(this);
    if (Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation()) skeleton->SetTint({});
    defaultRbSettings.Clear();
}

// All parts fly alike, so that the figure keeps together.
void BirdHuntBehaviourComponent::Launch(const Engine::Ragdoll& ragdoll) {
    BirdHuntTargetCreator::CreatorData way;
    if (!Engine::JsonReader::Read(levelTarget->CurrentData()->additionalInfo, way))
        return Modules::General::CustomDebug::Log("Wrong json deserialize.");
    const float angle = way.RandomRadianAngle();
    const Engine::Vector2 velocity = Engine::Vector2(std::cos(angle), std::sin(angle)) * way.RandomSpeed() * way.pace;
    const float spin = way.RandomAngularVelocity() * way.pace;
    for (const auto& body : ragdoll.Bodies()) {
        defaultRbSettings.Set(body, {body->Mass(), body->GravityScale(), body->LinearDrag(), body->AngularDrag()});
        body->SetMass(Settings().enemyMass);
        body->SetGravityScale(Settings().enemyGravityScale * way.pace * way.pace);
        body->SetLinearDrag(0);
        body->SetAngularDrag(0);
        body->SetVelocity(velocity);
        body->SetAngularVelocity(spin);
    }
}

// It makes room for the next ones.
void BirdHuntBehaviourComponent::Disappear() {
    const auto& [delay, duration] = IngameData::Settings().levelBirdHuntSettings->enemyDisappearance;
    if (Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation())
        Engine::Tweens::Fade(*skeleton, 0, duration).Delay(delay).Id(this);
    const auto leave = [this] { levelTarget->FinishGame(); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, leave}, delay + duration);
}

void BirdHuntBehaviourComponent::LevelTarget_OnHitted(LevelTarget*) {
    Disappear();
    const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
    if (!ragdoll || !ragdoll->IsActive()) return;
    const Engine::Vector2 middle = ragdoll->RootBody()->Position();
    for (const auto& body : ragdoll->Bodies()) {
        const HoldPhysicInfo* held = defaultRbSettings.Find(body);
        if (!held) continue;
        body->SetMass(held->mass);
        body->SetGravityScale(held->gravityScale);
        const Engine::Vector2 inwards = (middle - body->Position()).Normalized();
        body->SetVelocity(body->Velocity() * Settings().RandomSaveVelocityFactor() +
                          inwards * Settings().RandomImpuls());
    }
}

void BirdHuntDamageHandleComponent::Enable() {
    listening.To(levelTarget->OnHitted, this, &BirdHuntDamageHandleComponent::LevelTarget_OnHitted);
}

void BirdHuntDamageHandleComponent::LevelTarget_OnHitted(LevelTarget*) {
    constexpr float hittedGravityScale = 10;
    const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
    if (!ragdoll) return;
    for (const auto& body : ragdoll->Bodies()) body->SetGravityScale(hittedGravityScale);
}

}  // namespace Trazzle
