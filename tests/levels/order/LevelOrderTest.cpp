#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "game/IAbTestService.h"
#include "game/content/AbTestData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/LevelContentTest.h"
#include "levels/order/LevelOrderService.h"
#include "liveops/aiming/BoltwingLiveOpsLevelOrderService.h"

using namespace Trazzle;
using namespace Trazzle::Levels::Order;
using Modules::General::CustomPlayerPrefs;

namespace {

ChapterData Chapter(int index, std::vector<std::vector<std::string>> levels) {
    ChapterData chapter;
    chapter.index = index;
    for (auto& level : levels) chapter.levels.push_back({std::move(level)});
    return chapter;
}

TEST(DataLoaderTest, NumbersEachSublevel) {
    const std::vector<ChapterData> chapters{Chapter(0, {{"a", "b"}, {"c", "d"}, {"e", "f"}}), Chapter(1, {}),
                                            Chapter(2, {{"g", "h"}, {"i"}})};
    DataLoader loader(chapters, 0, {});
    loader.Load();
    std::string text;
    for (const SublevelData& data : loader.LoadedObject()) {
        text += Engine::Format("{0}{1}{2}{3}{4}/{5}{6}{7} ", data.NameId, data.ChapterIndex, data.LevelLocalIndex,
                               data.LevelGlobalIndex, data.SublevelLocalIndex, data.SublevelsCount,
                               data.IsEndOfLevel ? "!" : "", data.IsEndOfChapter ? "!" : "");
    }
    EXPECT_EQ(text, "a0000/2 b0001/2! c0110/2 d0111/2! e0220/2 f0221/2!! g2030/2 h2031/2! i2140/1!! ");

    DataLoader second(chapters, 1, {});
    second.Load();
    std::vector<int> globals;
    for (const SublevelData& data : second.LoadedObject()) globals.push_back(data.LevelGlobalIndex);
    EXPECT_EQ(globals, (std::vector{3, 3, 4, 4, 5, 5, 5, 5, 6}));
}

// The records that the order asks for.
struct Player final : IPlayerStatisticService {
    mutable PlayerModesData modes;

    PlayerModesData& ModesData() const override { return modes; }
    PlayerChaptersData& ChaptersData() const override { throw std::logic_error("not here"); }
    PlayerCurrencyData& CurrencyData() const override { throw std::logic_error("not here"); }
    Trazzle::PlayerData& PlayerData() const override { throw std::logic_error("not here"); }
    Trazzle::PlayerMansionData& PlayerMansionData() const override { throw std::logic_error("not here"); }
    Trazzle::PlayerLiveOpsLeagueData& PlayerLiveOpsLeagueData() const override { throw std::logic_error("not here"); }
};

struct AbTests final : ServiceUtil::Interfaces::IAbTestService {
    mutable AbTestData data;

    AbTestData& CommonData() const override { return data; }
    IngameAdsAbTestData& AdsData() const override { throw std::logic_error("not here"); }
};

// Three chapters with a boss each, ten sublevels in all.
class LevelOrderTest : public LevelContentTest {
protected:
    LevelOrderTest() {
        for (const char* name : {"a1", "a2", "a3", "b1", "b2", "c1", "c2"}) AddHeader(name, R"({"mode": "Draw"})");
        for (const char* name : {"xa", "xb", "xc"}) AddHeader(name, R"({"mode": "Draw", "levelType": "Boss"})");
        OpenContent();
        ModeData draw;
        draw.mode = GameMode::Draw;
        draw.chapters = {Chapter(0, {{"a1"}, {"a2", "a3"}, {"xa"}}), Chapter(1, {{"b1"}, {"xb"}, {"b2"}}),
                         Chapter(2, {{"c1", "c2"}, {"xc"}})};
        ModeData alternative;
        alternative.mode = GameMode::Draw;
        alternative.chapters = {Chapter(0, {{"c2"}})};
        order.modesData = {draw};
        order.abTestModesData = {alternative};
        Settings().levelsOrder = &order;
        Restart();
    }

    void Restart() {
        Engine::PreferenceStore::Stop();
        Engine::PreferenceStore::Start();
        service = std::make_unique<LevelOrderService>(player, abTests);
    }
    // The names of one pass.
    std::vector<std::string> Names(int from) {
        std::vector<std::string> names;
        for (int i = from; i < from + 10; ++i) names.push_back(service->FindData(GameMode::Draw, i)->NameId);
        return names;
    }

