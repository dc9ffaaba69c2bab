#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

class EnemyBoltwingBoss;
class EnemyBoss;
class Shooter;

// Which components each kind of target has, in the order in which they react.
struct TargetComponents {
    static LevelTarget::Components OfEnemy(const LevelTarget& enemy);
    static LevelTarget::Components OfBirdHuntEnemy(const LevelTarget& enemy);
    static LevelTarget::Components OfHostage(const LevelTarget& hostage);
    static LevelTarget::Components OfShooter(const Shooter& shooter);
    static LevelTarget::Components OfBoss(const EnemyBoss& boss);
    static LevelTarget::Components OfBoltwingBoss(const EnemyBoltwingBoss& boss);
};

}  // namespace Trazzle
