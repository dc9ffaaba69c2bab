#pragma once

#include "engine/storage/SettingsAsset.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What the mansion gives and takes.
// PROVISIONAL: only how the menu darkens while the player is led to an offer.
class MansionRewardPackSettings final : public Engine::SettingsAsset {
public:
    FactorAnimation fadeAnimation;

    void Fields(Engine::FieldVisitor& visit) override { visit("fadeAnimation", fadeAnimation); }
};

}  // namespace Trazzle
