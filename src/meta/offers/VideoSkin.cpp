#include "meta/offers/VideoSkin.h"

#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/proposals/VideoProposal.h"

namespace Trazzle {

template <class T>
static std::shared_ptr<T> MakeVideoSkin(const FeatureServices& services, AdsSkinPanelsSettings* panel) {
    return std::make_shared<T>(panel, services.abTests, services.statistics);
}

static const Feature<IProposable> shooterSkin(
    90,
    [](const FeatureServices& services) {
        return MakeVideoSkin<VideoShooterSkin>(services, IngameData::Settings().shooterSkinPanelsSettings.Get());
    },
    "VideoShooterSkin");
// Pets have no panel of their own.
static const Feature<IProposable> petSkin(
    100,
    [](const FeatureServices& services) {
        return MakeVideoSkin<VideoPetSkin>(services, IngameData::Settings().shooterSkinPanelsSettings.Get());
    },
    "VideoPetSkin");
static const Feature<IProposable> weaponSkin(
    110,
    [](const FeatureServices& services) {
        return MakeVideoSkin<VideoWeaponSkin>(services, IngameData::Settings().weaponSkinPanelsSettings.Get());
    },
    "VideoWeaponSkin");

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
