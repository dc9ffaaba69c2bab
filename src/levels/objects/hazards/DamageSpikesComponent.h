#pragma once

#include "levels/objects/hazards/LevelTargetCollisionSpikesComponent.h"

namespace Trazzle {

class LevelStageController;

// Whoever enters the spikes falls limp and is out of the fight. A boss is spared while it changes its stage.
class DamageSpikesComponent final : public LevelTargetCollisionSpikesComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Disable() override;

protected:
    void OnLevelTargetCollision(LevelTarget& target) override;

private:
    void StageController_OnStartChangeStage() { isLevelStageChanging = true; }
    void StageController_OnFinishChangeStage() { isLevelStageChanging = false; }
    void StopListening();
    void PlayBlood(const LevelTarget& target) const;

    LevelStageController* stageController = nullptr;
    bool isLevelStageChanging = false;
};

}  // namespace Trazzle
