#pragma once

#include "engine/base/Tracked.h"
#include "game/types/SkinTypes.h"

namespace Trazzle::ServiceUtil::Interfaces {
class IAbTestService;
}

namespace Trazzle {

class ILevelEnvironment;
class IShopService;
enum class LevelState;

// Finished levels fill a bar that leads to the next look of the shooter.
class SkinProposalStatistic final : public Engine::Tracked {
public:
    SkinProposalStatistic(ILevelEnvironment& levelEnvironment, ServiceUtil::Interfaces::IAbTestService& abTestService,
                          IShopService& shopService);

    // None when there is nothing to reach.
    ShooterSkinType CurrentSkinTypeToPropose() const { return currentSkinTypeToPropose; }
    // How full the bar is, and what a level adds, from 0 to 1.
    float CurrentSkinProgress() const;
    float SkinProgressDelta() const;
    bool CanPropose() const;
    // Also before the running level is counted.
    bool CanClaimSkin() const;

    // The player gets the look and wears it, or does not want it; then the next one is chosen.
    void ClaimCurrentSkin();
    void SkipSkin();
    void LevelComplete(bool wasSkinClaimed);

private:
    // Proposed so far, the present one included.
    int ShowsCount() const;
    void GenerateNextProposal();
    void GenerateCurrentSkinTypeToPropose();
    void ShooterSkins_OnOpened(ShooterSkinType skin);
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
    ServiceUtil::Interfaces::IAbTestService& abTestService;
    IShopService& shopService;
    float skinDelta;
    ShooterSkinType currentSkinTypeToPropose = ShooterSkinType::None;
};

}  // namespace Trazzle
