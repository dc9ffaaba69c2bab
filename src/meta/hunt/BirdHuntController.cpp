#include "meta/hunt/BirdHuntController.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "game/Feature.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/ProposalsLoader.h"
#include "meta/hunt/UiBonusLevelProposeScreen.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const Feature<BirdHuntController> hunt(80, [](const FeatureServices& services) {
    return std::make_shared<BirdHuntController>(services.abTests, services.levelEnvironment);
});

BirdHuntController::BirdHuntController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment)
    : RecurringRewardController(
          {"bird_hunt_show_counter", "ua_bird_hunt_min_level", "bird_hunt_levels_counter", "ua_bird_hunt_allow",
           "ua_bird_hunt_delta_count", &AbTestData::isBirdHuntProposalEnabled,
           &AbTestData::finishedLevelsCountForBirdHuntPropose, &AbTestData::minFinishedLevelsForBirdHuntPropose},
          abTestService, levelEnvironment) {}

bool BirdHuntController::IsAvailable(GameMode mode) const {
    return mode == GameMode::Draw && RecurringRewardController::IsAvailable(mode);
}

// The question lies over the stage of the hunt. Until it is answered, a game that ends here asks again after the next
// level.
void BirdHuntController::Show(GameMode mode, const Engine::Action<>& onFinished) {
    ProposalsLoader& loader = GameServices::Instance()->ProposalsLoader();
    onFinished();
    if (!loader.LoadScene(mode, GameMode::Draw)) return;
    LevelProgressObserver::TriggerBonusLevelProposed();
    const auto decide = [this, mode, refuse = loader.OnProposed()](AnimatorView& view) {
        MarkProposed(mode);
        if (!dynamic_cast<Ui::UiBonusLevelProposeScreen&>(view).WasProposeAccepted()) return refuse();
        listening.To(LevelEvents::OnLevelStateChanged, this, &BirdHuntController::Level_OnLevelStateChanged);
        LevelsManager::Instance()->PlayLevel();
    };
    if (!Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::BonusLevelPropose, {}, {this, decide}))
        loader.OnProposed()();
}

// It begins when the player may draw. The first ones are slower.
void BirdHuntController::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Playing) return;
    listening.End();  // each drawing ends with this state, too
    if (!Context()->IsBirdHunt()) return;
    const int enemies = Engine::Layers::Find("Enemy");
    Engine::Physics::IgnoreLayers(enemies, enemies, true);  // until the timer's end: they fly past each other
    Controllers().ObjectCreator().StartSpawning(IngameData::Settings().levelBirdHuntSettings->PaceOf(ShowsCount()));
    Controllers().Timer().StartTimer();
    SetShowsCount(ShowsCount() + 1);
}

}  // namespace Trazzle
