#include "levels/modes/BirdHuntEnemy.h"

#include "game/modes/GameModeExtension.h"
#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<BirdHuntEnemy> birdHuntEnemy("BirdHuntEnemy");

ShooterColorType BirdHuntEnemy::ColorType() const {
    return GameModeExtension::IsBoltwingLiveOps(CurrentGameMode()) ? ShooterColorType::None : ShooterColorType::Default;
}

LevelTarget::Components BirdHuntEnemy::CreateComponents() { return TargetComponents::OfBirdHuntEnemy(*this); }

}  // namespace Trazzle
