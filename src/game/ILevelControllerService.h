#pragma once

#include "game/ILevelController.h"

namespace Trazzle {

class BonusLevelController;
class DrawModeLevelController;
class ILevelEnemies;
class ILevelObjectCreator;
class LevelAnnouncersController;
class LevelBonusController;
class LevelCurrencyAnnouncersController;
class LevelCurrencyCollectController;
class LevelEffectsController;
class LevelExtraCurrencyController;
class LevelMotionWin;
class LevelPathController;
class LevelPhysicalObjectsController;
class LevelProjectileController;
class LevelSoundProjectileController;
class LevelStageController;
class LevelTargetController;
class LevelTimerController;
class ShootersBoltwingInputLevelController;
class ShootersInputLevelController;

// A controller that others ask for by its name: `Controllers().Stage()`.
template <class T>
class NamedController {
public:
    T& operator()() const { return *controller; }
    void operator=(T& named) { controller = &named; }

private:
    T* controller = nullptr;
};

// The controllers that look after a loaded level. There is one of each for the whole run.
//
// Initialized when a level's objects are there and registered with their controllers. Passes on the states that the
// controllers ask for.
class ILevelControllerService : public ILevelController, public IInitialStateReturn, public ILevelStateChangeReporter {
public:
    NamedController<LevelProjectileController> Projectile;
    NamedController<LevelTargetController> Target;
    NamedController<ILevelEnemies> Enemies;  // the same one
    NamedController<LevelPhysicalObjectsController> PhysicalObjects;
    NamedController<LevelAnnouncersController> Announcer;
    NamedController<LevelMotionWin> MotionWin;
    NamedController<LevelStageController> Stage;
    NamedController<LevelTimerController> Timer;
    NamedController<ILevelObjectCreator> ObjectCreator;
    NamedController<LevelBonusController> Bonus;
    NamedController<LevelExtraCurrencyController> ExtraCurrency;
    NamedController<ShootersInputLevelController> ShootersInput;
    NamedController<LevelEffectsController> Effect;
    NamedController<LevelCurrencyCollectController> CurrencyCollector;
    NamedController<LevelSoundProjectileController> ProjectilesSound;
    NamedController<LevelPathController> Path;
    NamedController<Trazzle::BonusLevelController> BonusLevelController;
    NamedController<DrawModeLevelController> UsualDrawController;
    NamedController<ShootersBoltwingInputLevelController> LineInput;
    NamedController<LevelCurrencyAnnouncersController> LevelCurrencyAnnouncers;
};

}  // namespace Trazzle
