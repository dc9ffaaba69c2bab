#pragma once

#include "engine/storage/SettingsAsset.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How happy hours show that they have given more.
class HappyHoursVisualSettings final : public Engine::SettingsAsset {
public:
    NumberAnimation numberAnimation;
    VectorAnimation bounceInAnimation;
    VectorAnimation bounceOutAnimation;
    ColorAnimation colorAnimation;
    float soundDelay = 0;  // seconds

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
