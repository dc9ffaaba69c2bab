#pragma once

namespace Trazzle {

enum class GameMode;
enum class LevelType;
enum class WeaponType;
class LevelContext;
class LevelProgress;
struct LevelData;

// What the loaded level is, and what has happened in it. Both are nothing while no level is loaded.
class ILevelEnvironment {
public:
    virtual ~ILevelEnvironment() = default;
    virtual LevelContext* Context() const = 0;
    virtual LevelProgress* Progress() const = 0;

    virtual void LoadEnvironment(GameMode mode, int levelIndex, bool isEditor, WeaponType loadedWeapon,
                                 GameMode sceneMode, LevelType levelType, const LevelData& levelData,
                                 int projectilesCount) = 0;
    // The progress is saved, unless the player starts the level anew.
    virtual void Unload() = 0;
};

}  // namespace Trazzle
