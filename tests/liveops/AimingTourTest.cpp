#include "AimingEvent.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/IShopService.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "meta/shop/ShooterSkinsShop.h"

using namespace Trazzle;

namespace {

// Costumes, with the one that everybody has.
size_t Looks() { return GameServices::Instance()->ShopService().ShooterSkins().BoughtItems().size(); }

class AimingTourTest : public AimingEvent {
protected:
    static const Engine::Node& Find(ScreenType screen, const char* path) {
        return *Ui::UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(screen)->Owner().Find(path);
    }
    static std::string Promise() {
        return Find(ScreenType::BoltwingPreview, "Body/Text").Get<Engine::UiText>()->Text();
    }
    // Of what stands below the map's title.
    static Engine::Rect AreaOnMap(const std::string& name) {
        return Find(ScreenType::BoltwingMap, ("Stand/Event/" + name).c_str()).Get<Engine::RectTransform>()->WorldRect();
    }
    // By who presents the tour.
    static bool IsWorn(ShooterSkinType type) {
        auto& figure = *Find(ScreenType::BoltwingPreview, "Body/Figure").Get<Engine::SkeletonGraphic>();
        const auto costume = figure.Data()->FindSkin(
            IngameData::Settings().shooterSkinsSettings->GetAssetSkin(type, ShooterColorType::Default));
        return costume && std::ranges::all_of(costume->Entries(), [&figure](const auto& part) {
                   return figure.Pose()->Skin()->Find(part.slot, part.name) == part.attachment;
               });
    }
};

// What a killed game leaves behind, seen by the next one.
struct Traveller : AimingEvent {
    using AimingEvent::Begin;

    // A game on the same device, until it ends itself: with what it says.
    static int Run(const std::string& folder, const std::function<void()>& play) {
        int status = 0;
        waitpid(Begin(folder, play), &status, 0);
        return WEXITSTATUS(status);
    }
    static void PlayAfter(int points) {
        OpenMenu();
        Finish(Event().LiveOpsGameMode(), points);
        if (!GoToMap()) _exit(3);
        Press("Play");
    }
    // The last level of the first mode is about to be won.
    static void StandAtTheEnd() {
        PlayAfter(LevelsOf(Modes[0]) - 1);
        if (!WaitForState(LevelState::Playing)) _exit(4);
        Play(0.5);
        Engine::PreferenceStore::Save();
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    }
    static void GoOnFor(double seconds) {
        for (double time = 0; time < seconds; time += 0.5) {
            if (IsResultOpen()) Press("Next");
            Play(0.5);
        }
    }
    // What stands at the next point is free, and pays at once.
    static void TakeGift(int points, const char* button) {
        PlayAfter(points);
        if (!WaitFor([button] { return CanPress(button); }, 10)) _exit(4);
        Play(2);
        Press(button);
        Play(4);
    }
    static int Points() { return Statistics().GetLevelsFinishedCount(Modes[0]); }
    static bool IsFirstModeCompleted() { return Points() == LevelsOf(Modes[0]); }
};

}  // namespace

TEST_F(AimingTourTest, LeadsThroughAModeToItsReward) {
    ASSERT_TRUE(Event().IsActive());
    const GameMode mode = Event().LiveOpsGameMode();
    EXPECT_EQ(mode, GameMode::BoltwingLegacyShotgun);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::BoltwingPreview); }, 10));
    Film("preview", 6, 0.5);
    size_t looks = 0;
    EXPECT_NE(Promise().find(" costume "), std::string::npos);
    ASSERT_TRUE(GoToMap());
    Film("first", 6, 0.6);
    EXPECT_EQ(Find(ScreenType::BoltwingMap, "Stand/Event/Prize/Picture").Get<Engine::UiImage>()->Picture(),
              Event().GeneratedLiveOpsReward()->GetUiSprite());
    for (int point = 1; point <= LevelsOf(mode); ++point) {
        SCOPED_TRACE(point);
        EXPECT_EQ(Event().LiveOpsLevelCounter(), point - 1);
        looks = Looks();  // a gift on the way may hold one, too
        ASSERT_NO_FATAL_FAILURE(PlayPoint());
        Film(Engine::Format("point{0:D2}", point), 3, 0.7);
        if (point < LevelsOf(mode)) {
            ASSERT_TRUE(GoToMap());
        }
    }
    EXPECT_TRUE(Event().IsCurrentLiveOpsCompleted());
    EXPECT_EQ(Looks(), looks + 1) << "from the moment of the last win";
    Film("reward", 8, 0.8);
    ASSERT_TRUE(WaitFor(
        [] {
            if (IsOpen(ScreenType::SpinReward)) Press("Apply");
            return IsOpen(ScreenType::MainMenu);
        },
        30));
    EXPECT_EQ(Looks(), looks + 1);
    EXPECT_TRUE(Event().IsLiveOpsReloading());
    Play(1);
    Film("rest", 1, 0);
    EXPECT_FALSE(Event().IsActive());

    PassDays(2);
    EXPECT_TRUE(Event().IsActive());
    EXPECT_EQ(Event().LiveOpsGameMode(), GameMode::BoltwingLegacySniper);
    EXPECT_EQ(Event().LiveOpsLevelCounter(), 0);
}

