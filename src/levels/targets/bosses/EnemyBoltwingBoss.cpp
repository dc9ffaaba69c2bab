/*
 * Runs a boss that teleports between stages. StartStageChange freezes it, hides it and schedules
 * the effects at both places, and the end of the appear animation raises the appear event.
 * ChangeStage moves it to the remembered position, and FinishStageChange gives it back to physics.
 * The fades of one stage share an id, by which the next stage or the end of the game stops them.
 */
#include "levels/targets/bosses/EnemyBoltwingBoss.h"

#include "engine/animation/Tweens.h"
#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/targets/bosses/BossAnimation.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/TargetComponents.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<EnemyBoltwingBoss> enemyBoltwingBoss("EnemyBoltwingBoss");

namespace {
const BossLevelTargetSettings& BossSettings() { return *IngameData::Settings().bossLevelTargetSettings; }
}  // namespace

std::string EnemyBoltwingBoss::SkinWithBoundingBoxesName() const {
    return BossSettings().boltwingBossSkinWithoutBoundingBoxes;
}
std::vector<std::string> EnemyBoltwingBoss::AvailableSkins() const { return BossSettings().boltwingBossSkins; }

LevelTarget::Components EnemyBoltwingBoss::CreateComponents() const {
    return {Body(std::make_shared<LimbsVisualDamageBoltwingLevelsLevelTarget>(Limbs())),
            std::make_shared<RagdollLevelTargetComponent>(), std::make_shared<LimbsLaserLevelTargetComponent>(),
            std::make_shared<BossAnimationBase>(
                SkeletonAnimation(),
                TargetComponents::AnimationNames(&LevelTargetAnimationNamesSettings::boltwingBossAnimationNames)),
            std::make_shared<BossHitStageLevelTargetComponent>()};
}

// Requests before the defeat are ignored, so a boss that still fights does not go limp.
void EnemyBoltwingBoss::ApplyRagdoll() {
    if (IsDefeated()) EnemyBossGeneric::ApplyRagdoll();
}

void EnemyBoltwingBoss::StartStageChange(const StageLevelObjectData& data, int stage) {
    EnemyBossGeneric::StartStageChange(data, stage);
    // Kept in a member because it is needed later, by the delayed appear effect and by
    // ChangeStage.
    nextStageTargetPosition = data.position;
    IngameCamera::Instance()->Shake(IngameData::Settings().cameraShakeSettings->bossStageChange, true);
    if (Engine::Rigidbody* body = StandRigidbody()) {
        // A kinematic body goes on moving with the velocity it has, so a moving one is stopped
        // before the switch. A static body has no velocity to clear.
        if (body->Type() != Engine::BodyType::Static) {
            body->SetVelocity({});
            body->SetAngularVelocity(0);
        }
        // From here until FinishStageChange neither gravity nor impacts move the boss.
        body->SetType(Engine::BodyType::Kinematic);
    }
    SetLimbsEnabled(false);
    // Fades left from the stage before would write the same slot colors as the new ones, so they
    // are killed by the old id before a new one is made.
    Engine::Tweens::Kill(colorTweenId);
    colorTweenId = Engine::Guid::New();
    // In the first stage there is nothing to fade from: the boss starts fully transparent and just
    // appears.
    if (stage == 0) {
        SetSlotsColor({0, 0, 0, 0});
    } else {
        FadeOut();
    }
    Appear(stage == 0 ? EffectKeys::FxTeleportBossFirstAppear : EffectKeys::FxTeleportAppear);
}

void EnemyBoltwingBoss::FadeOut() {
    const auto vanish = [this] {
        // The position is read when the delay is over, so the effect shows where the boss stands
        // at that moment.
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxTeleportFade, Owner().Position());
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, vanish},
                                              IngameData::Settings().bossLevelSettings->fadeOutBossEffectdelay);
    BossSettings().bossFadeAnimation.Play({this, &EnemyBoltwingBoss::SetSlotsColor}, colorTweenId);
}

void EnemyBoltwingBoss::Appear(const std::string& effect) {
    // The effect name is copied for the later call, while the target position is read from the
    // member when the effect plays.
    const auto show = [this, effect] {
        EffectManager::Instance()->PlaySystemOnce(effect, nextStageTargetPosition);
        SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::PORTAL);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, show},
                                              IngameData::Settings().bossLevelSettings->bossAppearEffectDelay);
    // Started in the same call as the fade-out and under the same id, so killing that id stops
    // both. Its completion is what reports the boss as present.
    BossSettings().bossAppearAnimation.Play({this, &EnemyBoltwingBoss::SetSlotsColor}, colorTweenId,
                                            {this, &EnemyBoltwingBoss::InvokeOnAppearEvent});
}

void EnemyBoltwingBoss::ChangeStage() {
    Owner().SetPosition(nextStageTargetPosition);
    Owner().SetEuler(CurrentStageData().rotation);
    // The transform was set directly, so physics is told at once; otherwise queries could still
    // find the boss in its old place.
    Engine::Physics::SyncTransforms();
}

void EnemyBoltwingBoss::FinishStageChange(int stage) {
    SetLimbsEnabled(true);
    // The body becomes dynamic before the base finishes the change, undoing the kinematic state
    // set at its start.
    if (StandRigidbody()) StandRigidbody()->SetType(Engine::BodyType::Dynamic);
    EnemyBossGeneric::FinishStageChange(stage);
}

void EnemyBoltwingBoss::FinishGame() {
    // Stops the recoloring before the base ends the game.
    Engine::Tweens::Kill(colorTweenId);
    EnemyBossGeneric::FinishGame();
}

}  // namespace Trazzle
