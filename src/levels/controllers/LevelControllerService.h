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
class LevelCurrencyAnnouncersController;
class LevelCurrencyCollectController;
class LevelEffectsController;
class LevelExtraCurrencyController;
class LevelMotionWin;
class LevelPathController;
class LevelPhysicalObjectsController;
class LevelProjectileController;
class LevelSkullAnnouncersController;
class LevelSkullCollectController;
class LevelSoundProjectileController;
class LevelStageController;
class LevelTargetController;
class LevelTimerController;
class ShootersBoltwingInputLevelController;
class ShootersInputLevelController;
class ILevelEnvironment;
class IPlayerStatisticService;

// The controllers that look after a loaded level. There is one of each for the whole run.
//
// Initialized when a level's objects are there and registered with their controllers. Passes on the states that the
// controllers ask for.
class ILevelControllerService : public ILevelController, public IInitialStateReturn, public ILevelStateChangeReporter {
public:
    virtual LevelProjectileController& Projectile() const = 0;
    virtual LevelTargetController& Target() const = 0;
    virtual LevelPhysicalObjectsController& PhysicalObjects() const = 0;
    virtual LevelAnnouncersController& Announcer() const = 0;
    virtual LevelMotionWin& MotionWin() const = 0;
    virtual LevelStageController& Stage() const = 0;
    virtual LevelTimerController& Timer() const = 0;
    virtual ILevelObjectCreator& ObjectCreator() const = 0;
    virtual LevelBonusController& Bonus() const = 0;
    virtual LevelExtraCurrencyController& ExtraCurrency() const = 0;
    virtual ShootersInputLevelController& ShootersInput() const = 0;
    virtual LevelEffectsController& Effect() const = 0;
    virtual LevelCurrencyCollectController& CurrencyCollector() const = 0;
    virtual LevelSoundProjectileController& ProjectilesSound() const = 0;
    virtual LevelPathController& Path() const = 0;
    virtual Trazzle::BonusLevelController& BonusLevelController() const = 0;
    virtual ShootersBoltwingInputLevelController& LineInput() const = 0;
    virtual LevelCurrencyAnnouncersController& LevelCurrencyAnnouncers() const = 0;
};

class LevelControllerService final : public Engine::Tracked, public ILevelControllerService {
public:
    LevelControllerService(ILevelEnvironment& levelEnvironment, IPlayerStatisticService& playerStatisticService);

    LevelProjectileController& Projectile() const override { return *projectile; }
    LevelTargetController& Target() const override { return *target; }
    LevelPathController& Path() const override { return *path; }
    LevelPhysicalObjectsController& PhysicalObjects() const override { return *physicalObjects; }
    LevelAnnouncersController& Announcer() const override { return *announcer; }
    LevelSkullAnnouncersController& SkullAnnouncer() const { return *skullAnnouncer; }
    LevelMotionWin& MotionWin() const override { return *motionWin; }
    LevelStageController& Stage() const override { return *stage; }
    LevelBonusController& Bonus() const override { return *bonus; }
    LevelTimerController& Timer() const override { return *timer; }
    ILevelObjectCreator& ObjectCreator() const override { return *objectCreator; }
    LevelExtraCurrencyController& ExtraCurrency() const override { return *extraCurrency; }
    LevelEffectsController& Effect() const override { return *effect; }
    LevelCurrencyCollectController& CurrencyCollector() const override { return *currencyCollector; }
    LevelSkullCollectController& SkullCollector() const { return *skullCollector; }
    LevelSoundProjectileController& ProjectilesSound() const override { return *projectilesSound; }
    Trazzle::BonusLevelController& BonusLevelController() const override { return *bonusLevelController; }
    ShootersInputLevelController& ShootersInput() const override { return *shootersInput; }
    DrawModeLevelController& UsualDrawController() const { return *usualDrawController; }
    DrawModeLevelController& BossDrawController() const { return *bossDrawController; }
    DrawModeLevelController& BonusDrawController() const { return *bonusDrawController; }
    ShootersBoltwingInputLevelController& LineInput() const override { return *lineInput; }
    LevelCurrencyAnnouncersController& LevelCurrencyAnnouncers() const override { return *levelCurrencyAnnouncers; }

    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override;

private:
    void ChangeLevelState(LevelState state) { OnLevelStateChanged.Raise(state); }

    std::shared_ptr<LevelProjectileController> projectile;
    std::shared_ptr<LevelTargetController> target;
    std::shared_ptr<LevelPathController> path;
    std::shared_ptr<LevelPhysicalObjectsController> physicalObjects;
    std::shared_ptr<LevelAnnouncersController> announcer;
    std::shared_ptr<LevelSkullAnnouncersController> skullAnnouncer;
    std::shared_ptr<LevelMotionWin> motionWin;
    std::shared_ptr<LevelStageController> stage;
    std::shared_ptr<LevelBonusController> bonus;
    std::shared_ptr<LevelTimerController> timer;
    std::shared_ptr<ILevelObjectCreator> objectCreator;
    std::shared_ptr<LevelExtraCurrencyController> extraCurrency;
    std::shared_ptr<LevelEffectsController> effect;
    std::shared_ptr<LevelCurrencyCollectController> currencyCollector;
    std::shared_ptr<LevelSkullCollectController> skullCollector;
    std::shared_ptr<LevelSoundProjectileController> projectilesSound;
    std::shared_ptr<Trazzle::BonusLevelController> bonusLevelController;
    std::shared_ptr<ShootersInputLevelController> shootersInput;
    std::shared_ptr<DrawModeLevelController> usualDrawController;
    std::shared_ptr<DrawModeLevelController> bossDrawController;
    std::shared_ptr<DrawModeLevelController> bonusDrawController;
    std::shared_ptr<ShootersBoltwingInputLevelController> lineInput;
    std::shared_ptr<LevelCurrencyAnnouncersController> levelCurrencyAnnouncers;

    std::vector<ILevelController*> controllers;
    std::vector<IInitialStateReturn*> stateReturnableControllers;
    std::vector<ILevelStateChangeReporter*> levelStateReporters;
};

// The one among the game's services.
ILevelControllerService& Controllers();
Trazzle::BonusLevelController& BonusLevel();

}  // namespace Trazzle
