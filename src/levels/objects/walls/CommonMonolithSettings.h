#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// PROVISIONAL: how hard a wall is, without its look.
class CommonMonolithSettings final : public Engine::SettingsAsset {
public:
    float mass = 1;
    float damageConversionImpulsMultiplier = 1;

    void Fields(Engine::FieldVisitor& visit) override {
        visit("mass", mass);
        visit("damageConversionImpulsMultiplier", damageConversionImpulsMultiplier);
    }
};

}  // namespace Trazzle
