#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IRateUsService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/offers/BaseOffer.h"
#include "meta/offers/RateUsProposal.h"
#include "meta/proposals/CurrencyProposal.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;

namespace {

class Offer final : public BaseOffer {
public:
    Offer(const char* name, bool isOnce = false)
        : BaseOffer({name, name, name}, {.IsAvailable = true, .DurationTime = 600, .CooldownTime = 60}, Statistics(),
                    GameServices::Instance()->PlayerStatisticService(), GameServices::Instance()->TimeValidator()),
          isOnce(isOnce) {
        Initialize();
    }

private:
    Triggers CreateTrigers(const std::string&) override {
        OfferTriggerRef chain =
            std::make_shared<CooldownOfferTriggerDecorator>(*this, std::make_shared<BaseOfferTrigger>());
        if (isOnce) chain = std::make_shared<OnceOfferTriggerDecorator>(*this, chain);
        return {chain};
    }
    void ShowOffer(const Engine::Action<>& onProposeHidden) override { onProposeHidden(); }

    bool isOnce;
};

class RateUs final : public IRateUsService {
public:
    bool IsRated() const override { return isRated; }
    void RateApplication() override { isRated = true; }

private:
    bool isRated = false;
};

class OffersTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
    }
    static void Pass(double seconds) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(seconds));
        Frames(2);
    }
    static bool IsPopupOpen() { return Ui::UiScreenManager::Instance()->IsScreenActive(ScreenType::OkayScreen); }
};

TEST_F(OffersTest, AnOfferRunsThenRestsThenComesAgain) {
    Offer offer("sale");
    EXPECT_TRUE(offer.IsActive() && offer.CanForcePropose());
    offer.MarkForceProposed();
    EXPECT_FALSE(offer.CanForcePropose());
    Pass(602);
    EXPECT_TRUE(!offer.IsActive() && offer.IsOfferCooldown());
    Pass(62);
    EXPECT_TRUE(offer.IsActive() && offer.CanForcePropose());
    EXPECT_EQ(offer.ShowsCount(), 2);
}

TEST_F(OffersTest, OneOfferRunsAtATimeAlsoAfterTheGameWasClosed) {
    {
        Offer first("first"), second("second");
        EXPECT_TRUE(first.IsActive() && !second.IsActive());
        EXPECT_FALSE(second.IsOfferCooldown());
    }
    auto first = std::make_unique<Offer>("first");
    Offer second("second");
    EXPECT_TRUE(first->IsActive() && !second.IsActive());
    Pass(602);
    second.AttemptStartProposal();
    EXPECT_TRUE(second.IsActive() && !first->IsActive());
}

TEST_F(OffersTest, ADeveloperSwitchesAnOfferOffAndOn) {
    Offer offer("sale");
    CommonMechanicAvailability override("ua_ab_test_mechanic_sale");
    override.ChangeMechanicAvailability(false);
    EXPECT_FALSE(offer.IsActive());
    override.ResetAvailability();
    EXPECT_TRUE(offer.IsActive());
}

TEST_F(OffersTest, TheGameAsksForARatingOnceADayAndOnlyWhoPlaysALot) {
    RateUs service;
    RateUsProposal proposal(Statistics(), service);
    int answers = 0;
    const auto ask = [&] { proposal.Propose([&answers] { ++answers; }); };
    Statistics().SetTodayMatchesCount(5);
    Statistics().SetMatchesCount(6);
    EXPECT_FALSE(proposal.CanPropose());
    Statistics().SetTodayMatchesCount(6);
    EXPECT_TRUE(proposal.CanPropose());
    ask();
    EXPECT_EQ(answers, 0) << "the question stands";
    Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::RateUsFeedbackScreen);
    EXPECT_EQ(answers, 1);
    Statistics().SetMatchesCount(12);
    EXPECT_FALSE(proposal.CanPropose()) << "it is still the same day";
    Pass(24 * 3600);
    Statistics().SetTodayMatchesCount(6);
    EXPECT_TRUE(proposal.CanPropose());
    service.RateApplication();
    ask();
    EXPECT_EQ(answers, 2);
    EXPECT_EQ(proposal.ProposeMatchesCount(), 6) << "who has rated the game is not asked again";
}

TEST_F(OffersTest, APriceIsTakenWholeOrNotAtAll) {
    const float coins = Currencies().GetEarnedCurrency(CurrencyType::Simple);
    std::string results;
    const auto note = [&results](bool isPaid) { results += isPaid ? "paid " : "not "; };
    CurrencyProposal(coins + 1, CurrencyType::Simple).Propose(note);
    EXPECT_TRUE(IsPopupOpen());
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), coins);
    CurrencyProposal(coins, CurrencyType::Simple).Propose(note);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), 0);
    EXPECT_EQ(results, "not paid ");
}

TEST_F(OffersTest, ALookForAVideoComesBackAfterItsRestWhileThereIsOne) {
    AdsSkinPanelsSettings& panel = *IngameData::Settings().shooterSkinPanelsSettings;
    IProposable& proposal = Proposals().VideoShooterSkinProposal();
    EXPECT_TRUE(proposal.CanPropose());
    const RewardRef first = panel.GetRandomReward(0);
    ASSERT_TRUE(first);
    first->Open();
    panel.MarkVideoWatched({});
    EXPECT_EQ(panel.UiTimeLeft(), "02:00:00");
    EXPECT_TRUE(proposal.IsAvailable() && !proposal.CanPropose());
    Pass(7202);
    EXPECT_TRUE(proposal.CanPropose());
    while (const RewardRef next = panel.GetRandomReward(0)) {
        EXPECT_TRUE(next->IsAvailableForRewardPack());
        next->Open();
    }
    EXPECT_FALSE(proposal.IsAvailable());
}

}  // namespace
