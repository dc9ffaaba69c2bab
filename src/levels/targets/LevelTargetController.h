#pragma once

#include <vector>

#include "game/types/LevelTargetType.h"
#include "game/types/ShooterColorType.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/base/LevelObjectsFieldController.h"

namespace Trazzle {

class EnemyBossBase;
class ILeftObjectHandler;
class IFieldCheckRule;
class LevelHostage;
class LevelObject;
class LevelTarget;
class Shooter;

// Knows every target of the level, and reports each one that is defeated.
class LevelTargetController final : public LevelObjectsFieldController, public ILevelEnemies {
public:
    // Once for each defeated target.
    Engine::Event<LevelTargetType> OnTargetHitted;

    LevelTargetController();
    ~LevelTargetController() override;

    // Targets come while the level is being built, before the controller is initialized.
    void Add(LevelTarget* target);
    void Remove(LevelTarget* target);

    // True without enemies, too.
    bool IsAllEnemiesHitted() const;
    bool IsAllEnemiesHitted(ShooterColorType colorType) const override { return GetAliveEnemiesCount(colorType) == 0; }
    int GetAliveEnemiesCount(ShooterColorType colorType) const;
    int GetEnemiesCount(ShooterColorType colorType) const;
    // In view.
    bool IsAnyEnemyFalling() const;
    bool IsAnyFriendDoomed() const;
    // Unhurt so far.
    bool IsAnyFriendKnockedOver() const;
    const std::vector<Engine::Ref<Shooter>>& GetShooters() const { return shooters; }
    std::vector<EnemyBossBase*> GetBosses() const;

    // Nothing may spoil a level that is won.
    void MarkFriendlyTargetsImmortal();
    void IncrementKilledEnemies(LevelTarget* hitTarget);

    void Initialize() override;
    void Deinitialize() override;

private:
    // Nothing, and a line in the log, when the class does not fit the type.
    bool Classify(LevelTarget& target);
    void OnCheckGameZone() override;
    void HandleDefeated(LevelTarget* target);
    void HandleHitted(LevelTarget* target);
    void HandleGameFinished(LevelObject* object);

    std::vector<Engine::Ref<LevelTarget>> allTargets;
    std::vector<Engine::Ref<LevelTarget>> enemies;  // bosses, too
    std::vector<Engine::Ref<LevelHostage>> hostages;
    std::vector<Engine::Ref<Shooter>> shooters;
    std::unique_ptr<IFieldCheckRule> fieldCheckRule;
    std::unique_ptr<ILeftObjectHandler> leftObjectHandler;
};

}  // namespace Trazzle
