#include "core/ioc/Services.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/LevelContentTest.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/order/LevelGraphicSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/repository/LevelData.h"
#include "liveops/aiming/BoltwingSettings.h"
#include "services/abtest/AbTestService.h"

using namespace Trazzle;
using Observer = LevelProgressObserver;

namespace {

// The real services and records around a level that is played by hand: two levels of two sublevels in the main mode,
// one of one in an aiming mode.
class LevelProgressTest : public LevelContentTest {
protected:
    LevelProgressTest() {
        OpenContent();
        order.modesData = {Mode(GameMode::Draw, {{{"a", "b"}}, {{"c", "d"}}}),
                           Mode(GameMode::BoltwingLegacySniper, {{{"s"}}})};
        boltwing.currencyForKilledEnemy = 4;
        Settings().levelsOrder = &order;
        Settings().boltwing.liveOpsLevelsOrder = &order;
        Settings().levelGraphicSettings = &graphics;
        Settings().boltwing.settings = &boltwing;
        Settings().modesInfo = &modes;
        Settings().shooterSkinsSettings = &skins;
        tests->SetTestData({std::make_shared<AbTestData>(), std::make_shared<IngameAdsAbTestData>()});
        auto& container = Modules::General::Services::Container();
        Foundation::Ioc::CreateService<AbTest::AbTestServiceSettings>(container, Foundation::Ioc::ServiceRef(tests))
            .BindTo<AbTest::IAbTestServiceSettings>()
            .AsSingleton();
        abTestService.Register(container, nullptr, nullptr);
        services = GameServices::Instance();
    }

    static Levels::Order::ModeData Mode(GameMode mode, std::vector<Levels::Order::ChapterData::LevelData> levels) {
        Levels::Order::ModeData data;
        data.mode = mode;
        data.chapters.push_back({std::move(levels)});
        return data;
    }

    void Load(GameMode mode, int index, GameMode scene = GameMode::None, LevelType type = LevelType::Simple) {
        services->LevelEnvironment().LoadEnvironment(mode, index, false, WeaponType::Sniper, scene, type, {}, 1);
        LevelEvents::OnLevelStateChanged.Raise(LevelState::Initialized);
    }
    void End(LevelResult result) {
        Observer::TriggerLevelStateChanged(result);
        LevelEvents::OnLevelStateChanged.Raise(LevelState::Finished);
        services->LevelEnvironment().Unload();
        LevelEvents::OnLevelStateChanged.Raise(LevelState::Unloaded);
    }
    float Balance(CurrencyType type) {
        return services->PlayerStatisticService().CurrencyData().GetEarnedCurrency(type);
    }
    const LevelProgress& Progress() { return *services->LevelEnvironment().Progress(); }
    const LevelContext& Context() { return *services->LevelEnvironment().Context(); }

