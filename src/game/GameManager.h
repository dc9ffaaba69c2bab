#pragma once

#include <vector>

#include "core/init/SingletonSceneActor.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// Owns the pause of the whole game, and launches it once the application has started.
class GameManager final : public Modules::General::SingletonSceneActor<GameManager>, public IInitializable {
public:
    static inline Engine::Event<bool> OnGamePausedChange;
    static inline Engine::Event<> OnGameLaunched;

    void Initialize() override {}

    // The game stands still while anybody asks for it; then time goes on as fast as before. Each sender counts once.
    void SetGamePaused(bool isPaused, const Engine::Key& pauseSender);
    bool IsGamePaused() const { return isGamePaused; }
    // For those who slow the game down. During a pause it is the scale that counts afterwards.
    static float TimeScale();
    static void SetTimeScale(float value);

    void LaunchGame();

    // Whether the player has had all personal data deleted. Nothing in this edition does that.
    bool IsDataDeleted() const { return false; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DevContent_OnActiveStateChanged(bool isActive);
    void SetIsGamePaused(bool value);

    std::vector<Engine::Key> pauseSenders;
    bool isGamePaused = false;
    float timeScaleBeforePause = 1;
};

}  // namespace Trazzle
