#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// PROVISIONAL: only the colour of what a laser burns.
class LaserSettings final : public Engine::SettingsAsset {
public:
    Engine::Color laserHittedEndColor{0, 0, 0, 1};

    void Fields(Engine::FieldVisitor& visit) override { visit("laserHittedEndColor", laserHittedEndColor); }
};

}  // namespace Trazzle
