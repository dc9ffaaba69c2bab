#pragma once

#include "game/LevelEvents.h"
#include "levels/targets/FigureLevelTarget.h"

namespace Trazzle {

// Has to stay alive.
class LevelHostage final : public TeleportableLevelTarget {
public:
    LevelTargetType Type() const override { return LevelTargetType::Hostage; }
    bool AllowPerfects() const override { return false; }
    bool AllowVisualizeDamage() const override { return true; }

    // Once the level is won nothing harms him.
    void ApplyRagdoll() override {
        if (!isSaved) TeleportableLevelTarget::ApplyRagdoll();
    }
    void MarkHitted() override {
        if (!isSaved) TeleportableLevelTarget::MarkHitted();
    }
    void StartGame(GameMode mode, Trazzle::WeaponType type, Engine::Node* levelTransform) override;

protected:
    Components CreateComponents() const override;
    void FinishReturnToInitialState() override {
        isSaved = false;
        TeleportableLevelTarget::FinishReturnToInitialState();
    }

private:
    void Level_OnLevelStateChanged(LevelState state) { isSaved |= state == LevelState::AllTargetsHitted; }

    bool isSaved = false;
};

}  // namespace Trazzle
