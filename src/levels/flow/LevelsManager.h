#pragma once

#include "core/init/SingletonSceneActor.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

enum class GameMode;
enum class LevelResult;
class ILevelFinisher;
class Level;

// Loads, plays, ends and unloads levels for the rest of the game.
//
// A level is loaded, then played. Before another one is loaded it is unloaded, unless it was finished.
class LevelsManager final : public Modules::General::SingletonSceneActor<LevelsManager>, public IInitializable {
public:
    LevelsManager();
    ~LevelsManager() override;

    void Initialize() override;

    // The menu of the first mode stands in for a level that is not there. For an author the index counts all levels of
    // the mode, and not those of the order.
    void LoadLevel(GameMode gameMode, int levelIndex, bool isEditor = false);
    // The scene of a menu or of an offer between levels, for a mode.
    void LoadScene(GameMode gameMode, GameMode specifiedMode);
    // In place of whatever is loaded, for the mode that was played last.
    void OpenMenu();
    void PlayLevel();
    void ReloadLevel();
    // For screens and services. The first result that the level accepts wins.
    void CompleteLevel(LevelResult resultState) { FinishLevel(resultState); }
    // Finished without a word to the player. Nothing where no level is, as behind an event's screen.
    void ClearLevel();
    // Without the state of a finished level.
    void UnloadLevel();

    Trazzle::Level& Level() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool Load(GameMode gameMode, int levelIndex, GameMode sceneMode, bool isEditor = false);
    void FinishLevel(LevelResult resultState);
    void HandleQuit();

    Engine::Ref<Trazzle::Level> level;
    std::unique_ptr<ILevelFinisher> finisher;  // of the last result
};

}  // namespace Trazzle
