#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// How a drawn path looks.
// PROVISIONAL: without values.
class TrajectoryDrawSettings : public Engine::SettingsAsset {
public:
    void Fields(Engine::FieldVisitor&) override {}
};
class ShooterTrajectoryDrawSettings final : public TrajectoryDrawSettings {};
class RocketLaunchDrawSettings final : public TrajectoryDrawSettings {};

}  // namespace Trazzle
