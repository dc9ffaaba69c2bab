#include "levels/targets/LevelEnemy.h"

#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/components/LevelTargetAnimation.h"
#include "levels/targets/components/LevelTargetLooks.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/PullLevelTargetEffectComponent.h"
#include "levels/targets/components/RagdollAppliers.h"
#include "levels/targets/components/SpeechBubbleComponent.h"
#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelEnemy> levelEnemy("LevelEnemy");

bool LevelEnemy::ShouldLoadColorData() const {
    const LevelContext* context = Context();
    return !context || !GameModeExtension::IsBoltwingLiveOps(context->Mode());
}

ShooterColorType LevelEnemy::ColorType() const {
    return ShouldLoadColorData() ? LevelTarget::ColorType() : ShooterColorType::None;
}

void LevelEnemy::RefreshVisualColor() {
    if (!GameModeExtension::IsBoltwingLiveOps(CurrentGameMode())) LevelTarget::RefreshVisualColor();
}

LevelTarget::Components LevelEnemy::CreateComponents() const {
    return {TargetComponents::StandingBody(*this),
            std::make_shared<LevelTargetColorSkinComponent>(),
            std::make_shared<LevelTargetHighlightComponent>(),
            std::make_shared<PullObjectRagdollApplyLevelTargetComponent>(),
            std::make_shared<PullLevelTargetEffectComponent>(),
            std::make_shared<LoserBubbleComponent>(),
            std::make_shared<LimbsVisualDamageBoltwingLevelsLevelTarget>(Limbs()),
            std::make_shared<EnemyAnimation>(
                SkeletonAnimation(),
                TargetComponents::AnimationNames(&LevelTargetAnimationNamesSettings::enemyAnimationNames))};
}

void LevelEnemy::Fields(Engine::FieldVisitor& visit) {
    TeleportableLevelTarget::Fields(visit);
    FIELDS(enemyBodyType);
}

}  // namespace Trazzle
