#include "levels/controllers/LevelTargetController.h"

#include "levels/shooting/input/Shooter.h"
#include "levels/targets/LevelTarget.h"

// PROVISIONAL: targets report nothing yet.
namespace Trazzle {

class IFieldCheckRule {};
class ILeftObjectHandler {};
class LevelHostage : public LevelTarget {};

LevelTargetController::LevelTargetController() = default;
LevelTargetController::~LevelTargetController() = default;

void LevelTargetController::Add(LevelTarget* target) { allTargets.emplace_back(target); }
void LevelTargetController::Remove(LevelTarget* target) { std::erase(allTargets, Engine::Ref<LevelTarget>(target)); }
bool LevelTargetController::IsAllEnemiesHitted() const { return false; }
int LevelTargetController::GetAliveEnemiesCount(ShooterColorType) const { return 0; }
int LevelTargetController::GetEnemiesCount(ShooterColorType) const { return 0; }
std::vector<EnemyBossBase*> LevelTargetController::GetBosses() const { return {}; }
void LevelTargetController::MarkFriendlyTargetsImmortal() {}
void LevelTargetController::IncrementKilledEnemies(LevelTarget*) {}
void LevelTargetController::Initialize() {}
void LevelTargetController::Deinitialize() { allTargets.clear(); }
void LevelTargetController::OnCheckGameZone() {}

}  // namespace Trazzle
