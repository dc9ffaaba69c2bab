#pragma once

#include "levels/objects/hazards/LevelTargetCollisionSpikesComponent.h"

namespace Trazzle {

// Whoever enters the spikes falls limp and is out of the fight. A boss is spared while it changes its stage.
class DamageSpikesComponent final : public LevelTargetCollisionSpikesComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;

protected:
    void OnLevelTargetCollision(LevelTarget& target) override;

private:
    void StageController_OnStartChangeStage() { isLevelStageChanging = true; }
    void StageController_OnFinishChangeStage() { isLevelStageChanging = false; }
    void PlayBlood(const LevelTarget& target) const;

    bool isLevelStageChanging = false;
};

}  // namespace Trazzle
