#pragma once

#include <string>
#include <vector>

#include "game/modes/GameMode.h"

namespace Trazzle {

enum class WeaponSkinType;
enum class WeaponType;

// What everybody asks about a mode instead of comparing its value.
struct GameModeExtension {
    // These ask the player's records.
    static bool IsModeOpen(GameMode mode);
    static int GetCurrentLevelIndex(GameMode mode);
    static int GetFinishedLevels(GameMode mode);
    static void ResetFinishedLevels(GameMode mode);
    // The number of the level that comes next; empty while the mode is closed.
    static std::string UiHeaderText(GameMode mode);

    // A scene that is loaded like a level, and has no play.
    static bool IsSceneMode(GameMode mode);
    // A scene between two levels.
    static bool IsProposalSceneMode(GameMode mode);
    // Stands in no level order.
    static bool IsExcludedFromLoad(GameMode mode);
    // A mode of the aiming event.
    static bool IsBoltwingLiveOps(GameMode mode);
    static bool IsPlayable(GameMode mode);
    static bool IsDrawingMode(GameMode mode);

    template <Engine::NamedEnum E>
    static std::vector<std::string> GetNames() {
        std::vector<std::string> names;
        for (const auto& entry : NamesOf(E()).Entries()) names.push_back(entry.name);
        return names;
    }
    // The place of the value among the names; -1 when it has none.
    template <Engine::NamedEnum E>
    static int ToNameIndex(E value) {
        int index = 0;
        for (const auto& entry : NamesOf(value).Entries()) {
            if (entry.value == static_cast<int64_t>(value)) return index;
            ++index;
        }
        return -1;
    }
};

struct WeaponTypeExtension {
    // What the player has chosen for the weapon.
    static WeaponSkinType ToWeaponSkinType(WeaponType type);
};

struct LevelTypeExtension {
    static bool IsCommonLevel(LevelType type) { return type == LevelType::Simple; }
};

}  // namespace Trazzle
