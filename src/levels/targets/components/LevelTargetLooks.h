#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

class Shooter;

// Dresses a target in its colour. Its skeleton is made anew, so whoever plays animations comes later.
class LevelTargetColorSkinComponent final : public LevelTargetComponent {
public:
    void Enable() override;
};

// Draws a moving outline around a target.
class LevelTargetOutline : public LevelTargetComponent {
protected:
    virtual Engine::Color OutlineColor() const = 0;

    void SetOutlineMaterial();
    void SetOriginalMaterial();
    void PlayOutlineAnimation();
    void StopOutlineAnimation();
    void RemoveOutline() {
        SetOriginalMaterial();
        StopOutlineAnimation();
    }

    Engine::Guid outlineAnimationGuid;  // of the running animation

private:
    bool isOutlined = false;
};

// Shows which enemies the shooter can hit from whom the player draws, until a moment after the shot.
class LevelTargetHighlightComponent final : public LevelTargetOutline {
public:
    void Enable() override;
    void Disable() override;

private:
    Engine::Color OutlineColor() const override;
    void DrawMode_OnDrawingBegun(const Shooter& shooter);
    void Level_OnLevelStateChanged(LevelState state);
    void LevelTarget_OnHitted(LevelTarget*) { RemoveOutline(); }
    Engine::Routine ResetOutlineMaterialRoutine();

    Engine::RoutineHandle resetOutlineColorRoutine;
};

// A boss always stands out, in the colour of its stage.
class LevelTargetConstHighlightComponent final : public LevelTargetOutline {
public:
    void Enable() override;
    void Disable() override;

private:
    Engine::Color OutlineColor() const override;
    void ShowStageColor();
    void Boss_OnStartCome(float) { ShowStageColor(); }
    void Stage_OnStartChangeStage();
};

}  // namespace Trazzle
