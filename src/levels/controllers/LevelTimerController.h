#pragma once

#include "game/ILevelController.h"

namespace Trazzle {

class ITimeBonusPickUpListener;

class ILevelTimer {
public:
    Engine::Event<> OnTimeLeft;  // there is none any more

    virtual ~ILevelTimer() = default;
    virtual float Time() const = 0;
    virtual int SecondsLeft() const = 0;
    virtual void StartTimer() = 0;
    virtual void PauseTimer() = 0;
    virtual void UnpauseTimer() = 0;
    virtual void AddSeconds(float addedSeconds) = 0;
};

// Counts down the time of a level, once somebody has started it.
class LevelTimerController final : public Engine::Tracked, public ILevelController, public ILevelTimer {
public:
    explicit LevelTimerController(ITimeBonusPickUpListener* bonusPickUpListener)
        : bonusPickUpListener(bonusPickUpListener) {}

    float Time() const override { return time; }
    // Rounded, halves to the even number.
    int SecondsLeft() const override;
    void StartTimer() override;
    void PauseTimer() override { isPaused = true; }
    void UnpauseTimer() override { isPaused = false; }
    void AddSeconds(float addedSeconds) override;

    void Initialize() override;
    void Deinitialize() override;

private:
    bool IsActive() const { return isStarted && !isPaused; }
    void HandleUpdate(float deltaTime);
    void HandleGamePause(bool isGamePaused) { isPaused = isGamePaused; }

    ITimeBonusPickUpListener* bonusPickUpListener;
    float time = 0;
    int prevSeconds = 0;
    bool isStarted = false;
    bool isPaused = false;
};

}  // namespace Trazzle
