#include "KitScreenTest.h"
#include "uikit/result/UiScreenResultUnlock.h"

using namespace Modules::UiKit;
using testing::ElementsAre;

namespace {

class KitResultTest : public KitScreenTest {
protected:
    KitResultTest() {
        settings->CurrentStarsCount = 4;
        settings->StarsReward = 1;
        settings->CurrentShapeStarsCount = 5;
        settings->NextShapeStarsCount = [] { return 7; };
        settings->NextRewardImageSettings = [] { return RewardImageSettings{}; };
        settings->CoinsReward = 50;
        settings->CoinsRewardMultiplier = 3;
        settings->StarsRewardType = StarsRewardType::Content;
        settings->GetCurrency = [this] { return money; };
        settings->OnGetCoins = [this](int count) { told.push_back(Engine::Format("{0} coins", count)); };
        settings->OnGetStars = [this](int count) { told.push_back(Engine::Format("{0} stars", count)); };
        settings->OnRewardComplete = [this] { told.emplace_back("complete"); };
        settings->OnHide = [this] { told.emplace_back("hidden"); };
    }
    void Enter() {
        screen = &Show<UiScreenResultUnlock>(UiScreenType::ResultUnlock, settings);
        Play(3);
    }
    std::string Count() const { return screen->Owner().Find("Item/Count/Amount")->Get<Engine::UiText>()->Text(); }
    void PressTwice(const char* path) const {
        Press(FindButton(*screen, path));
        Press(FindButton(*screen, path));
    }

    std::shared_ptr<ResultUnlockSettings> settings = std::make_shared<ResultUnlockSettings>();
    Engine::Ref<UiScreenResultUnlock> screen;
    std::vector<std::string> told;
};

}  // namespace

TEST_F(KitResultTest, CoinsComeFirstAndTheLastStarUnlocksTheItem) {
    Enter();
    PressTwice("CoinsButtons/Offer/Next");
    EXPECT_THAT(told, ElementsAre("1 stars", "50 coins"));
    Play(2.5);
    EXPECT_EQ(Count(), "5/5");
    Play(0.5);
    ClosePopup();
    EXPECT_THAT(told, ElementsAre("1 stars", "50 coins", "-5 stars", "complete", "hidden"));
    EXPECT_EQ(Count(), "0/7");
}

TEST_F(KitResultTest, StarsMayComeFirst) {
    settings->FirstShowStarsReward = true;
    settings->CurrentStarsCount = 0;
    Enter();
    EXPECT_EQ(Count(), "1/5");
    PressTwice("StarsButtons/Offer/Next");
    Play(1);
    PressTwice("CoinsButtons/Offer/Next");
    Play(1.5);
    EXPECT_THAT(told, ElementsAre("1 stars", "50 coins", "hidden"));
}

// There is no second panel without a goal.
TEST_F(KitResultTest, EndsWithTheCoinsWhenNothingIsLeftToUnlock) {
    settings->StarsRewardType = StarsRewardType::Builder;
    Enter();
    PressTwice("CoinsButtons/Offer/Next");
    Play(1.5);
    EXPECT_THAT(told, ElementsAre("1 stars", "50 coins", "hidden"));
}

TEST_F(KitResultTest, AsksForTheNextItemOnlyWhereItComesToIt) {
    settings->NextShapeStarsCount = nullptr;
    settings->NextRewardImageSettings = nullptr;
    settings->CurrentStarsCount = 2;
    EXPECT_ANY_THROW(settings->RequireFunctions()) << "a video gives three more stars";
    settings->StarsRewardType = StarsRewardType::Builder;
    EXPECT_NO_THROW(settings->RequireFunctions());
}

// Whatever he comes with, and also while the game's time stands still.
TEST_F(KitResultTest, AlwaysPaysTheCoinsAndLeadsOn) {
    for (const float timeScale : {1.0f, 0.0f}) {
        Engine::Clock::SetTimeScale(timeScale);
        for (const auto type : {StarsRewardType::Content, StarsRewardType::Builder, StarsRewardType::None}) {
            for (const bool areStarsFirst : {false, true}) {
                for (const int collected : {0, 4, 5, 6}) {
                    SCOPED_TRACE(Engine::Format("{0}, {1} stars at time scale {2}, stars first: {3}", type, collected,
                                                timeScale, areStarsFirst));
                    settings->StarsRewardType = type;
                    settings->FirstShowStarsReward = areStarsFirst;
                    settings->CurrentStarsCount = collected;
                    settings->FillBuilderRewardSettings = false;
                    told.clear();
                    Enter();
                    for (int i = 0; i < 20 && !std::ranges::count(told, "hidden"); ++i, Play(0.5)) {
                        for (auto* button : screen->Owner().GetAllBelow<Engine::Button>(false)) Press(*button);
                        for (const auto& popup : manager->PopupManager().ActiveItems()) {
                            for (auto* button : popup->Owner().GetAllBelow<Engine::Button>(false)) Press(*button);
                        }
                    }
                    EXPECT_THAT(told, testing::Contains("50 coins"));
                    EXPECT_EQ(told.back(), "hidden");
                    Play(1);
                }
            }
        }
    }
}
