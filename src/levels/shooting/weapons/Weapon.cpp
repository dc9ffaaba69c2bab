#include "levels/shooting/weapons/Weapon.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModesInfo.h"
#include "levels/shooting/weapons/WeaponsSettings.h"

namespace Trazzle {

void Weapon::SetProjectilesCount(int value) {
    if (value == projectilesCount) return;
    const int change = value - std::exchange(projectilesCount, value);
    OnProjectilesCountChange.Raise(value, change);
}

Engine::Vector2 Weapon::TrajectoryDirection(const Trajectory& trajectory) {
    if (trajectory.size() == 2) return (trajectory[1] - trajectory[0]).Normalized();
    Modules::General::CustomDebug::Log("Incorrect direction definition");
    return {0, 1};
}

void PathShotWeapon::Shot(const Trajectory& trajectory) {
    Content::Management().CreateProjectile(projectileType, Type(), shooterColorType, trajectory);
    OnShot.Raise({1, 0});
}

void SingleShotWeapon::Shot(const Trajectory& trajectory) {
    Content::Management().CreateProjectile(projectileType, Type(), ShooterColorType::Default, trajectory);
    SetProjectilesCount(ProjectilesCount() - 1);
    OnShot.Raise(TrajectoryDirection(trajectory));
}

BoxSprayShotWeapon::BoxSprayShotWeapon(WeaponType type, Engine::Node* spawnRoot, int projectilesCount)
    : Weapon(type, spawnRoot, projectilesCount) {
    const auto* settings =
        dynamic_cast<const BoltwingShotgunSettings*>(IngameData::Settings().modesInfo->GetSettings(type));
    if (!settings) return;
    spawnWidth = settings->spawnWidth;
    projectilesPerShot = settings->projectilesCountPerShot;
}

void BoxSprayShotWeapon::Shot(const Trajectory& trajectory) {
    const Engine::Vector2 direction = TrajectoryDirection(trajectory);
    const Engine::Vector2 width = Engine::Vector2(-direction.y, direction.x) * spawnWidth;
    const Engine::Vector2 step = width / static_cast<float>(projectilesPerShot + 1);
    const Engine::Vector2 middle = projectilesSpawnRoot ? projectilesSpawnRoot->Position().XY() : trajectory.at(0);
    for (int i = 1; i <= projectilesPerShot; ++i) {
        const Engine::Vector2 place = middle - width / 2 + step * static_cast<float>(i);
        Content::Management().CreateProjectile(projectileType, Type(), ShooterColorType::Default, trajectory, place);
    }
    SetProjectilesCount(ProjectilesCount() - 1);
    OnShot.Raise(direction);
}

}  // namespace Trazzle
