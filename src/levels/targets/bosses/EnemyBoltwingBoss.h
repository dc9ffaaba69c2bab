#pragma once

#include "levels/targets/bosses/EnemyBossBase.h"

namespace Trazzle {

// The boss of the aiming modes. It vanishes between the stages, and shows up elsewhere.
class EnemyBoltwingBoss final : public EnemyBossGeneric<BossSerializableData> {
public:
    std::string SkinWithBoundingBoxesName() const override;
    std::vector<std::string> AvailableSkins() const override;
    void OnStateChanged() override { ChangeStage(); }
    void ApplyRagdoll() override;

    // To its next place.
    void ChangeStage();

    void StartStageChange(const StageLevelObjectData& data, int stage) override;
    void FinishStageChange(int stage) override;
    void FinishGame() override;

protected:
    Components CreateComponents() const override;

private:
    void FadeOut();
    void Appear(const std::string& effect);

    Engine::Vector3 nextStageTargetPosition;
    Engine::Guid colorTweenId;  // of this stage's fades
};

}  // namespace Trazzle
