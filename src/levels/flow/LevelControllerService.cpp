#include "levels/flow/LevelControllerService.h"

#include "levels/controllers/LevelCurrencyCollectController.h"
#include "levels/controllers/LevelEffectsController.h"
#include "levels/controllers/LevelMotionWin.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/controllers/LevelSkullCollectController.h"
#include "levels/controllers/LevelSoundProjectileController.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/DrawModeLevelController.h"
#include "levels/flow/LevelAnnouncersController.h"
#include "levels/flow/LevelCurrencyAnnouncersController.h"
#include "levels/flow/LevelSkullAnnouncersController.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/modes/LevelBonusController.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/progress/LevelExtraCurrencyController.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "levels/targets/shooters/ShootersBoltwingInputLevelController.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

template <class T>
T& LevelControllerService::Add(std::shared_ptr<T> controller) {
    controllers.push_back(controller);
    return *controller;
}

template <class T, class... Args>
T& LevelControllerService::Add(Args&&... args) {
    return Add(std::make_shared<T>(std::forward<Args>(args)...));
}

template <class T>
std::vector<T*> LevelControllerService::OfKind() const {
    std::vector<T*> found;
    for (const auto& controller : controllers) {
        if (T* fitting = dynamic_cast<T*>(controller.get())) found.push_back(fitting);
    }
    return found;
}

LevelControllerService::LevelControllerService(ILevelEnvironment& levelEnvironment,
                                               IPlayerStatisticService& playerStatisticService) {
    // Those that others need which come before them.
    const auto target = std::make_shared<LevelTargetController>();
    const auto path = std::make_shared<LevelPathController>(*target);
    const auto bonus = std::make_shared<LevelBonusController>(playerStatisticService);
    const auto bonusLevel = std::make_shared<Trazzle::BonusLevelController>(levelEnvironment);

    // In the order in which they are initialized.
    MotionWin = Add<LevelMotionWin>();
    Projectile = Add<LevelProjectileController>();
    Target = Add(target);
    Enemies = *target;
    Announcer = Add<LevelAnnouncersController>();
    SkullAnnouncer = Add<LevelSkullAnnouncersController>();
    Timer = Add<LevelTimerController>(bonus->TimeBonusPickUpListener());
    ObjectCreator = Add<LevelObjectCreator>();
    Bonus = Add(bonus);
    ExtraCurrency = Add<LevelExtraCurrencyController>(playerStatisticService);
    Effect = Add<LevelEffectsController>();
    ShootersInput = Add<ShootersInputLevelController>(*path);
    CurrencyCollector = Add<LevelCurrencyCollectController>();
    SkullCollector = Add<LevelSkullCollectController>();
    ProjectilesSound = Add<LevelSoundProjectileController>();
    Path = Add(path);
    Stage = Add<LevelStageController>();
    BonusLevelController = Add(bonusLevel);
    PhysicalObjects = Add<LevelPhysicalObjectsController>();
    UsualDrawController = Add<DrawModeUsualLevelController>(levelEnvironment);
    BossDrawController = Add<DrawModeBossLevelController>(levelEnvironment);
    BonusDrawController = Add<DrawModeBonusLevelController>(levelEnvironment);
    LineInput = Add<ShootersBoltwingInputLevelController>();
    LevelCurrencyAnnouncers = Add<LevelCurrencyAnnouncersController>();

    stateReturnableControllers = OfKind<IInitialStateReturn>();
    levelStateReporters = OfKind<ILevelStateChangeReporter>();
}

void LevelControllerService::Initialize() {
    for (const auto& controller : controllers) controller->Initialize();
    for (ILevelStateChangeReporter* reporter : levelStateReporters)
        listening.To(reporter->OnLevelStateChanged, this, &LevelControllerService::ChangeLevelState);
}

void LevelControllerService::Deinitialize() {
    for (const auto& controller : controllers) {
        controller->StopListening();
        controller->Deinitialize();
    }
    listening.End();
}

void LevelControllerService::ReturnToInitialState() {
    for (IInitialStateReturn* controller : stateReturnableControllers) controller->ReturnToInitialState();
}

}  // namespace Trazzle
