#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "levels/flow/LevelState.h"

namespace Trazzle {

enum class GameMode;
enum class WeaponType;
class ILevelControllerService;
class ILevelEnvironment;

// The one running level: builds it from its records, runs its states, and takes it down.
// PROVISIONAL: it has a context and states, but no objects, and nothing ends it by itself.
class Level final : public Engine::Component {
public:
    // Raised on every real change, after the state has changed.
    static inline Engine::Event<LevelState> OnLevelStateChanged;
    // Whatever decides on the level's end has reported its result.
    Engine::Event<LevelResult> OnLevelEnd;

    void Initialize();
    // A scene mode loads that scene's level instead of an ordinary one.
    void LoadLevel(GameMode gameMode, int levelIndex, bool isEditor, WeaponType weapon, GameMode sceneMode);
    void PlayLevel(bool isReloaded);
    // Finished, then unloaded.
    void FinishPlayLevel();
    void UnloadLevel();

    LevelState CurrentState() const { return currentState; }
    void ChangeState(LevelState state);

private:
    ILevelEnvironment* levelEnvironment = nullptr;
    ILevelControllerService* levelControllerService = nullptr;
    LevelState currentState = LevelState::None;
};

}  // namespace Trazzle