    Levels::Order::LevelsOrder order;
    ShooterSkinsSettings skins;
    LevelGraphicSettings graphics;
    BoltwingSettings boltwing;
    GameModesInfo modes;
    std::shared_ptr<AbTest::AbTestServiceSettings> tests = std::make_shared<AbTest::AbTestServiceSettings>();
    AbTest::AbTestService abTestService;
    GameServices* services;
};

TEST_F(LevelProgressTest, ALevelsEndIsCountedAndPaid) {
    using enum GameMode;
    struct Case {
        GameMode mode;
        int index;
        GameMode scene;
        LevelResult result;
        int indexStep;  // of the player in the mode
        int finished;   // levels
        float paid;
    };
    const Case cases[] = {
        {Draw, 0, GameMode::None, LevelResult::Complete, 1, 0, 0},  // more of the level is to come
        {Draw, 1, GameMode::None, LevelResult::Complete, 1, 1, 10},
        {Draw, 1, GameMode::None, LevelResult::IngameSkip, 1, 1, 10},
        {Draw, 1, GameMode::None, LevelResult::ResultSkip, 1, 1, 10},
        {Draw, 1, GameMode::None, LevelResult::Lose, 0, 0, 0},
        {Draw, 1, GameMode::None, LevelResult::Leave, 0, 0, 0},
        {Draw, 1, GameMode::None, LevelResult::Reload, 0, 0, 0},
        {Draw, 1, ShopScene, LevelResult::ProposalEnd, 0, 0, 0},
        {Draw, 1, MenuScene, LevelResult::Leave, 0, 0, 0},
        {BoltwingLegacySniper, 0, GameMode::None, LevelResult::Complete, 1, 1, 4},
        {BoltwingLegacySniper, 0, ShopScene, LevelResult::ProposalEnd, 1, 1, 0},
        {BoltwingLegacySniper, 0, GameMode::None, LevelResult::Lose, 0, 0, 0},
    };
    ICommonStatisticsService& statistics = services->CommonStatisticService();
    PlayerData& player = services->PlayerStatisticService().PlayerData();
    int levelUps = 0;
    statistics.OnLevelUp.Add([&] { ++levelUps; });
    for (const Case& c : cases) {
        SCOPED_TRACE(Engine::Format("{0} {1} {2} {3}", c.mode, c.index, c.scene, c.result));
        Engine::PreferenceStore::Delete("level_progress_data");
        const int index = player.GetModeCurrentIndex(c.mode);
        const int finished = statistics.GetLevelsFinishedCount(c.mode);
        const int unique = statistics.UniqueLevelsFinishedCount();
        const int matches = statistics.MatchesCount();
        const float balance = Balance(CurrencyType::Simple);
        levelUps = 0;
        Load(c.mode, c.index, c.scene);
        Observer::TriggerKillEnemy(nullptr);
        Observer::TriggerCurrencyCollect(CurrencyType::Simple, 10);
        End(c.result);
        const bool isMain = c.mode == Draw;
        EXPECT_EQ(player.GetModeCurrentIndex(c.mode) - index, c.indexStep);
        EXPECT_EQ(statistics.GetLevelsFinishedCount(c.mode) - finished, c.finished);
        EXPECT_EQ(statistics.UniqueLevelsFinishedCount() - unique, isMain ? c.finished : 0);
        EXPECT_EQ(levelUps, c.finished);
        EXPECT_EQ(statistics.MatchesCount() - matches, isMain && c.scene != GameMode::None ? 0 : 1);
        EXPECT_EQ(Balance(CurrencyType::Simple) - balance, c.paid);
    }
}

TEST_F(LevelProgressTest, SublevelsAddUpButNotWhatIsPlayedAgain) {
    Load(GameMode::Draw, 2);
    EXPECT_EQ(Context().LevelId(), "c");
    EXPECT_TRUE(Context().IsFirstSublevel());
    Observer::TriggerCurrencyCollect(CurrencyType::Simple, 5);
    End(LevelResult::Complete);

    Load(GameMode::Draw, 3);
    Observer::TriggerCurrencyCollect(CurrencyType::Simple, 100);
    End(LevelResult::Reload);
    Load(GameMode::Draw, 3);
    EXPECT_TRUE(Context().IsEndOfLevel());
    EXPECT_EQ(Progress().TotalCurrencyPerLevelEnd(CurrencyType::Simple), 5);
    Observer::TriggerCurrencyCollect(CurrencyType::Simple, 7);
    Observer::TriggerRemoveCollectedCurrency(CurrencyType::Simple, 4);
    End(LevelResult::Complete);
    EXPECT_EQ(Balance(CurrencyType::Simple), 8);

    // The scene that follows belongs to the same level.
    Load(GameMode::Draw, 3, GameMode::ShopScene);
    EXPECT_EQ(Progress().TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple), 8);
    EXPECT_TRUE(Progress().CanShowPropose());
    Observer::TriggerShopShown();
    EXPECT_FALSE(Progress().CanShowPropose());
    End(LevelResult::ProposalEnd);
    Load(GameMode::Draw, 0);
    EXPECT_TRUE(Progress().CanShowPropose());
    EXPECT_FALSE(Progress().ShouldShowCurrencyOnResult(CurrencyType::Simple));
}

TEST_F(LevelProgressTest, AWatchedVideoMultipliesOneCurrency) {
    Load(GameMode::Draw, 1);
    Observer::TriggerCurrencyCollect(CurrencyType::Simple, 500);
    Observer::TriggerCurrencyCollect(CurrencyType::Premium, 2);
    EXPECT_EQ(Progress().UiTotalCurrencyPerLevelEndWithBonus(CurrencyType::Simple), "+1.5K");
    EXPECT_EQ(Progress().UiTotalCurrencyPerLevelEnd(CurrencyType::Simple), "+500");
    Observer::TriggerClaimCurrencyBonus(CurrencyType::Simple);
    EXPECT_EQ(Progress().UiTotalCurrencyPerLevelEnd(CurrencyType::Simple), "+1.5K");
    End(LevelResult::Complete);
    EXPECT_EQ(Balance(CurrencyType::Simple), 1500);
    EXPECT_EQ(Balance(CurrencyType::Premium), 2);

    // A bonus level has paid while it was played; its end pays the rest.
    Engine::PreferenceStore::Delete("level_progress_data");
    Load(GameMode::Draw, 1, GameMode::None, LevelType::Bonus);
    Observer::TriggerCurrencyCollect(CurrencyType::Premium, 10);
    EXPECT_EQ(Progress().CurrencyPerLevelEnd(CurrencyType::Premium), 0);
    Observer::TriggerClaimCurrencyBonus(CurrencyType::Premium);
    EXPECT_EQ(Progress().CurrencyPerLevelEnd(CurrencyType::Premium), 20);
}

TEST_F(LevelProgressTest, TodaysMatchesBeginAnewAtMidnight) {
    ICommonStatisticsService& statistics = services->CommonStatisticService();
    EXPECT_TRUE(statistics.IsFirstLaunch());
    const auto play = [&] {
        Load(GameMode::Draw, 0);
        End(LevelResult::Leave);
        return statistics.TodayMatchesCount();
    };
    EXPECT_EQ(play(), 1);
    EXPECT_EQ(play(), 2);
    EXPECT_FALSE(statistics.IsFirstLaunch());
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromDays(1));
    EXPECT_EQ(play(), 1);
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() - Engine::TimeSpan::FromDays(9));
    EXPECT_EQ(play(), 2);  // a clock turned back gives no new day
}

}  // namespace
