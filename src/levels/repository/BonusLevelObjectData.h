#pragma once

#include "engine/base/Fields.h"

namespace Trazzle {

enum class CurrencyType;

// How an object of a bonus level is thrown, and what it gives.
struct BonusLevelObjectData {
    int stageIndex = 0;  // 0 to 2
    Engine::Vector2 linearVelocity;
    float angularVelocity = 0;
    float acceleration = 0;  // negative pulls down
    CurrencyType currencyType{};
    float currencyAmount = 0;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Trazzle
