#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// PROVISIONAL: only what it does to targets.
class LiquidSettings final : public Engine::SettingsAsset {
public:
    float levelTargetDestoyDelay = 0;  // seconds from the first touch to the death

    void Fields(Engine::FieldVisitor& visit) override { visit("levelTargetDestoyDelay", levelTargetDestoyDelay); }
};

}  // namespace Trazzle
