#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "levels/progress/LevelContext.h"
#include "liveops/league/LeagueProposeController.h"
#include "meta/ProposalsLoader.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

// The game of somebody from whose content a file is gone.
class MissingContentTest : public RoadTest {
protected:
    MissingContentTest() : RoadTest(&LeaveOut) {}

    static void LeaveOut(const std::string& folder) {
        namespace fs = std::filesystem;
        const fs::path content = fs::absolute(std::getenv("TRAZZLE_CONTENT")), copy = folder + "/content";
        fs::create_directory(copy);
        for (const auto& entry : fs::recursive_directory_iterator(content)) {
            const fs::path place = copy / fs::relative(entry.path(), content);
            entry.is_directory() ? static_cast<void>(fs::create_directory(place))
                                 : fs::create_symlink(entry.path(), place);
        }
        for (const char* file :
             {"screens/league_moves.animator.json", "LevelsRepository/Headers/shop.header.json",
              "LevelsRepository/Headers/premium_shop.header.json", "LevelsRepository/Headers/casino.header.json",
              "LevelsRepository/Headers/strength.header.json"})
            ASSERT_TRUE(fs::remove(copy / file));
        setenv("TRAZZLE_CONTENT", copy.c_str(), 1);
    }
};

TEST_F(MissingContentTest, TheMenuStandsInForAnOfferWithoutAScene) {
    ProposalsLoader& loader = GameServices::Instance()->ProposalsLoader();
    const std::pair<const char*, std::function<void()>> offers[] = {
        {"premium shop", [&] { loader.PremiumShopInstantShow(GameMode::Draw); }},
        {"shop", [&] { loader.ShopResultInstantShow(GameMode::Draw); }},
        {"boxes", [&] { loader.RouletteInstantShow(GameMode::Draw); }},
        {"strength", [&] { loader.ForcemeterInstantShow(GameMode::Draw); }},
        {"strength as a reward", [&] { loader.ForcemeterRewardDataShow(GameMode::Draw, nullptr, {}); }},
        {"wheel as a reward", [&] { loader.SpinRouletteRewardDataShow(GameMode::Draw, nullptr, {}); }}};
    for (const auto& [name, show] : offers) {
        SCOPED_TRACE(name);
        Ui::UiScreenManager::Instance()->HideAll(true);
        show();
        EXPECT_TRUE(WaitFor([] { return IsOpen(MainMenu); }));
        EXPECT_FALSE(Context()->IsProposalSceneFromRewardData());
    }
}

TEST_F(MissingContentTest, TheLeagueOpensWithoutItsMovements) {
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
    auto& league = Proposals().Get<LeagueProposeController>();
    league.AttemptStartProposal();
    Ui::UiScreenManager::Instance()->HideAll(true);
    LevelsManager::Instance()->UnloadLevel();
    league.ProposeLeaderBoard({});
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard); }));
    Play(1);
    Ui::UiScreenManager::Instance()->HideScreen(ScreenType::LeagueLeaderBoard);
    EXPECT_TRUE(WaitFor([] { return !IsOpen(ScreenType::LeagueLeaderBoard); }));
}

}  // namespace
