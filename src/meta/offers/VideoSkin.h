#pragma once

#include "game/content/AbTestData.h"
#include "meta/proposals/IProposable.h"
#include "publisher/AD.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class AdsSkinPanelsSettings;
class ICommonStatisticsService;

// A new costume for a video, once in a while.
class VideoShooterSkin : public IProposable {
public:
    using IAbTestService = ServiceUtil::Interfaces::IAbTestService;

    VideoShooterSkin(AdsSkinPanelsSettings* proposalSettings, IAbTestService& abTestService,
                     ICommonStatisticsService& commonStatistic)
        : proposalSettings(proposalSettings), abTestService(abTestService), commonStatistic(commonStatistic) {}

    bool CanPropose() const override;
    void Propose(const Engine::Action<bool>& onProposed) override;
    // Whether there is still a look to be had, and the player has come far enough.
    bool IsAvailable() const override;

protected:
    virtual bool IsMechanicsAvailable() const { return CommonData().isVideoShooterSkinProposalAvailable; }
    virtual bool IsMinLevelReached() const { return IsReached(CommonData().videoShooterSkinProposalMinLevel); }
    virtual const char* VideoPlacement() const { return Qe::AdNames::Video_FreeSkin; }

    const AbTestData& CommonData() const;
    bool IsReached(int finishedLevels) const;

private:
    AdsSkinPanelsSettings* proposalSettings;
    IAbTestService& abTestService;
    ICommonStatisticsService& commonStatistic;
};

// The same for weapons.
class VideoWeaponSkin final : public VideoShooterSkin {
public:
    using VideoShooterSkin::VideoShooterSkin;

private:
    bool IsMechanicsAvailable() const override { return CommonData().isVideoWeaponSkinProposalAvailable; }
    bool IsMinLevelReached() const override { return IsReached(CommonData().videoWeaponSkinProposalMinLevel); }
    const char* VideoPlacement() const override { return Qe::AdNames::Video_FreeWeapon; }
};

// No pet is to be had for a video.
class VideoPetSkin final : public IProposable {
public:
    VideoPetSkin(AdsSkinPanelsSettings*, ServiceUtil::Interfaces::IAbTestService&, ICommonStatisticsService&) {}
    bool IsAvailable() const override { return false; }
    bool CanPropose() const override { return false; }
    void Propose(const Engine::Action<bool>&) override {}
};

}  // namespace Trazzle
