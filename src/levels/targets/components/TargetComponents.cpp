#include "levels/targets/components/TargetComponents.h"

#include "game/IngameData.h"
#include "game/player/PlayerData.h"
#include "levels/modes/BirdHuntBehaviourComponent.h"
#include "levels/shooting/input/Shooter.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/bosses/BossAnimation.h"
#include "levels/targets/bosses/BossSounds.h"
#include "levels/targets/bosses/EnemyBoltwingBoss.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "levels/targets/bosses/StageLevelTargetFxComponent.h"
#include "levels/targets/components/AccelerationRagdollApplier.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/FixedJointLevelTargetComponent.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LevelTargetAnimation.h"
#include "levels/targets/components/LevelTargetLooks.h"
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"
#include "levels/targets/components/LimbsLiquidLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/PullLevelTargetEffectComponent.h"
#include "levels/targets/components/RagdollAppliers.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/SpeechBubbleComponent.h"
#include "levels/targets/components/StandLevelTargetComponent.h"

namespace Trazzle {

namespace {

class List {
public:
    template <class T, class... Arguments>
    List& Add(Arguments&&... arguments) {
        components.push_back(std::make_unique<T>(std::forward<Arguments>(arguments)...));
        return *this;
    }
    LevelTarget::Components Take() { return std::move(components); }

private:
    LevelTarget::Components components;
};

// Where content has none, nothing plays.
template <class Names>
const Names* NamesOf(Engine::Ref<Names> LevelTargetAnimationNamesSettings::*kind) {
    static const Names none;
    const auto& settings = IngameData::Settings().levelTargetAnimationNamesSettings;
    const Names* names = settings ? (*settings.*kind).Get() : nullptr;
    return names ? names : &none;
}

// What everybody has who stands, can be hit, and then falls.
void AddBody(List& list, const LevelTarget& target) {
    list.Add<StandLevelTargetComponent>(target.StandColliders())
        .Add<HittedLevelTargetComponent>()
        .Add<RotationRagdollApplyLevelTargetComponent>()
        .Add<RagdollLevelTargetComponent>()
        .Add<LimbPartsImpulsLevelTargetComponent>(target.LimbsParts())
        .Add<LimbsLiquidLevelTargetComponent>(target.Limbs())
        .Add<FixedJointLevelTargetComponent>()
        .Add<AccelerationRagdollApplier>()
        .Add<ImpulsRagdollApplyLevelTargetComponent>(target.Limbs())
        .Add<RagdollEffectsComponent>()
        .Add<EnemySounds>()
        .Add<LevelTargetImmortalityComponent>()
        .Add<LimbsLaserLevelTargetComponent>();
}

template <class VisualDamage>
void AddBossBody(List& list, const EnemyBossBase& boss) {
    list.Add<StandLevelTargetComponent>(boss.StandColliders())
        .Add<HittedLevelTargetComponent>()
        .Add<LimbPartsImpulsLevelTargetComponent>(boss.LimbsParts())
        .Add<LimbsLiquidLevelTargetComponent>(boss.Limbs());
    list.Add<VisualDamage>(boss.Limbs());
    list.Add<FixedJointLevelTargetComponent>()
        .Add<ImpulsRagdollApplyLevelTargetComponent>(boss.Limbs())
        .Add<RagdollEffectsComponent>()
        .Add<BossSounds>()
        .Add<LevelTargetImmortalityComponent>()
        .Add<StageHealthBarLevelTargetComponent>(boss.HealthBar());
}

}  // namespace

LevelTarget::Components TargetComponents::OfEnemy(const LevelTarget& enemy) {
    List list;
    AddBody(list, enemy);
    list.Add<LevelTargetColorSkinComponent>()
        .Add<LevelTargetHighlightComponent>()
        .Add<PullObjectRagdollApplyLevelTargetComponent>()
        .Add<PullLevelTargetEffectComponent>()
        .Add<LoserBubbleComponent>()
        .Add<LimbsVisualDamageBoltwingLevelsLevelTarget>(enemy.Limbs())
        .Add<EnemyAnimation>(enemy.SkeletonAnimation(),
                             NamesOf(&LevelTargetAnimationNamesSettings::enemyAnimationNames));
    return list.Take();
}

// The one that throws it comes after those who see it fall.
LevelTarget::Components TargetComponents::OfBirdHuntEnemy(const LevelTarget& enemy) {
    List list;
    list.Add<HittedLevelTargetComponent>()
        .Add<RagdollLevelTargetComponent>()
        .Add<EnemySounds>()
        .Add<LimbsVisualDamageBirdHuntLevelTargetComponent>(enemy.Limbs())
        .Add<EnemyAnimation>(enemy.SkeletonAnimation(),
                             NamesOf(&LevelTargetAnimationNamesSettings::enemyAnimationNames))
        .Add<EnemyBonusDropComponent>()
        .Add<BirdHuntBehaviourComponent>()
        .Add<BirdHuntDamageHandleComponent>();
    return list.Take();
}

LevelTarget::Components TargetComponents::OfHostage(const LevelTarget& hostage) {
    List list;
    AddBody(list, hostage);
    list.Add<HelpBubbleComponent>()
        .Add<LevelTargetColorSkinComponent>()
        .Add<PullLevelTargetEffectComponent>()
        .Add<LimbsVisualDamageHostageComponent>(hostage.Limbs())
        .Add<HostageAnimation>(hostage.SkeletonAnimation(),
                               NamesOf(&LevelTargetAnimationNamesSettings::hostageAnimationNames));
    return list.Take();
}

LevelTarget::Components TargetComponents::OfShooter(const Shooter& shooter) {
    List list;
    list.Add<LevelTargetImmortalityComponent>()
        .Add<RagdollEffectsComponent>()
        .Add<HittedLevelTargetComponent>()
        .Add<RagdollLevelTargetComponent>()
        .Add<LimbPartsImpulsLevelTargetComponent>(shooter.LimbsParts())
        .Add<EnemySounds>();
    if (PlayerData::IsUaKillingShootersEnabled()) {
        list.Add<StandLevelTargetComponent>(shooter.StandColliders())
            .Add<LevelTargetPhysicalObjectRagdollComponent>(shooter.ProjectileLeftCollisionNotifier())
            .Add<LimbsVisualDamageLevelTargetComponent>(shooter.Limbs());
    }
    return list.Take();
}

LevelTarget::Components TargetComponents::OfBoss(const EnemyBoss& boss) {
    List list;
    AddBossBody<LimbsVisualDamageLevelTargetComponent>(list, boss);
    list.Add<BossAttackStageLevelTargetComponent>()
        .Add<RagdollLevelTargetComponent>()
        .Add<MotionEffectLevelTargetComponent>()
        .Add<LimbsLaserLevelTargetComponent>()
        .Add<LevelTargetRocketLaunchComponent>()
        .Add<LevelTargetRocketLaunchSfxComponent>()
        .Add<LevelTargetRocketTrajectoryComponent>()
        .Add<BossIdleFxComponent>(boss.IdleEffects())
        .Add<BossShotFxComponent>()
        .Add<StageLevelTargetFxComponent>(boss.HitFxInfo(), boss.DestroyFxKey())
        .Add<LevelTargetConstHighlightComponent>()
        .Add<BossAnimation>(boss.SkeletonAnimation(), NamesOf(&LevelTargetAnimationNamesSettings::bossAnimationNames));
    return list.Take();
}

LevelTarget::Components TargetComponents::OfBoltwingBoss(const EnemyBoltwingBoss& boss) {
    List list;
    AddBossBody<LimbsVisualDamageBoltwingLevelsLevelTarget>(list, boss);
    list.Add<RagdollLevelTargetComponent>()
        .Add<LimbsLaserLevelTargetComponent>()
        .Add<BossAnimationBase>(boss.SkeletonAnimation(),
                                NamesOf(&LevelTargetAnimationNamesSettings::boltwingBossAnimationNames))
        .Add<BossHitStageLevelTargetComponent>();
    return list.Take();
}

}  // namespace Trazzle
