#pragma once

#include "engine/base/Guid.h"
#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/targets/bosses/RocketLaunchData.h"

// The rockets of a boss: the lines that announce them, the launch, and what it looks and sounds like.
namespace Trazzle {

class EnemyBoss;
class LevelProjectileController;
class TrajectoryDrawer;
class Weapon;

// Fires all rockets of the stage as soon as the player has finished a drawing, and tells when the last one is gone.
class LevelTargetRocketLaunchComponent final : public LevelTargetComponent {
public:
    using Rockets = std::vector<RocketLaunchData::Data>;

    static inline Engine::Event<const Rockets&> OnRocketsLaunched;
    // May come more than once in an attempt.
    static inline Engine::Event<> OnAllRocketsDestroyed;

    LevelTargetRocketLaunchComponent();
    ~LevelTargetRocketLaunchComponent() override;

    void Enable() override;
    void Disable() override;

private:
    void Level_OnLevelStateChanged(LevelState state);
    void LaunchRockets();
    void CheckRocketsLeft();
    void StopWaiting();

    LevelProjectileController& projectileController;
    EnemyBoss* enemyBoss = nullptr;
    std::unique_ptr<Weapon> weapon;
};

// Tells on the line of a rocket whose arrow stops it.
class RocketMark final : public Engine::Component {};

// Draws where the rockets of the stage will fly, once the boss is there.
class LevelTargetRocketTrajectoryComponent final : public LevelTargetComponent {
public:
    LevelTargetRocketTrajectoryComponent();
    ~LevelTargetRocketTrajectoryComponent() override;

    void Enable() override;
    void Disable() override;
    void ClearTrajectories();

private:
    void EnemyBoss_OnAppeared();
    void StageLevelTargetComponent_OnShouldChangeStage(int, LevelTarget*) { ClearTrajectories(); }
    void EnemyBoss_OnDefeated(LevelTarget*) { ClearTrajectories(); }
    void Level_OnLevelStateChanged(LevelState state);
    void Draw(const RocketLaunchData::Data& rocket, float delay);
    void AddMark(ShooterColorType color, Engine::Vector3 place);

    EnemyBoss* enemyBoss = nullptr;
    std::vector<std::unique_ptr<TrajectoryDrawer>> rocketDrawers;
    std::vector<Engine::Ref<Engine::Node>> marks;
    Engine::Guid drawTrajectoriesGuid = Engine::Guid::New();
};

// Is heard at every launch.
class LevelTargetRocketLaunchSfxComponent final : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void LevelTargetRocketLaunchComponent_OnRocketsLaunched(const LevelTargetRocketLaunchComponent::Rockets&);
};

// Turns the launchers towards the paths of their rockets, and lets them flash.
class BossShotFxComponent final : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void LevelTargetRocketLaunchComponent_OnRocketsLaunched(const LevelTargetRocketLaunchComponent::Rockets& rockets);
    void Shoot(const RocketLaunchData::Data& rocket) const;

    EnemyBoss* enemyBoss = nullptr;
};

}  // namespace Trazzle
