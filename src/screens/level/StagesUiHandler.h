#pragma once

#include "engine/ui/UiImage.h"
#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

namespace Ui {

// The mark of one sublevel.
class StageUi final : public Engine::Component {
public:
    void Initialize(bool isCompleted);
    void PlayCompleteAnimation();
    void Deinitialize() { Engine::Tweens::Complete(this); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiImage> completedImage;
    FactorAnimation levelWinScaleAnimation;
    FactorAnimation levelWinAlphaAnimation;
};

// How far the player has come among the sublevels of a level. Boss levels do not show it.
class StagesUiHandler final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    void Initialize() override;
    void Deinitialize() override;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Level_OnLevelStateChanged(LevelState state);

    std::vector<Engine::Ref<StageUi>> stages;
    Engine::Ref<StageUi> stageUiBlueprint;
    Engine::Ref<Engine::Node> stageUiRoot;
};

// How much may still be drawn, in levels that limit it.
class PathProgressBar final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    void Initialize() override;
    void Deinitialize() override { listening.End(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void PathController_OnPathChanged(float pathFactor) { fillImage->SetFillAmount(1 - pathFactor); }

    Engine::Ref<Engine::Node> rootBar;
    Engine::Ref<Engine::UiImage> fillImage;
};

}  // namespace Ui

}  // namespace Trazzle
