#pragma once

#include "engine/animation/Tweens.h"
#include "levels/looks/IdleEffect.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/bosses/RocketLaunchData.h"
#include "levels/targets/bosses/StageLevelTargetFxComponent.h"

namespace Trazzle {

struct AttackedBossSerializableData : BossSerializableData {
    std::vector<RocketLaunchData> rocketLaunchData;       // for each stage
    std::vector<LevelObjectMoveSettings> stagesMovement;  // for each stage the path that ends at its place there

    void Fields(Engine::FieldVisitor& visit);
};

// The boss of the drawing mode. It flies off and back between the stages, fires rockets, and only shots of the stage's
// colour hurt it.
class EnemyBoss final : public EnemyBossGeneric<AttackedBossSerializableData> {
public:
    using ColorTypes = std::vector<ShooterColorType>;

    struct ShotBoneInfo {
        std::string boneName;
        ShooterColorType colorType = ShooterColorType::None;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(boneName, colorType); }
    };

    Engine::Event<> OnStartLeave;
    Engine::Event<float> OnStartCome;  // back into sight, within so many seconds

    // Of the stage's rockets, in their order, with repetitions.
    const ColorTypes& TrajectoryDrawColorTypes() const { return trajectoryDrawColorTypes; }
    ShooterColorType CurrentStageColorType() const { return currentStageColorType; }
    std::optional<ShooterColorType> StageColorType() const override { return currentStageColorType; }
    // For each stage; empty without a record.
    const std::vector<Trazzle::RocketLaunchData>& RocketLaunchData() const;
    // The launcher of each colour.
    const std::vector<ShotBoneInfo>& ShotBonesInfo() const { return shotBonesInfo; }

    // It goes back in place, and its components stay as they are.
    bool IsHardReturnToInitialState() const override { return false; }
    bool ShouldResetComponentsOnReturn() const override { return false; }

    std::string SkinWithBoundingBoxesName() const override;
    std::vector<std::string> AvailableSkins() const override;
    void OnStateChanged() override {}
    void ApplyRagdoll() override {}

    void StartStageChange(const StageLevelObjectData& data, int stage) override;
    void ReturnToStage(const StageLevelObjectData& data, int stage) override;
    void FinishGame() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;

private:
    using Way = std::vector<Engine::Vector2>;

    // That ends at the boss's place in the stage; empty when there is none.
    Way WayTo(int stage) const;
    Engine::Tween Fly(const Way& way, float duration, float delay, const Engine::Curve& curve);
    void ComeFirst(const Way& way);
    void LeaveAndCome(Way wayOut, const Way& wayIn);
    void Come(const Way& way);
    void Arrive();
    void StopFlying();
    // Things do not stop him in the air.
    void SetSolid(bool isSolid);
    // Only projectiles of a colour that none of the stage's rockets has can hurt the boss.
    void RefreshStageColors(int stage);

    Engine::Ref<Engine::Collider> mainPhysicsCollider;
    std::vector<IdleEffect> idleEffects;
    std::vector<ShotBoneInfo> shotBonesInfo;
    std::vector<BossHitFxInfo> hitFxInfo;  // the damage that shows after the hit of each stage
    std::string destroyFxKey;

    Engine::Guid moveTweenId;  // of this stage's way
    ColorTypes trajectoryDrawColorTypes;
    ShooterColorType currentStageColorType = ShooterColorType::None;
};

}  // namespace Trazzle
