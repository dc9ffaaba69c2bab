#include <array>
#include <fstream>
#include <sstream>

#include "KitPlay.h"
#include "engine/base/Random.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/core/UiManager.h"
#include "uikit/rewards/RewardsPool.h"

using namespace Engine;
using namespace Modules::UiKit;
using Kit::Player;

namespace {

// What the player owns: level, money, keys, stars, the things that he has collected, hammers, and what he has built.
using Owned = std::array<int, 7>;

struct Hasty : KitPlay {
    using KitPlay::Frames;
    using KitPlay::Open;
    using KitPlay::PressAnything;
    using KitPlay::Start;
    using KitPlay::State;
    using KitPlay::WaitFor;

    static Owned Has() {
        const auto items = RewardsPool::Service()->GetReceivedRewards({"costumes", "weapons", "pets"});
        int buildings = 0;
        for (const std::string& id : Builder::BuilderData::Instance().GetAllItemIds())
            buildings += !Builder::BuilderService::Service()->UnlockService().GetUnlockedVariantId(id).empty();
        return {Player::Level(),   Player::Money(), Player::Keys(), Player::Stars(), static_cast<int>(items.size()),
                Player::Hammers(), buildings};
    }
    static bool IsThere() {
        const auto* manager = UiManager::Instance();
        return manager && manager->ScreenManager().IsAnyItemsShown();
    }
    // Ends without a word after so many presses, and tells what he has seen.
    static void Play(const std::string& folder, int seed, int pipe) {
        if (!Start(folder)) _exit(1);
        Open();
        if (!WaitFor(&IsThere)) _exit(2);
        Random::Shared().Seed(static_cast<uint64_t>(seed));
        const Owned before = Has();
        for (int presses = 40 + seed * 37 % 160; presses > 0; --presses) PressAnything();
        const Owned after = Has();
        const bool isTold = write(pipe, &before, sizeof before) > 0 && write(pipe, &after, sizeof after) > 0;
        _exit(isTold ? 0 : 3);
    }
};

// Whatever a program could leave behind that ends during a visit to one of the kit's screens.
class KitEndsTest : public testing::TestWithParam<const char*> {
protected:
    KitEndsTest() {
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        folder = mkdtemp(pattern);
    }
    ~KitEndsTest() override { std::filesystem::remove_all(folder); }

    // Runs on in a process of its own, and gives its result.
    template <class Run>
    static int InAnotherRun(Run run) {
        const pid_t process = fork();
        if (process == 0) _exit(run());
        int status = -1;
        waitpid(process, &status, 0);
        return status;
    }
    // A player of some means presses whatever there is. After each frame that has saved something, the disk is kept as
    // it is, with what the player owns then.
    static int Visit(const std::filesystem::path& folder, const char* state) {
        if (!Hasty::Start(folder / "played")) return 1;
        Hasty::Open();
        if (!Hasty::WaitFor(&Hasty::IsThere)) return 2;
        Player::AddMoney(500);
        Player::AddHammers(20);
        Player::AddKeys(3);
        FlowKit::FlowSequencer::Instance().SetState(state);
        std::string last;
        int moments = 0;
        for (int frame = 0; frame < 1500 && moments < 15; ++frame) {
            frame % 8 ? Hasty::Frames(1) : Hasty::PressAnything(1);
            std::stringstream saved;
            for (const char* file : {"played/preferences.db", "played/preferences.db-wal"})
                if (std::ifstream stream(folder / file); stream.peek() != EOF) saved << stream.rdbuf();
            if (std::exchange(last, saved.str()) == saved.str()) continue;
            const auto moment = folder / std::to_string(moments++);
            std::filesystem::copy(folder / "played", moment, std::filesystem::copy_options::recursive);
            const Owned owned = Hasty::Has();
            std::ofstream(moment / "owned").write(reinterpret_cast<const char*>(&owned), sizeof owned);
        }
        return moments > 2 ? 0 : 3;
    }
    // The next run finds all of it, and a way into a level.
    static int GoOn(const std::filesystem::path& moment) {
        Owned owned{};
        std::ifstream(moment / "owned").read(reinterpret_cast<char*>(&owned), sizeof owned);
        if (!Hasty::Start(moment)) return 1;
        Hasty::Open();
        if (!Hasty::WaitFor(&Hasty::IsThere)) return 2;
        if (Hasty::Has() != owned) return 3;
        for (int presses = 0; Hasty::State() != "gameplay"; ++presses) {
            if (presses > 200) return 4;
            Hasty::PressAnything(20);
        }
        return 0;
    }

    std::filesystem::path folder;
};

}  // namespace

TEST_P(KitEndsTest, LoseNothingAndShutNobodyIn) {
    ASSERT_EQ(InAnotherRun([this] { return Visit(folder, GetParam()); }), 0);
    for (int i = 0; exists(folder / std::to_string(i)); ++i)
        EXPECT_EQ(InAnotherRun([&] { return GoOn(folder / std::to_string(i)); }), 0) << "at moment " << i;
}
INSTANTIATE_TEST_SUITE_P(During, KitEndsTest,
                         testing::Values("gameplay", "single_chest", "nine_chest", "item_store", "builder_unlock",
                                         "roulette", "powermeter", "collection"),
                         [](const auto& test) { return std::string(test.param); });

TEST(KitKillsTest, WhatTheKitHasGivenIsThereAfterAnyEnd) {
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    Owned last{1, 0, 0, 0, 0, 0, 0};
    for (int seed = 1; seed <= 12; ++seed) {
        SCOPED_TRACE(seed);
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t run = fork();
        if (run == 0) Hasty::Play(folder, seed, pipe[1]);
        close(pipe[1]);
        Owned before{}, after{};
        EXPECT_EQ(read(pipe[0], &before, sizeof before), ssize_t(sizeof before));
        EXPECT_EQ(read(pipe[0], &after, sizeof after), ssize_t(sizeof after));
        close(pipe[0]);
        int status = 0;
        waitpid(run, &status, 0);
        ASSERT_EQ(status, 0);
        EXPECT_EQ(before, last);
        last = after;
    }
    std::filesystem::remove_all(folder);
    EXPECT_GT(last[0], 3) << "too few levels were won to prove anything";
    EXPECT_GT(last[4], 2);
    EXPECT_GT(last[5], 2);
}

// Whoever takes his time finds back into a level.
TEST_F(KitPlay, LeavesAWayOnWhateverIsPressed) {
    ASSERT_TRUE(WaitFor(&Hasty::IsThere));
    for (int round = 0; round < 15; ++round) {
        for (int i = 0; i < 15; ++i) PressAnything();
        const std::string from = State();
        for (int presses = 0; State() != "gameplay"; ++presses) {
            ASSERT_LT(presses, 200) << "in round " << round << " from " << from << " to " << State();
            PressAnything();
            Frames(40);
        }
    }
    std::vector<std::string> items;
    for (const RewardInfo& item : RewardsPool::Service()->GetReceivedRewards({"costumes", "weapons", "pets"}))
        items.push_back(item.Id());
    const auto count = items.size();
    std::ranges::sort(items);
    items.erase(std::unique(items.begin(), items.end()), items.end());
    EXPECT_EQ(items.size(), count) << "the same thing was given twice";
}
