#include "screens/level/StagesUiHandler.h"

#include "engine/scene/Template.h"
#include "game/ILevelControllerService.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/IngameScreen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<StageUi> stageUi("StageUi");
static const Engine::ComponentClass<StagesUiHandler> stagesUiHandler("StagesUiHandler");
static const Engine::ComponentClass<PathProgressBar> pathProgressBar("PathProgressBar");

void StageUi::Fields(Engine::FieldVisitor& visit) {
    FIELDS(completedImage, levelWinScaleAnimation, levelWinAlphaAnimation);
}

void StageUi::Initialize(bool isCompleted) { completedImage->SetAlpha(isCompleted ? 1.0f : 0.0f); }

void StageUi::PlayCompleteAnimation() {
    const auto scale = [this](float factor) { Owner().SetLocalScale({factor, factor, factor}); };
    levelWinScaleAnimation.Play({this, scale}, this);
    levelWinAlphaAnimation.Play({completedImage.Get(), &Engine::UiImage::SetAlpha}, this);
}

void StagesUiHandler::Fields(Engine::FieldVisitor& visit) { FIELDS(stageUiBlueprint, stageUiRoot); }

void StagesUiHandler::Initialize() {
    const LevelContext& context = *Context();
    stageUiRoot->SetActive(IngameScreen::IsUiEnabled() && !context.IsBossLevel());
    for (int i = 0; i < context.SublevelsCount(); ++i) {
        StageUi& stage = Engine::Instantiate(*stageUiBlueprint, stageUiRoot.Get());
        stage.Initialize(i < context.SublevelIndex());
        stages.push_back(&stage);
    }
    listening.To(LevelEvents::OnLevelStateChanged, this, &StagesUiHandler::Level_OnLevelStateChanged);
}

void StagesUiHandler::Deinitialize() {
    listening.End();
    for (const auto& stage : stages) {
        if (!stage) continue;
        stage->Deinitialize();
        stage->Owner().Destroy();
    }
    stages.clear();
}

void StagesUiHandler::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::AllTargetsHitted || !IngameScreen::IsUiEnabled()) return;
    if (!UiScreenManager::Instance()->LoadedScreen<IngameScreen>(ScreenType::Ingame)) return;
    const auto current = static_cast<size_t>(Context()->SublevelIndex());
    if (current < stages.size() && stages[current]) stages[current]->PlayCompleteAnimation();
}

void PathProgressBar::Fields(Engine::FieldVisitor& visit) { FIELDS(rootBar, fillImage); }

void PathProgressBar::Initialize() {
    LevelPathController& path = Controllers().Path();
    const bool isLimited = path.IsControllerEnabled();
    if (isLimited) listening.To(path.OnPathChanged, this, &PathProgressBar::PathController_OnPathChanged);
    rootBar->SetActive(isLimited);
    fillImage->SetFillAmount(1);
}

}  // namespace Trazzle::Ui
