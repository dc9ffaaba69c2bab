#include <gmock/gmock.h>

#include "AimingEvent.h"
#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "liveops/aiming/UiBoltwingMapScreen.h"
#include "liveops/aiming/UiBoltwingPropose.h"
#include "meta/Holdings.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class AimingModesTest : public AimingEvent {
protected:
    // A letter for each mode: fresh, started, completed.
    static std::string Progress() {
        std::string letters;
        for (const GameMode mode : Modes)
            letters += Event().IsModeCompleted(mode) ? 'C' : Event().IsModeStarted(mode) ? 'S' : 'F';
        return letters;
    }
    static void SetProgress(const std::string& letters) {
        for (size_t i = 0; i < letters.size(); ++i)
            Finish(Modes[i], letters[i] == 'C' ? LevelsOf(Modes[i]) : letters[i] == 'S');
    }
};

}  // namespace

TEST_F(AimingModesTest, NewModesComeFirst) {
    using enum GameMode;
    const struct {
        const char* before;
        GameMode last;
        GameMode next;
        const char* after;
    } cases[] = {
        {"FFFF", None, BoltwingLegacyShotgun, "FFFF"},
        {"FFFF", BoltwingLegacyShotgun, BoltwingLegacySniper, "FFFF"},
        {"CFFF", BoltwingLegacyShotgun, BoltwingLegacySniper, "CFFF"},
        {"SFFF", BoltwingLegacyShotgun, BoltwingLegacySniper, "SFFF"},
        {"SCCF", BoltwingLegacyGravygun, BoltwingLegacyShotgun, "FCCF"},
        {"CCCF", BoltwingLegacyGravygun, BoltwingLegacyPortalgun, "CCCF"},
        {"CCCS", BoltwingLegacyPortalgun, BoltwingLegacyPortalgun, "CCCF"},
        {"CCCC", BoltwingLegacyPortalgun, BoltwingLegacyShotgun, "FFFF"},
        // Nobody has to finish one to see all four.
        {"SSSF", BoltwingLegacyGravygun, BoltwingLegacyPortalgun, "SSSF"},
        {"SSSS", BoltwingLegacyPortalgun, BoltwingLegacyShotgun, "FSSS"},
        {"SSSS", BoltwingLegacyShotgun, BoltwingLegacySniper, "SFSS"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.before);
        SetProgress(each.before);
        EXPECT_EQ(Event().FindNextGameModeToPlay(each.last), each.next);
        EXPECT_EQ(Progress(), each.before) << "nobody has asked for it yet";
        EXPECT_EQ(Event().GetNextGameModeToPlay(each.last), each.next);
        EXPECT_EQ(Progress(), each.after);
    }
    BuyAllLooks();
    EXPECT_TRUE(IngameData::Settings().boltwing.settings->IsAllRewardsClaimed());
    SetProgress("FFFF");
    std::set<GameMode> drawn;
    for (int i = 0; i < 60; ++i) drawn.insert(Event().GetNextGameModeToPlay(BoltwingLegacySniper));
    EXPECT_THAT(drawn,
                testing::UnorderedElementsAre(BoltwingLegacyShotgun, BoltwingLegacyGravygun, BoltwingLegacyPortalgun));
}

// The menu shows the next mode while the event rests, and may be opened any number of times.
TEST_F(AimingModesTest, TheMenuLeavesProgressAlone) {
    for (const char* layout : {"ua_main_menu_with_scroll_liveops", "ua_main_menu_combined_collection"}) {
        CommonMechanicAvailability(layout).ChangeMechanicAvailability(true);
        SetProgress("CCCC");
        OpenMenu();
        OpenMenu();
        EXPECT_EQ(Progress(), "CCCC") << layout;
        CommonMechanicAvailability(layout).ChangeMechanicAvailability(false);
    }
}

TEST_F(AimingModesTest, GiftsAndBossesHaveTheirPlaces) {
    const BoltwingProposals& proposals = Event().BoltwingProposals();
    std::string places;
    for (int level = 1; level <= 20; ++level) {
        const GameMode mode = Modes[level % 4];
        places += proposals.IsPremiumShopAvailable(mode, level)  ? 'p'
                  : proposals.IsRouletteAvailable(mode, level)   ? 'r'
                  : proposals.IsForceMeterAvailable(mode, level) ? 'f'
                  : proposals.IsBossAvailable(mode, level)       ? 'b'
                                                                 : '.';
        EXPECT_EQ(proposals.IsAnyProposalAvailable(mode, level), Engine::Contains(std::string("prf"), places.back()));
    }
    EXPECT_EQ(places, "....f..p.b..r...r..b");
}

TEST_F(AimingModesTest, TheRewardIsALookOfTheMode) {
    BoltwingSettings& settings = *IngameData::Settings().boltwing.settings;
    std::set<std::string> looks;
    for (int i = 0; i < 30; ++i)
        looks.insert(settings.GetCommonShowReward(GameMode::BoltwingLegacySniper)->RewardText());
    EXPECT_EQ(looks.size(), 2u);
    BuyAllLooks();
    EXPECT_EQ(Holdings::Of(settings.GetCommonShowReward(GameMode::BoltwingLegacySniper)), (Holdings{0, 100, 0}));
}

// For whoever wants to see it: the way of each mode, at its main moments.
TEST_F(AimingModesTest, TheMapFollowsThePlayer) {
    for (const GameMode mode : Modes) {
        Modules::General::CustomPlayerPrefs::SetEnumValue("boltwing_spin_off_last_live_ops_game_mode", mode);
        const int levels = LevelsOf(mode);
        for (const int finished : {1, levels / 2, levels * 3 / 4, levels - 1}) {
            Finish(mode, finished);
            UiScreenManager::Instance()->HideAll(true);
            auto* map =
                dynamic_cast<UiBoltwingMapScreen*>(UiScreenManager::Instance()->ShowScreen(ScreenType::BoltwingMap));
            ASSERT_TRUE(map);
            map->PlayLevelCompleteAnimation(finished - 1);
            Play(1.1);
            Film(Engine::Format("{0}_{1}", mode, finished), 2, 1.6);
            const auto textAt = [map](int point) {
                const std::string path = Engine::Format("Scroll/Content/Points/Point{0}/Number", point);
                return map->Owner().Find(path)->Get<Engine::UiText>()->Text();
            };
            EXPECT_EQ(textAt(1), "1");
            if (finished + 2 <= levels) {
                EXPECT_EQ(textAt(finished + 2), "") << "still closed";
            }
        }
    }
}