TEST_F(AimingTourTest, IsPresentedOnceInEachEvent) {
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::BoltwingPreview); }, 10)) << "by itself";
    EXPECT_FALSE(CanPress("Close")) << "the very first one leads only to the map";
    ASSERT_TRUE(GoToMap());
    Press("Back");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }, 10));
    Rest(1);
    PressSign();
    Rest(0.2);
    EXPECT_FALSE(IsOpen(ScreenType::BoltwingPreview));
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::BoltwingMap); }, 10));
}

TEST_F(AimingTourTest, IsPresentedInTheCostumeThatItGives) {
    for (const ShooterSkinType type : {ShooterSkinType::Cowboy, ShooterSkinType::Cactus}) {
        RewardDataSerialization("boltwing_spin_off_last_reward").SetData(std::make_shared<ShooterSkinReward>(type));
        Ui::UiScreenManager::Instance()->HideAll(true);
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::BoltwingPreview);
        Play(0.5);
        EXPECT_TRUE(IsWorn(type)) << Engine::NameOf(type);
    }
}

// The event ends while its map is open.
TEST_F(AimingTourTest, LeadsBackToTheMenuWhenItsTimeIsOver) {
    ASSERT_TRUE(GoToMap());
    PassDays(3);
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu) && !IsOpen(ScreenType::BoltwingMap); }, 10));
    EXPECT_TRUE(Event().IsLiveOpsReloading());
}

TEST_F(AimingTourTest, GivesGemsToWhoHasAllItsLooks) {
    BuyAllLooks();
    PassDays(3);
    PassDays(2);
    OpenMenu();
    ASSERT_TRUE(Event().IsActive());
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::BoltwingPreview); }, 10));
    Film("gems_preview", 2, 0.5);
    EXPECT_NE(Promise().find(" 100 gems "), std::string::npos);
    const auto gems = [] { return Currencies().GetEarnedCurrency(CurrencyType::Premium); };
    const float before = gems();
    Finish(Event().LiveOpsGameMode(), LevelsOf(Event().LiveOpsGameMode()) - 1);
    ASSERT_TRUE(GoToMap());
    EXPECT_FALSE(AreaOnMap("Amount").Overlaps(AreaOnMap("Left/Clock")));
    EXPECT_FALSE(AreaOnMap("Amount").Overlaps(AreaOnMap("Prize/Picture")));
    ASSERT_NO_FATAL_FAILURE(PlayPoint());
    EXPECT_EQ(gems(), before + 130) << "the boss at the end pays as well";
    Film("gems", 10, 0.5);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }, 20));
    PassDays(2);  // the next tour begins
    EXPECT_EQ(gems(), before + 130);
}

TEST_F(AimingTourTest, TwoWeeksGiveEachRewardOnce) {
    const size_t looks = Looks();
    size_t finished = 0;
    std::vector<GameMode> modes;
    for (int day = 0; day < 14; ++day) {
        SCOPED_TRACE(day);
        OpenMenu();
        if (Event().IsActive()) {
            const GameMode mode = Event().LiveOpsGameMode();
            if (modes.empty() || modes.back() != mode) modes.push_back(mode);
            // Ten points a day: a mode takes two days.
            const int goal = std::min(Event().LiveOpsLevelCounter() + 10, LevelsOf(mode));
            Finish(mode, goal - 1);
            ASSERT_TRUE(GoToMap());
            ASSERT_NO_FATAL_FAILURE(PlayPoint());
            EXPECT_EQ(Event().LiveOpsLevelCounter(), goal);
            if (goal == LevelsOf(mode)) {
                ++finished;
                Rest(1);  // closed before the reward was seen
            }
        }
        EXPECT_EQ(Looks(), looks + finished);
        PassDays(1);
    }
    EXPECT_GE(finished, 3u);
    EXPECT_EQ(std::vector(modes.begin(), modes.begin() + 3), std::vector(Modes, Modes + 3));
}

TEST(AimingTourEndTest, AKilledGameHasGivenTheRewardOnce) {
    const EarlyEvents early;
    // How long after the last win.
    for (const double seconds : {0.0, 0.2, 2.5, 5.0, 9.0, 14.0}) {
        SCOPED_TRACE(seconds);
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        const std::string folder = mkdtemp(pattern);
        const auto run = [&folder](const std::function<void()>& play) { return Traveller::Run(folder, play); };
        const auto win = [seconds] {
            Traveller::StandAtTheEnd();
            Traveller::GoOnFor(seconds);
            _exit(42);
        };
        EXPECT_EQ(run(win), 42);
        const auto look = [] { _exit(static_cast<int>(Looks()) + (Traveller::IsFirstModeCompleted() ? 10 : 0)); };
        EXPECT_EQ(run(look), 12) << "another costume, and the whole way";
        EXPECT_EQ(run(look), 12);
        std::filesystem::remove_all(folder);
    }
}

TEST(AimingTourEndTest, WhoTakesAGiftAndClosesTheGameGoesOnBehindIt) {
    const EarlyEvents early;
    for (const auto& [points, button] : {std::pair(4, "Hit"), std::pair(12, "Open")}) {
        SCOPED_TRACE(button);
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        const std::string folder = mkdtemp(pattern);
        const auto take = [points, button] {
            Traveller::TakeGift(points, button);
            _exit(42);
        };
        EXPECT_EQ(Traveller::Run(folder, take), 42);
        const auto look = [] { _exit(Traveller::Points()); };
        EXPECT_EQ(Traveller::Run(folder, look), points + 1);
        EXPECT_EQ(Traveller::Run(folder, look), points + 1);
        std::filesystem::remove_all(folder);
    }
}
