#pragma once

#include "app/shell/ManagerInterfaces.h"
#include "core/init/SingletonSceneActor.h"
#include "levels/flow/Level.h"

namespace Trazzle {

// Loads, plays, ends and unloads levels for the rest of the game.
// PROVISIONAL: a result ends the level at once; no screen follows.
class LevelsManager final : public Modules::General::SingletonSceneActor<LevelsManager>, public IInitializable {
public:
    void Initialize() override;

    void LoadLevel(GameMode gameMode, int levelIndex);
    // The scene of a menu or of an offer between levels, for a mode.
    void LoadScene(GameMode gameMode, GameMode specifiedMode);
    void PlayLevel();
    void ReloadLevel();
    // For screens and services. The first result that the level accepts wins.
    void CompleteLevel(LevelResult resultState) { FinishLevel(resultState); }
    void ClearLevel();
    // Without the state of a finished level.
    void UnloadLevel();

    Trazzle::Level& Level() const { return *level; }

    void Fields(Engine::FieldVisitor& visit) override { visit("level", level); }

private:
    void Load(GameMode gameMode, int levelIndex, GameMode sceneMode);
    void FinishLevel(LevelResult resultState);

    Engine::Ref<Trazzle::Level> level;
};

}  // namespace Trazzle
