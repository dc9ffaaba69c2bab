#include "levels/targets/LevelEnemy.h"

#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelEnemy> levelEnemy("LevelEnemy");

bool LevelEnemy::ShouldLoadColorData() const {
    const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
    return !context || !GameModeExtension::IsBoltwingLiveOps(context->Mode());
}

ShooterColorType LevelEnemy::ColorType() const {
    return ShouldLoadColorData() ? LevelTarget::ColorType() : ShooterColorType::None;
}

void LevelEnemy::RefreshVisualColor() {
    if (!GameModeExtension::IsBoltwingLiveOps(CurrentGameMode())) LevelTarget::RefreshVisualColor();
}

LevelTarget::Components LevelEnemy::CreateComponents() { return TargetComponents::OfEnemy(*this); }

void LevelEnemy::Fields(Engine::FieldVisitor& visit) {
    LevelTarget::Fields(visit);
    FIELDS(skeletonAnimation, ragdoll2D, currentRenderer, enemyBodyType);
}

}  // namespace Trazzle
