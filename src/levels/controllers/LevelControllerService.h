#pragma once

#include <memory>
#include <vector>

#include "game/ILevelController.h"

namespace Trazzle {

class BonusLevelController;
class DrawModeLevelController;
class ILevelObjectCreator;
class LevelAnnouncersController;
class LevelBonusController;
class LevelPathController;
class LevelPhysicalObjectsController;
class LevelProjectileController;
class LevelSoundProjectileController;
class LevelStageController;
class LevelTargetController;
class LevelTimerController;
class ShootersBoltwingInputLevelController;
class ShootersInputLevelController;
class ILevelEnvironment;
class IPlayerStatisticService;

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
    // The others only do their work.
    NamedController<LevelProjectileController> Projectile;
    NamedController<LevelTargetController> Target;
    NamedController<LevelPhysicalObjectsController> PhysicalObjects;
    NamedController<LevelAnnouncersController> Announcer;
    NamedController<LevelStageController> Stage;
    NamedController<LevelTimerController> Timer;
    NamedController<ILevelObjectCreator> ObjectCreator;
    NamedController<LevelBonusController> Bonus;
    NamedController<ShootersInputLevelController> ShootersInput;
    NamedController<LevelSoundProjectileController> ProjectilesSound;
    NamedController<LevelPathController> Path;
    NamedController<Trazzle::BonusLevelController> BonusLevelController;
    NamedController<DrawModeLevelController> UsualDrawController;
    NamedController<ShootersBoltwingInputLevelController> LineInput;
};

class LevelControllerService final : public Engine::Tracked, public ILevelControllerService {
public:
    // Makes them all: a new controller gets its line here.
    LevelControllerService(ILevelEnvironment& levelEnvironment, IPlayerStatisticService& playerStatisticService);

    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override;

private:
    template <class T>
    T& Add(std::shared_ptr<T> controller);
    template <class T, class... Args>
    T& Add(Args&&... args);
    // Those that are a T, too, in the same order.
    template <class T>
    std::vector<T*> OfKind() const;

    void ChangeLevelState(LevelState state) { OnLevelStateChanged.Raise(state); }

    std::vector<std::shared_ptr<ILevelController>> controllers;
    std::vector<IInitialStateReturn*> stateReturnableControllers;
    std::vector<ILevelStateChangeReporter*> levelStateReporters;
};

// The one among the game's services.
ILevelControllerService& Controllers();
Trazzle::BonusLevelController& BonusLevel();

}  // namespace Trazzle
