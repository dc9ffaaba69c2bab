#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// What the aiming event gives.
// PROVISIONAL: only what a level pays.
class BoltwingSettings final : public Engine::SettingsAsset {
public:
    float currencyForKilledEnemy = 0;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(currencyForKilledEnemy); }
};

}  // namespace Trazzle
