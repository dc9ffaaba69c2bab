#include "levels/targets/LevelTargetController.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/Shortcuts.h"
#include "levels/looks/IngameCamera.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/targets/LeftObjectRules.h"
#include "levels/targets/LevelEnemy.h"
#include "levels/targets/LevelHostage.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

// False, and a line in the log, for an object of another class.
template <class T, class List>
bool Put(LevelTarget& target, List& list, const char* className) {
    T* fitting = dynamic_cast<T*>(&target);
    if (!fitting) {
        CustomDebug::LogFormat("Error. Type is {0}, but not implement {1} class.", target.Type(), className);
        return false;
    }
    list.emplace_back(fitting);
    return true;
}

}  // namespace

LevelTargetController::LevelTargetController() = default;
LevelTargetController::~LevelTargetController() = default;

void LevelTargetController::Initialize() {
    LevelObjectsFieldController::Initialize();
    const auto isOutside = [this](Engine::Vector3 position) { return IsOutOfGameZone(position); };
    if (Context() && Context()->IsBirdHunt()) {
        fieldCheckRule = std::make_unique<ExternalFieldCheckRule>(isOutside);
        leftObjectHandler = std::make_unique<HuntLeftObjectHandler>();
        return;
    }
    fieldCheckRule = std::make_unique<CommonFieldCheckRule>(isOutside);
    leftObjectHandler = std::make_unique<CommonLeftObjectHandler>();
}

void LevelTargetController::Deinitialize() {
    allTargets.clear();
    shooters.clear();
    hostages.clear();
    enemies.clear();
}

void LevelTargetController::Add(LevelTarget* target) {
    if (!Classify(*target)) return;
    listening.To(target->OnDefeated, this, &LevelTargetController::HandleDefeated);
    listening.To(target->OnHitted, this, &LevelTargetController::HandleHitted);
    listening.To(target->OnGameFinished, this, &LevelTargetController::HandleGameFinished);
    allTargets.emplace_back(target);
}

bool LevelTargetController::Classify(LevelTarget& target) {
    switch (target.Type()) {
        case LevelTargetType::Shooter:
            return Put<Shooter>(target, shooters, "Shooter");
        case LevelTargetType::Hostage:
            return Put<LevelHostage>(target, hostages, "LevelHostage");
        case LevelTargetType::Enemy:
            return Put<LevelEnemy>(target, enemies, "LevelEnemy");
        case LevelTargetType::Boss:
            return Put<EnemyBossBase>(target, enemies, "EnemyBossBase");
        default:
            CustomDebug::Log("Wrong level target added.");
            return false;
    }
}

void LevelTargetController::Remove(LevelTarget* target) {
    if (!target) return;
    listening.NoMoreTo(target->OnDefeated);
    listening.NoMoreTo(target->OnHitted);
    listening.NoMoreTo(target->OnGameFinished);
    const auto isIt = [target](const auto& other) { return other.Get() == target; };
    std::erase_if(allTargets, isIt);
    std::erase_if(enemies, isIt);
    std::erase_if(hostages, isIt);
    std::erase_if(shooters, isIt);
}

bool LevelTargetController::IsAllEnemiesHitted() const {
    return std::all_of(enemies.begin(), enemies.end(), [](const auto& enemy) { return !enemy || enemy->IsHitted(); });
}

int LevelTargetController::GetAliveEnemiesCount(ShooterColorType colorType) const {
    return static_cast<int>(std::count_if(enemies.begin(), enemies.end(), [colorType](const auto& enemy) {
        return enemy && enemy->ColorType() == colorType && !enemy->IsHitted();
    }));
}

int LevelTargetController::GetEnemiesCount(ShooterColorType colorType) const {
    return static_cast<int>(std::count_if(enemies.begin(), enemies.end(), [colorType](const auto& enemy) {
        return enemy && enemy->ColorType() == colorType;
    }));
}

bool LevelTargetController::IsAnyEnemyFalling() const {
    constexpr float slowest = 30;
    const Engine::Rect view = IngameCamera::Instance()->Camera()->View();
    return std::any_of(enemies.begin(), enemies.end(), [&view](const auto& enemy) {
        const Engine::Ragdoll* ragdoll = enemy ? enemy->Ragdoll2D() : nullptr;
        const Engine::Rigidbody* body = ragdoll ? ragdoll->RootBody() : nullptr;
        return body && body->Velocity().y < -slowest && view.Contains(body->Position());
    });
}

bool LevelTargetController::IsAnyFriendDoomed() const {
    return std::any_of(allTargets.begin(), allTargets.end(), [](const auto& target) {
        return target && LevelTargetTypeExtension::IsFriendly(target->Type()) && target->IsDoomed();
    });
}

bool LevelTargetController::IsAnyFriendKnockedOver() const {
    return std::any_of(allTargets.begin(), allTargets.end(), [](const auto& target) {
        return target && LevelTargetTypeExtension::IsFriendly(target->Type()) && !target->IsHitted() &&
               target->Ragdoll2D() && target->Ragdoll2D()->IsActive();
    });
}

std::vector<EnemyBossBase*> LevelTargetController::GetBosses() const {
    std::vector<EnemyBossBase*> bosses;
    for (const Engine::Ref<LevelTarget>& enemy : enemies) {
        if (auto* boss = dynamic_cast<EnemyBossBase*>(enemy.Get())) bosses.push_back(boss);
    }
    return bosses;
}

void LevelTargetController::MarkFriendlyTargetsImmortal() {
    for (const Engine::Ref<LevelTarget>& target : std::vector(allTargets)) {
        if (target && LevelTargetTypeExtension::IsFriendly(target->Type())) target->SetImmortal(true);
    }
}

void LevelTargetController::IncrementKilledEnemies(LevelTarget* hitTarget) {
    LevelProgressObserver::TriggerKillEnemy(hitTarget);
}

void LevelTargetController::HandleDefeated(LevelTarget* target) {
    const LevelTargetType type = target->Type();
    if (type == LevelTargetType::Enemy) IncrementKilledEnemies(target);
    OnTargetHitted.Raise(type);
}

void LevelTargetController::HandleHitted(LevelTarget* target) {
    if (leftObjectHandler) leftObjectHandler->HandleKilledTarget(*target);
}

void LevelTargetController::HandleGameFinished(LevelObject* object) { Remove(dynamic_cast<LevelTarget*>(object)); }

void LevelTargetController::OnCheckGameZone() {
    for (size_t i = allTargets.size(); i-- > 0;) {
        LevelTarget* target = i < allTargets.size() ? allTargets[i].Get() : nullptr;
        if (target && fieldCheckRule->IsMatching(*target)) leftObjectHandler->HandleLeftTarget(*target);
    }
}

}  // namespace Trazzle
