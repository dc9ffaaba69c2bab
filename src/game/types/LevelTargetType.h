#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

enum class LevelTargetType { None = 0, Enemy = 1, Hostage = 2, Shooter = 3, Boss = 4 };
ENUM_NAMES(LevelTargetType, None, Enemy, Hostage, Shooter, Boss)

struct LevelTargetTypeExtension {
    static bool IsFriendly(LevelTargetType type) {
        return type == LevelTargetType::Hostage || type == LevelTargetType::Shooter;
    }
    static bool IsEnemy(LevelTargetType type) {
        return type == LevelTargetType::Enemy || type == LevelTargetType::Boss;
    }
};

}  // namespace Trazzle
