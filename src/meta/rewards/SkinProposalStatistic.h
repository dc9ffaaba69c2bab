#pragma once

#include "engine/base/Tracked.h"
#include "meta/skins/SkinTypes.h"

namespace Trazzle {

// Finished levels fill a bar that leads to the next look of the shooter.
// PROVISIONAL: there is no look to reach.
class SkinProposalStatistic final : public Engine::Tracked {
public:
    // None when there is nothing to reach.
    ShooterSkinType CurrentSkinTypeToPropose() const { return ShooterSkinType::None; }
    // How full the bar is, and what a level adds, from 0 to 1.
    float CurrentSkinProgress() const { return 0; }
    float SkinProgressDelta() const { return 0; }
    bool CanPropose() const { return false; }
    bool CanClaimSkin() const { return false; }

    // The player gets the look, or does not want it; then the next one is chosen.
    void ClaimCurrentSkin() {}
    void SkipSkin() {}
};

}  // namespace Trazzle
