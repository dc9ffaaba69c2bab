#pragma once

#include <memory>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/ILevelController.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/targets/shooters/CaptureModule.h"
#include "levels/targets/shooters/ShooterInput.h"
#include "levels/targets/shooters/ShooterTapZone.h"

namespace Trazzle {

class BonusLevelShooterInputHelper;
class LevelPathController;

// Base of the controllers that some kinds of level do without.
class SwitchableLevelController : public Engine::Tracked, public ILevelController {
public:
    virtual bool IsControllerEnabled() const = 0;
    void Initialize() override {
        isInitialized = IsControllerEnabled();
        if (isInitialized) CustomInitialize();
    }
    // Whatever has become of the condition meanwhile.
    void Deinitialize() override {
        if (std::exchange(isInitialized, false)) CustomDeinitialize();
    }

protected:
    virtual void CustomInitialize() = 0;
    virtual void CustomDeinitialize() {}

private:
    bool isInitialized = false;
};

// Gives the finger to the shooter it takes hold of. A drawing ends when the finger is lifted, when there is no ink
// left, and when it has crossed every enemy of the shooter's colour.
class ShootersInputLevelController final : public SwitchableLevelController {
public:
    // All with a place on the screen.
    static inline Engine::Event<Shooter*, Engine::Vector2> OnStartDraw;
    static inline Engine::Event<Shooter*, Engine::Vector2> OnDraw;
    static inline Engine::Event<Shooter*, bool, Engine::Vector2> OnDrawFinish;  // and whether anybody shoots now

    explicit ShootersInputLevelController(LevelPathController& pathController);

    bool IsControllerEnabled() const override;
    // Shooters come while the level is being built.
    void Add(Shooter& shooter);
    // False for a shooter of somebody else.
    template <class F>
    bool TryPerfomActionForInput(Shooter* shooter, F action) {
        const auto* input = shooters.Find(shooter);
        if (input) action(**input);
        return input != nullptr;
    }

private:
    void CustomInitialize() override;
    void CustomDeinitialize() override;
    void ShooterCaptureModule_OnCapture(ShooterTapZone& zone, Engine::Vector2 position);
    void TargetsCaptureModule_OnCapture(LevelTargetLink& link, Engine::Vector2 position);
    void TouchManager_OnBegan(Engine::Vector2 position);
    void TouchManager_OnMove(Engine::Vector2 position);
    void TouchManager_OnEnded(bool success, Engine::Vector2 position);
    void Level_OnLevelStateChanged(LevelState state);
    bool IsAnyLineDrawn() const;

    LevelPathController& pathController;
    std::shared_ptr<BonusLevelShooterInputHelper> bonusLevelInput;
    Engine::OrderedMap<Shooter*, std::shared_ptr<ShooterInput>> shooters;
    Engine::Vector2 previousPoint;
    std::shared_ptr<CaptureModule<ShooterTapZone>> shooterCaptureModule;
    std::shared_ptr<CaptureModule<LevelTargetLink>> targetsCaptureModule;
    std::vector<LevelTarget*> markedLevelTargets;
};

}  // namespace Trazzle
