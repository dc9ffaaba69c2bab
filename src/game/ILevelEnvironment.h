#pragma once

#include <optional>

namespace Trazzle {

enum class CurrencyType;
enum class GameMode;
enum class LevelResult;
enum class LevelType;
enum class WeaponType;
class LevelContext;
class LevelProgress;
struct LevelData;

// What the loaded level tells those who do not know levels.
struct LevelFacts {
    GameMode mode;
    WeaponType weapon;
    bool isFirstSublevel;
    bool isEndOfLevel;
    LevelResult result;
};

// What the loaded level is, and what has happened in it. All of it is nothing while no level is loaded.
class ILevelEnvironment {
public:
    virtual ~ILevelEnvironment() = default;
    virtual LevelContext* Context() const = 0;
    virtual LevelProgress* Progress() const = 0;
    virtual std::optional<LevelFacts> Facts() const = 0;
    // What its end pays into the player's balance.
    virtual float CurrencyPerLevelEnd(CurrencyType type) const = 0;

    virtual void LoadEnvironment(GameMode mode, int levelIndex, bool isEditor, WeaponType loadedWeapon,
                                 GameMode sceneMode, LevelType levelType, const LevelData& levelData,
                                 int projectilesCount) = 0;
    // The progress is saved, unless the player starts the level anew.
    virtual void Unload() = 0;
};

}  // namespace Trazzle
