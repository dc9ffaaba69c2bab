#pragma once

#include "engine/scene/Routine.h"
#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

class EnemyBossBase;

// The damage that a hit leaves, and where.
struct BossHitFxInfo {
    Engine::Ref<Engine::Node> root;
    std::string effectKey;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(root, effectKey); }
};

// Shows how a boss suffers: one more damage effect for each stage, and a great end.
class StageLevelTargetFxComponent final : public LevelTargetComponent {
public:
    // One record for each stage.
    StageLevelTargetFxComponent(std::vector<BossHitFxInfo> fxHitData, std::string destroyFxKey);

    void Enable() override;
    void Disable() override;

private:
    void Stage_OnStartChangeStage();
    void Stage_OnFinishChangeStage();
    void Level_OnLevelStateChanged(LevelState state);
    void EnemyBoss_OnHitted(LevelTarget* target);
    void EnemyBoss_OnDefeated(LevelTarget* target);
    void ListenToHits();
    void UndoDamage();
    void DestroyDamageFxs();
    // Waits in real time.
    Engine::Routine DefeatFxRoutine();
    void StartDefeat();
    void StopDefeat();

    const std::vector<BossHitFxInfo> fxHitData;
    const std::string destroyFxKey;
    EnemyBossBase* enemyBoss = nullptr;
    size_t fxHitsIterator = 0;  // the next to show
    std::vector<Effects::EffectLoan> damageEffectHandlers;
    Effects::EffectLoan currentHandler;  // of the stage's hit
    Engine::RoutineHandle defeatRoutine;
};

}  // namespace Trazzle
