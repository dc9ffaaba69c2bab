#include "levels/modes/BirdHuntEnemy.h"

#include "game/modes/GameModeExtension.h"
#include "levels/modes/BirdHuntBehaviourComponent.h"
#include "levels/modes/EnemyBonusDropComponent.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LevelTargetAnimation.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<BirdHuntEnemy> birdHuntEnemy("BirdHuntEnemy");

ShooterColorType BirdHuntEnemy::ColorType() const {
    return GameModeExtension::IsBoltwingLiveOps(CurrentGameMode()) ? ShooterColorType::None : ShooterColorType::Default;
}

void BirdHuntEnemy::MarkHitted() {
    if (IsHitted()) return;
    SetHitted(true);
    InvokeHittedEvent();
}

// The one that throws it comes after those who see it fall.
LevelTarget::Components BirdHuntEnemy::CreateComponents() const {
    return {std::make_shared<HittedLevelTargetComponent>(),
            std::make_shared<RagdollLevelTargetComponent>(),
            std::make_shared<EnemySounds>(),
            std::make_shared<LimbsVisualDamageBirdHuntLevelTargetComponent>(Limbs()),
            std::make_shared<EnemyAnimation>(
                SkeletonAnimation(),
                TargetComponents::AnimationNames(&LevelTargetAnimationNamesSettings::enemyAnimationNames)),
            std::make_shared<EnemyBonusDropComponent>(),
            std::make_shared<BirdHuntBehaviourComponent>(),
            std::make_shared<BirdHuntDamageHandleComponent>()};
}

}  // namespace Trazzle
