#include "levels/controllers/LevelControllerService.h"

#include "game/GameServices.h"
#include "levels/controllers/DrawModeLevelController.h"
#include "levels/controllers/LevelBonusController.h"
#include "levels/controllers/LevelEffectsController.h"
#include "levels/controllers/LevelMotionWin.h"
#include "levels/controllers/LevelPathController.h"
#include "levels/controllers/LevelPhysicalObjectsController.h"
#include "levels/controllers/LevelProjectileController.h"
#include "levels/controllers/LevelSoundProjectileController.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/controllers/LevelTargetController.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/progress/LevelAnnouncersController.h"
#include "levels/progress/LevelCurrencyAnnouncersController.h"
#include "levels/progress/LevelCurrencyCollectController.h"
#include "levels/progress/LevelExtraCurrencyController.h"
#include "levels/progress/LevelSkullAnnouncersController.h"
#include "levels/progress/LevelSkullCollectController.h"
#include "levels/repository/LevelObjectCreator.h"
#include "levels/shooting/input/ShootersBoltwingInputLevelController.h"
#include "levels/shooting/input/ShootersInputLevelController.h"

namespace Trazzle {

namespace {

// Those controllers that are a T, too, in the same order.
template <class T>
std::vector<T*> OfKind(const std::vector<ILevelController*>& controllers) {
    std::vector<T*> found;
    for (ILevelController* controller : controllers) {
        if (T* fitting = dynamic_cast<T*>(controller)) found.push_back(fitting);
    }
    return found;
}

}  // namespace

ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }
BonusLevelController& BonusLevel() { return Controllers().BonusLevelController(); }

LevelControllerService::LevelControllerService(ILevelEnvironment& levelEnvironment,
                                               IPlayerStatisticService& playerStatisticService)
    : projectile(std::make_shared<LevelProjectileController>()),
      target(std::make_shared<LevelTargetController>()),
      path(std::make_shared<LevelPathController>(*target)),
      physicalObjects(std::make_shared<LevelPhysicalObjectsController>()),
      announcer(std::make_shared<LevelAnnouncersController>()),
      skullAnnouncer(std::make_shared<LevelSkullAnnouncersController>()),
      motionWin(std::make_shared<LevelMotionWin>()),
      stage(std::make_shared<LevelStageController>()),
      bonus(std::make_shared<LevelBonusController>(playerStatisticService)),
      timer(std::make_shared<LevelTimerController>(bonus->TimeBonusPickUpListener())),
      objectCreator(std::make_shared<LevelObjectCreator>()),
      extraCurrency(std::make_shared<LevelExtraCurrencyController>(playerStatisticService)),
      effect(std::make_shared<LevelEffectsController>()),
      currencyCollector(std::make_shared<LevelCurrencyCollectController>()),
      skullCollector(std::make_shared<LevelSkullCollectController>()),
      projectilesSound(std::make_shared<LevelSoundProjectileController>()),
      bonusLevelController(std::make_shared<Trazzle::BonusLevelController>(levelEnvironment)),
      shootersInput(std::make_shared<ShootersInputLevelController>(*path, *bonusLevelController)),
      usualDrawController(std::make_shared<DrawModeUsualLevelController>(levelEnvironment)),
      bossDrawController(std::make_shared<DrawModeBossLevelController>(levelEnvironment)),
      bonusDrawController(std::make_shared<DrawModeBonusLevelController>(levelEnvironment)),
      lineInput(std::make_shared<ShootersBoltwingInputLevelController>()),
      levelCurrencyAnnouncers(std::make_shared<LevelCurrencyAnnouncersController>()),
      // Not the order in which they are made.
      controllers{motionWin.get(),
                  projectile.get(),
                  target.get(),
                  announcer.get(),
                  skullAnnouncer.get(),
                  timer.get(),
                  dynamic_cast<ILevelController*>(objectCreator.get()),
                  bonus.get(),
                  extraCurrency.get(),
                  effect.get(),
                  shootersInput.get(),
                  currencyCollector.get(),
                  skullCollector.get(),
                  projectilesSound.get(),
                  path.get(),
                  stage.get(),
                  bonusLevelController.get(),
                  physicalObjects.get(),
                  usualDrawController.get(),
                  bossDrawController.get(),
                  bonusDrawController.get(),
                  lineInput.get(),
                  levelCurrencyAnnouncers.get()},
      stateReturnableControllers(OfKind<IInitialStateReturn>(controllers)),
      levelStateReporters(OfKind<ILevelStateChangeReporter>(controllers)) {}

void LevelControllerService::Initialize() {
    for (ILevelController* controller : controllers) controller->Initialize();
    for (ILevelStateChangeReporter* reporter : levelStateReporters)
        reporter->OnLevelStateChanged.Add(this, &LevelControllerService::ChangeLevelState);
}

void LevelControllerService::Deinitialize() {
    for (ILevelController* controller : controllers) {
        controller->StopListening();
        controller->Deinitialize();
    }
    for (ILevelStateChangeReporter* reporter : levelStateReporters)
        reporter->OnLevelStateChanged.Remove(this, &LevelControllerService::ChangeLevelState);
}

void LevelControllerService::ReturnToInitialState() {
    for (IInitialStateReturn* controller : stateReturnableControllers) controller->ReturnToInitialState();
}

}  // namespace Trazzle
