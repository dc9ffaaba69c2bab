#pragma once

#include <functional>

#include "engine/scene/Asset.h"
#include "game/modes/GameMode.h"
#include "game/types/WeaponType.h"
#include "levels/repository/LevelData.h"

namespace Trazzle {

// What a level is. Small, since all of them are read at the start.
class LevelHeader final : public Engine::Asset {
public:
    GameMode mode = GameMode::None;
    bool isDisabled = false;
    int projectilesCount = 0;
    WeaponType weaponType = WeaponType::None;
    LevelType levelType = LevelType::Simple;
    int stagesCount = 0;                     // of a boss level
    std::vector<int> stageProjectilesCount;  // for each stage

    // By which the level order names it; the asset's own name unless it has another.
    const std::string& Title() const { return title.empty() ? Name() : title; }

    void Fields(Engine::FieldVisitor& visit);

private:
    std::string title;
};

// The objects of the level whose header has the same asset name.
class LevelBody final : public Engine::Asset {
public:
    LevelData data;

    // For authors. Objects that go take their links with them.
    void LeaveOnlyMonolith(int monolithLevelObjectIndex);
    // Adds a background where there is none, or in place of the one there.
    void UpdateBackground(int visualIndex, int levelObjectIndex, bool shouldOverride);
    void SwapLevelObjectIndexes(int from, int to);

private:
    void Keep(const std::function<bool(const LevelObjectData&)>& isKept);
};

}  // namespace Trazzle
