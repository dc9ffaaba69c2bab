#include "meta/offers/VideoSkin.h"

#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/proposals/VideoProposal.h"

namespace Trazzle {

const AbTestData& VideoShooterSkin::CommonData() const { return abTestService.CommonData(); }

bool VideoShooterSkin::IsReached(int finishedLevels) const {
    return commonStatistic.LevelsFinishedCount() >= finishedLevels;
}

bool VideoShooterSkin::IsAvailable() const {
    return proposalSettings && proposalSettings->IsAnyCommonRewardAvailable() && IsMechanicsAvailable() &&
           IsMinLevelReached();
}

bool VideoShooterSkin::CanPropose() const { return IsAvailable() && proposalSettings->IsCoolDownExpired(); }

void VideoShooterSkin::Propose(const Engine::Action<bool>& onProposed) {
    RewardVideoImplementation(VideoPlacement()).Propose(onProposed);
}

}  // namespace Trazzle
