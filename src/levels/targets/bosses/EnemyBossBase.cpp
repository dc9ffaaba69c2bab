#include "levels/targets/bosses/EnemyBossBase.h"

#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/targets/bosses/BossHealthBar.h"
#include "levels/targets/bosses/BossSounds.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/components/FixedJointLevelTargetComponent.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LimbsLiquidLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollAppliers.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/StandLevelTargetComponent.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

float EnemyBossBase::ObjectsFreeFallDelay() const {
    return IngameData::Settings().bossLevelSettings->objectFreeFallDelay;
}

Engine::Vector3 EnemyBossBase::CenterPosition() const {
    return centerRoot ? centerRoot->Position() : Owner().Position();
}

LevelTarget::Components EnemyBossBase::Body(const Components& visualDamage) const {
    return {std::make_shared<StandLevelTargetComponent>(StandColliders()),
            std::make_shared<HittedLevelTargetComponent>(),
            std::make_shared<LimbPartsImpulsLevelTargetComponent>(LimbsParts()),
            std::make_shared<LimbsLiquidLevelTargetComponent>(Limbs()),
            visualDamage,
            std::make_shared<FixedJointLevelTargetComponent>(),
            std::make_shared<ImpulsRagdollApplyLevelTargetComponent>(Limbs()),
            std::make_shared<RagdollEffectsComponent>(),
            std::make_shared<BossSounds>(),
            std::make_shared<LevelTargetImmortalityComponent>(),
            std::make_shared<StageHealthBarLevelTargetComponent>(HealthBar())};
}

void EnemyBossBase::StartGame(GameMode mode, Trazzle::WeaponType weapon, Engine::Node* levelTransform) {
    LevelTarget::StartGame(mode, weapon, levelTransform);
    isDefeated = false;
}

void EnemyBossBase::FinishGame() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    stageChangeTask = nullptr;
    LevelTarget::FinishGame();
}

// The ragdoll is made of another skin than the one that is worn.
void EnemyBossBase::MarkDefeated() {
    isDefeated = true;
    SetHitted(true);
    Engine::SkeletonAnimation* skeletonAnimation = SkeletonAnimation();
    Engine::Skeleton* pose = skeletonAnimation ? skeletonAnimation->Pose() : nullptr;
    const auto worn = pose ? pose->Skin() : nullptr;
    if (pose) pose->SetSkin(SkinWithBoundingBoxesName());
    ApplyRagdoll();
    InvokeDefeatEvent();
    if (!pose) return;
    skeletonAnimation->Pose()->SetSkin(worn);
    skeletonAnimation->Update(0);
}

void EnemyBossBase::SetLimbsEnabled(bool enabled) {
    CommonUtility::SetObjectActive(limbsRoot, enabled);
    CommonUtility::SetObjectActive(stageChangeRoot, !enabled);
}

void EnemyBossBase::SetSlotsColor(Engine::Color color) {
    Engine::SkeletonAnimation* skeletonAnimation = SkeletonAnimation();
    if (!skeletonAnimation || !skeletonAnimation->Pose()) return;
    for (Engine::Slot& slot : skeletonAnimation->Pose()->Slots()) slot.SetTint(color);
}

void EnemyBossBase::ApplySkin(int skinIndex) {
    const std::vector<std::string> skins = AvailableSkins();
    if (skinIndex < 0 || skinIndex >= static_cast<int>(skins.size()))
        return CustomDebug::LogFormat("There is no boss skin {0}", skinIndex);
    Engine::SkeletonAnimation* skeletonAnimation = SkeletonAnimation();
    if (!skeletonAnimation || !skeletonAnimation->Data()) return;
    skeletonAnimation->Initialize(true);
    const std::string& name = skins[static_cast<size_t>(skinIndex)];
    if (!skeletonAnimation->Pose()->SetSkin(name))
        return CustomDebug::LogFormat("Cannot find skin. Index : {0}, name : {1}", skinIndex, name);
    skeletonAnimation->Pose()->SetSlotsToSetupPose();
    skeletonAnimation->Update(0);
}

void EnemyBossBase::SetupStageData() {
    Owner().SetPosition(CurrentStageData().position);
    Owner().SetEuler(CurrentStageData().rotation);
    if (StandRigidbody()) StandRigidbody()->SetType(Engine::BodyType::Static);
    Engine::Physics::SyncTransforms();
}

void EnemyBossBase::StartStageChange(const StageLevelObjectData& data, int stage) {
    LevelTarget::StartStageChange(data, stage);
    const auto change = [this] {
        stageChangeTask = nullptr;
        OnStateChanged();
    };
    stageChangeTask = Scheduler::Instance().CallMethodWithDelay(this, {this, change}, ObjectsFreeFallDelay());
}

void EnemyBossBase::FinishStageChange(int stage) {
    if (stageChangeTask) Scheduler::Instance().UnscheduleTask(std::exchange(stageChangeTask, nullptr));
    LevelTarget::FinishStageChange(stage);
}

void EnemyBossBase::ReturnToStage(const StageLevelObjectData& data, int stage) {
    LevelTarget::ReturnToStage(data, stage);
    SetupStageData();
}

void EnemyBossBase::Fields(Engine::FieldVisitor& visit) {
    FigureLevelTarget::Fields(visit);
    FIELDS(healthBar, centerRoot, stageChangeRoot, limbsRoot);
}

}  // namespace Trazzle
