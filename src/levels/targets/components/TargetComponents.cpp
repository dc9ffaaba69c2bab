#include "levels/targets/components/TargetComponents.h"

#include "app/content/IngameData.h"
#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/Shooter.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/components/AccelerationRagdollApplier.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/FixedJointLevelTargetComponent.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LevelTargetAnimation.h"
#include "levels/targets/components/LevelTargetLooks.h"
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

const LevelContext* Context() { return GameServices::Instance()->LevelEnvironment().Context(); }

const EnemyAnimationNames* NamesOf(Engine::Ref<EnemyAnimationNames> LevelTargetAnimationNamesSettings::*kind) {
    const auto& settings = IngameData::Settings().levelTargetAnimationNamesSettings;
    return settings ? (*settings.*kind).Get() : nullptr;
}

// What everybody has who stands, can be hit, and then falls.
// PROVISIONAL: without acid and lasers.
void AddBody(List& list, const LevelTarget& target) {
    list.Add<StandLevelTargetComponent>(target.StandColliders())
        .Add<HittedLevelTargetComponent>()
        .Add<RotationRagdollApplyLevelTargetComponent>()
        .Add<RagdollLevelTargetComponent>()
        .Add<LimbPartsImpulsLevelTargetComponent>(target.LimbsParts())
        .Add<FixedJointLevelTargetComponent>()
        .Add<AccelerationRagdollApplier>()
        .Add<ImpulsRagdollApplyLevelTargetComponent>(target.Limbs())
        .Add<RagdollEffectsComponent>()
        .Add<EnemySounds>()
        .Add<LevelTargetImmortalityComponent>();
}

}  // namespace

LevelTarget::Components TargetComponents::OfEnemy(const LevelTarget& enemy) {
    List list;
    AddBody(list, enemy);
    list.Add<LevelTargetColorSkinComponent>()
        .Add<LevelTargetHighlightComponent>()
        .Add<PullObjectRagdollApplyLevelTargetComponent>()
        .Add<PullLevelTargetEffectComponent>()
        .Add<LoserBubbleComponent>();
    if (!Context() || Context()->Mode() == GameMode::Draw) {
        list.Add<LimbsVisualDamageLevelTargetComponent>(enemy.Limbs());
    } else {
        list.Add<LimbsVisualDamageBoltwingLevelsLevelTarget>(enemy.Limbs());
    }
    list.Add<EnemyAnimation>(enemy.SkeletonAnimation(),
                             NamesOf(&LevelTargetAnimationNamesSettings::enemyAnimationNames));
    return list.Take();
}

LevelTarget::Components TargetComponents::OfHostage(const LevelTarget& hostage) {
    List list;
    AddBody(list, hostage);
    list.Add<HelpBubbleComponent>().Add<LevelTargetColorSkinComponent>().Add<PullLevelTargetEffectComponent>();
    if (!Context() || !Context()->IsBonusLevel()) list.Add<LimbsVisualDamageLevelTargetComponent>(hostage.Limbs());
    list.Add<HostageAnimation>(hostage.SkeletonAnimation(),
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

}  // namespace Trazzle
