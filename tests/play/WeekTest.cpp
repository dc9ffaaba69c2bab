#include <map>

#include "CampaignPlay.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "meta/proposals/ProposalResultScreen.h"
#include "meta/proposals/ShopResultElement.h"
#include "meta/roulette/RouletteScreen.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/strength/ForceMeterScreen.h"

using namespace Trazzle;

namespace {

// A player who wins, and takes whatever he can on his way.
class WeekTest : public CampaignPlay {
protected:
    using Sums = std::map<CurrencyType, float>;

    WeekTest() {
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        Currencies().OnCurrencyAdded.Add([this](CurrencyType type, float value) { sums[type] += value; });
        ForceMeterScreen::OnRewardSetted.Add([this](const Rewards&) { ++visits[ScreenType::ForceMeter]; });
        ProposalResultScreen::OnShouldRewardReceive.Add([this](const RewardRef& reward) {
            ++taken[reward.get()];
            if (reward->IsPurchasable()) sums[reward->priceType] -= reward->price;
        });
        RouletteScreen::OnShouldRewardReceive.Add([this](const RewardRef&) { ++visits[ScreenType::Roulette]; });
        Wheel().OnFreeSpinned.Add([this] { ++visits[ScreenType::SpinRoulette]; });
    }

    // All that stands on the shelf, each thing once.
    void Shop(ScreenType type) {
        ++visits[type];
        EXPECT_FALSE(wasSpecial) << "nothing is offered after a boss or a bonus";
        Rest(2.5);
        taken.clear();
        int expected = 0;
        for (const auto* place : Engine::Scene::FindAll<ShopResultElement>()) {
            if (place->IsForVideo()) {
                Press(*place->Owner().Find("Video/Watch"));
                WatchVideo(6);
            } else if (place->IsForCurrency() && place->RewardData()->EnoughCurrencyForPurchase()) {
                Press(*place->Owner().Find("Price/Buy"));
            } else {
                continue;
            }
            ++expected;
            Rest(1.5);
        }
        EXPECT_EQ(static_cast<int>(taken.size()), expected);
        for (const auto& [reward, times] : taken) EXPECT_EQ(times, 1) << reward->RewardText();
    }
    static SpinRouletteController& Wheel() { return Proposals().SpinRouletteController(); }
    bool GoOnShopping() {
        const bool isInMenu = IsOpen(ScreenType::MainMenu) && !IsOpen(ScreenType::SpinRoulette);
        if (isInMenu && Wheel().CanPropose() && Wheel().IsFreeSpinAvailable()) Press("Wheel");
        for (const ScreenType type : {ScreenType::ShopResult, ScreenType::PremiumShopResult}) {
            if (IsOpen(type) && std::exchange(lastShelf, Statistics().LevelsFinishedCount()) != lastShelf) Shop(type);
        }
        return GoOn();
    }
    void WinAtOnce() {
        ASSERT_TRUE(WaitForState(LevelState::Playing));
        wasSpecial = Context()->IsBossLevel() || Context()->IsBonusLevel();
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        Rest(0.5);
        ASSERT_TRUE(WaitFor([this] { return GoOnShopping(); }, 60)) << "nothing leads on";
    }

    Sums sums;
    std::map<const RewardData*, int> taken;
    std::map<ScreenType, int> visits;
    int lastShelf = -1;
    bool wasSpecial = false;
};

TEST_F(WeekTest, WhatWasGivenAddsUpToWhatThePlayerHas) {
    const CurrencyType types[] = {CurrencyType::Simple, CurrencyType::Premium};
    for (const CurrencyType type : types) sums[type] = Currencies().GetEarnedCurrency(type);
    for (int day = 0; day < 7; ++day) {
        while (Statistics().LevelsFinishedCount() < 150 * (day + 1) / 7) ASSERT_NO_FATAL_FAILURE(WinAtOnce());
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(24 * 3600));
    }
    for (const CurrencyType type : types)
        EXPECT_EQ(sums[type], Currencies().GetEarnedCurrency(type)) << Engine::NameOf(type);
    EXPECT_GE(visits[ScreenType::ShopResult], 8);
    EXPECT_GE(visits[ScreenType::PremiumShopResult], 3);
    EXPECT_GE(visits[ScreenType::ForceMeter], 8);
    EXPECT_GE(visits[ScreenType::Roulette], 8);
    EXPECT_GE(visits[ScreenType::SpinRoulette], 7) << "a free turn every day, and those of the season";
}

}  // namespace
