#include "levels/targets/bosses/StageLevelTargetFxComponent.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/SceneActorLifecycle.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/looks/IngameCamera.h"
#include "levels/progress/LevelStages.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

namespace {

const BossLevelTargetSettings& Settings() { return *IngameData::Settings().bossLevelTargetSettings; }
void ShakeCamera() {
    IngameCamera::Instance()->Shake(IngameData::Settings().cameraShakeSettings->bossStageChange, true);
}

}  // namespace

StageLevelTargetFxComponent::StageLevelTargetFxComponent(std::vector<BossHitFxInfo> fxHitData, std::string destroyFxKey)
    : fxHitData(std::move(fxHitData)), destroyFxKey(std::move(destroyFxKey)) {}

void StageLevelTargetFxComponent::Enable() {
    enemyBoss = dynamic_cast<EnemyBossBase*>(levelTarget);
    if (!enemyBoss) return Modules::General::CustomDebug::Log("wrong level target type.");
    listening.To(LevelStages::OnStartChangeStage, this, &StageLevelTargetFxComponent::Stage_OnStartChangeStage);
    listening.To(LevelStages::OnFinishChangeStage, this, &StageLevelTargetFxComponent::Stage_OnFinishChangeStage);
    listening.To(LevelEvents::OnLevelStateChanged, this, &StageLevelTargetFxComponent::Level_OnLevelStateChanged);
    listening.To(enemyBoss->OnDefeated, this, &StageLevelTargetFxComponent::EnemyBoss_OnDefeated);
    enemyBoss->SetLimbsEnabled(true);
}

void StageLevelTargetFxComponent::Disable() {
    if (!enemyBoss) return;
    TouchManager::Instance()->SetEnabled(true);
    StopDefeat();
    DestroyDamageFxs();
}

void StageLevelTargetFxComponent::Stage_OnStartChangeStage() {
    if (LevelStages::CurrentStageIndex() != 0) enemyBoss->SetLimbsEnabled(false);
}

void StageLevelTargetFxComponent::Stage_OnFinishChangeStage() {
    currentHandler = nullptr;
    fxHitsIterator = static_cast<size_t>(LevelStages::CurrentStageIndex());
    ListenToHits();
    enemyBoss->SetLimbsEnabled(true);
}

void StageLevelTargetFxComponent::ListenToHits() {
    listening.To(enemyBoss->OnHitted, this, &StageLevelTargetFxComponent::EnemyBoss_OnHitted);
}

void StageLevelTargetFxComponent::EnemyBoss_OnHitted(LevelTarget* target) {
    listening.NoMoreTo(target->OnHitted);
    if (fxHitsIterator < fxHitData.size()) {
        const BossHitFxInfo& damage = fxHitData[fxHitsIterator];
        currentHandler = EffectManager::Instance()->CreateSystem(damage.effectKey, true, {}, {}, damage.root.Get(),
                                                                 TransformMode::Local, true);
        if (currentHandler) {
            currentHandler->Play();
            damageEffectHandlers.push_back(currentHandler);
        }
    }
    ShakeCamera();
}

void StageLevelTargetFxComponent::Level_OnLevelStateChanged(LevelState state) {
    using enum LevelState;
    if (state == Initialized) {
        for (const auto& shake : IngameData::Settings().cameraShakeSettings->bossFirstCome)
            IngameCamera::Instance()->Shake(shake, false);
    }
    if (state != ReturnToInitial) return;
    ListenToHits();
    UndoDamage();
    enemyBoss->SetLimbsEnabled(true);
    StopDefeat();
}

// A new drawing takes back what the last one did.
void StageLevelTargetFxComponent::UndoDamage() {
    if (!currentHandler) return;
    std::erase(damageEffectHandlers, currentHandler);
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(currentHandler, nullptr));
}

void StageLevelTargetFxComponent::DestroyDamageFxs() {
    for (const EffectLoan& effect : std::exchange(damageEffectHandlers, {})) {
        if (effect) EffectManager::Instance()->ReturnHandlerToPool(effect);
    }
}

void StageLevelTargetFxComponent::EnemyBoss_OnDefeated(LevelTarget*) {
    SceneActorLifecycle::StopPlayingFibrelet(defeatRoutine);
    defeatRoutine = SceneActorLifecycle::PlayFiberlet(DefeatFxRoutine());
}

void StageLevelTargetFxComponent::StopDefeat() {
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(defeatRoutine, {}));
    Engine::Tweens::Kill(this);
}

Engine::Routine StageLevelTargetFxComponent::DefeatFxRoutine() {
    const BossLevelTargetSettings& settings = Settings();
    co_await Engine::RealSeconds(settings.startDefeatDelay);
    StartDefeat();
    co_await Engine::RealSeconds(settings.explosionDelay - settings.startDefeatDelay);
    EffectManager::Instance()->PlaySystemOnce(destroyFxKey, enemyBoss->FocusPostion(), enemyBoss->Owner().Rotation());
    co_await Engine::RealSeconds(settings.defeatDelay - settings.explosionDelay);
    DestroyDamageFxs();
    ShakeCamera();
    enemyBoss->FinishGame();
}

void StageLevelTargetFxComponent::StartDefeat() {
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::BOSSDEATH_EXPLOSION);
    const Engine::Vector3 position = enemyBoss->Owner().Position();
    VectorAnimation fall = Settings().defeatMoveToCenterAnimation;
    fall.SetupBeginValue(position);
    fall.SetupEndValue(position - position.Normalized() * Settings().defeatMoveToCenterDistance);
    fall.Play({&enemyBoss->Owner(), &Engine::Node::SetPosition}, this);
    Settings().defeatColorAnimation.Play({enemyBoss, &EnemyBossBase::SetSlotsColor}, this);
}

}  // namespace Trazzle