    LevelsOrder order;
    Player player;
    AbTests abTests;
    std::unique_ptr<LevelOrderService> service;
};

const std::vector<std::string> authored{"a1", "a2", "a3", "xa", "b1", "xb", "b2", "c1", "c2", "xc"};

TEST_F(LevelOrderTest, EachPassHasAnOrderOfItsOwnThatSurvivesRestarts) {
    EXPECT_EQ(Names(0), authored);
    Restart();
    EXPECT_FALSE(CustomPlayerPrefs::HasKey("holded_levels_new_new"));

    const std::vector<std::string> second = Names(10);
    EXPECT_NE(second, authored);
    EXPECT_TRUE(std::is_permutation(second.begin(), second.end(), authored.begin(), authored.end()));
    Restart();
    EXPECT_EQ(Names(10), second);
    EXPECT_EQ(CustomPlayerPrefs::GetString("holded_levels_new_new"), "{1:1}");

    EXPECT_NE(Names(30), second);  // a pass may be jumped over
    EXPECT_EQ(CustomPlayerPrefs::GetString("holded_levels_new_new"), "{1:3}");
}

TEST_F(LevelOrderTest, AShuffleKeepsBossesInTheirPlaces) {
    for (int pass = 1; pass < 20; ++pass) {
        service->FindData(GameMode::Draw, pass * 10);
        for (int i = 0; i < 10; ++i) {
            const SublevelData data = *service->FindDataWithoutOverflowCheck(GameMode::Draw, i);
            // Of the three chapters, the first ends with its boss, the second has it in the middle.
            const int bossPlace = data.ChapterIndex == 0 ? 2 : 1;
            EXPECT_EQ(data.NameId[0] == 'x', data.LevelLocalIndex == bossPlace) << data.NameId;
            if (data.LevelLocalIndex != bossPlace) continue;
            EXPECT_EQ(data.NameId[1], "abc"[data.ChapterIndex]);
        }
    }
}

TEST_F(LevelOrderTest, APassWithoutAnOrderGetsOne) {
    for (const char* lost : {"", "{1:[{", "nothing"}) {
        CustomPlayerPrefs::SetString("holded_levels_new_new", "{1:2}");
        CustomPlayerPrefs::SetString("randomed_levels_data", lost);
        Restart();
        const std::vector<std::string> names = Names(20);
        EXPECT_TRUE(std::is_permutation(names.begin(), names.end(), authored.begin(), authored.end()));
        Restart();
        EXPECT_EQ(Names(20), names);
    }
}

TEST_F(LevelOrderTest, APassedModeGoesOnInAPackWithoutIt) {
    const std::vector<std::string> second = Names(10);
    order.abTestModesData.clear();
    abTests.data.isUsedAlternativeLevels = true;
    Restart();
    ASSERT_EQ(service->FindLevelsCount(GameMode::Draw), 10);
    EXPECT_EQ(Names(10), second);
}

TEST_F(LevelOrderTest, FindsByTypeAndTellsOfMissingModes) {
    EXPECT_EQ(service->FindData(GameMode::Draw, LevelType::Boss, 1)->NameId, "xb");
    EXPECT_FALSE(service->FindData(GameMode::Draw, LevelType::Bonus, 1));
    EXPECT_EQ(service->FindLevelsCount(GameMode::Draw), 10);
    EXPECT_EQ(service->FindLevelsCount(GameMode::BoltwingLegacyAcid), 0);
    EXPECT_FALSE(service->FindData(GameMode::BoltwingLegacyAcid, 3));
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "Missing data. Mode = BoltwingLegacyAcid");
}

TEST_F(LevelOrderTest, TheAlternativePackIsForPlayersOnly) {
    abTests.data.isUsedAlternativeLevels = true;
    Restart();
    EXPECT_EQ(service->FindLevelsCount(GameMode::Draw), 1);
    CustomPlayerPrefs::SetBool("dev_alternative_levels_pack_enabled", true);
    Restart();
    EXPECT_EQ(service->FindLevelsCount(GameMode::Draw), 10);
}

TEST_F(LevelOrderTest, TheAimingModesHaveTheirOwnAndBeginAgain) {
    ModeData sniper;
    sniper.mode = GameMode::BoltwingLegacySniper;
    sniper.chapters = {Chapter(0, {{"a1"}, {"a2"}}), Chapter(1, {{"b1"}})};
    LevelsOrder ofAimingModes;
    ofAimingModes.modesData = {sniper};
    BoltwingLiveOpsLevelOrderService levels(&ofAimingModes, player);
    std::string names;
    for (int i = 0; i < 5; ++i) names += levels.FindData(sniper.mode, i)->NameId + " ";
    EXPECT_EQ(names, "a1 a2 b1 a1 a2 ");
    EXPECT_FALSE(levels.IsIndexOverflow(sniper.mode, 2));
    EXPECT_TRUE(levels.IsIndexOverflow(sniper.mode, 3));
    EXPECT_FALSE(levels.FindData(GameMode::Draw, 0));
    EXPECT_FALSE(BoltwingLiveOpsLevelOrderService(nullptr, player).FindData(sniper.mode, 0));
}

}  // namespace
