#include "PlayTest.h"
#include "game/GameServices.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameMode.h"
#include "services/advertising/AdsHelperService.h"
#include "services/advertising/AdsLimiter.h"
#include "services/advertising/AdvertisingManager.h"

using namespace Trazzle;
using Modules::Advertising::AdActionResultType;
using Modules::Advertising::AdModule;
using Modules::Advertising::AdvertisingManager;

namespace {

class AdvertisingRulesTest : public PlayTest {
protected:
    static void Close(AdModule module) {
        AdvertisingManager::Instance()->OnAdHide.Raise(module, AdActionResultType::Skip);
    }
    bool IsFreeAfter(double seconds) const {
        Engine::Clock::Advance(seconds);
        return limiter.IsEnoughTimePassed();
    }

    const bool isThere = WaitForLaunch();  // before anybody asks for the services
    GameServices& services = *GameServices::Instance();
    IngameAdsAbTestData& rules = services.AbTestService().AdsData();
    AdsLimiter& limiter = services.AdsHelperService().AdsLimiter();
};

}  // namespace

TEST_F(AdvertisingRulesTest, KeepInterstitialsApart) {
    EXPECT_TRUE(IsFreeAfter(0));
    for (const AdModule module : {AdModule::Interstitial, AdModule::RewardedVideo}) {
        Close(module);
        EXPECT_FALSE(IsFreeAfter(29));
        EXPECT_TRUE(IsFreeAfter(2));
    }
    Close(AdModule::Banner);
    EXPECT_TRUE(IsFreeAfter(0));

    rules.isInterstitialCooldownDynamic = true;
    AdsLimiter::SetInterstitialsWatchedCount(0);
    for (const double delay : {0, 30, 45, 0, 0}) {
        Close(AdModule::Interstitial);
        if (delay > 0) {
            EXPECT_FALSE(IsFreeAfter(delay - 1)) << delay;
        }
        EXPECT_TRUE(IsFreeAfter(2)) << delay;
    }
    EXPECT_EQ(limiter.SessionCycleDataInterstitialsCount(), 2);
}

TEST_F(AdvertisingRulesTest, LeaveNewPlayersAlone) {
    ICommonStatisticsService& statistics = Statistics();
    EXPECT_FALSE(limiter.CanProposeInterstitial());
    statistics.SetLevelsFinishedCount(GameMode::Draw, 1);
    EXPECT_TRUE(limiter.CanProposeInterstitial());
}

TEST_F(AdvertisingRulesTest, KnowThePlacementsOfTheKit) {
    using enum Modules::General::Abstraction::RewardedVideoShowingAdsState;
    const std::pair<int, Modules::General::Abstraction::RewardedVideoShowingAdsState> levels[] = {
        {1, None}, {3, Rewarded}, {8, None}, {13, Rewarded}, {18, Rewarded}};
    for (const auto& [level, state] : levels) {
        Statistics().SetUniqueLevelsFinishedCount(level);
        const auto settings = AdvertisingManager::Instance()->GetPlacementSettings("PowerMeterReward");
        EXPECT_EQ(settings.showAdsState, state) << level;
        EXPECT_EQ(settings.reward, 1);
    }
}
