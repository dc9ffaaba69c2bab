#include <fstream>

#include "PlayTest.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameMode.h"
#include "levels/progress/LevelProgress.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

namespace {

using Path = std::vector<Vector2>;

struct Attempt {
    int level;
    std::vector<Path> paths;  // one after the other, each from its shooter, in the world
};

void PrintTo(const Attempt& attempt, std::ostream* out) { *out << "level " << attempt.level; }

// Every level is played with the finger, on a path that solves it or on a careless one.
class AttemptTest : public PlayTest, public testing::WithParamInterface<Attempt> {
protected:
    AttemptTest() {
        EXPECT_TRUE(WaitForState(LevelState::Playing));
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, GetParam().level - 1);
        LevelsManager::Instance()->PlayLevel();
        EXPECT_TRUE(WaitForState(LevelState::Playing));
        Play(0.5);
    }

    LevelResult Result() {
        SavePicture("begin");
        for (const Path& path : GetParam().paths) Draw(path);
        Play(0.25);
        SavePicture("shot");
        Play(0.4);
        SavePicture("flight");
        WaitFor([] { return State() == LevelState::EndPlaying; }, 8);
        SavePicture("end");
        return GameServices::Instance()->LevelEnvironment().Progress()->LevelResultState();
    }

private:
    static LevelState State() { return LevelsManager::Instance()->Level().CurrentState(); }
    static bool WaitForState(LevelState state) {
        return WaitFor([state] { return LevelsManager::HasFoundInstance() && State() == state; }, 10);
    }

    // At the speed of a calm finger.
    static void Draw(const Path& path) {
        Touch(TouchPhase::Began, path.front());
        for (size_t i = 1; i < path.size(); ++i) {
            const Vector2 way = path[i] - path[i - 1];
            const int steps = std::max(1, static_cast<int>(way.Length() / 3));
            for (int step = 1; step <= steps; ++step)
                Touch(TouchPhase::Moved, path[i - 1] + way * (static_cast<float>(step) / static_cast<float>(steps)));
        }
        Touch(TouchPhase::Ended, path.back());
    }
    static void Touch(TouchPhase phase, Vector2 place) {
        const Engine::Vector3 onScreen = IngameCamera::Instance()->Camera()->WorldToScreen({place.x, place.y, 0});
        Engine::Input::FeedTouch(0, phase, onScreen.XY());
        Frames(1);
    }

    // For whoever wants to see them: TRAZZLE_PICTURES names a folder.
    static void SavePicture(const std::string& moment) {
        const char* pictures = std::getenv("TRAZZLE_PICTURES");
        if (!pictures) return;
        const std::string name = testing::UnitTest::GetInstance()->current_test_info()->name();
        std::ofstream(std::string(pictures) + "/" + name.substr(name.rfind('/') + 1) + "_" + moment + ".png")
            << Engine::Graphics::Picture().ToPng();
    }
};

class SolutionTest : public AttemptTest {};

TEST_P(SolutionTest, WinsTheLevel) { EXPECT_EQ(Result(), LevelResult::Complete); }

const Attempt solutions[] = {
    {1, {{{-32, -42}, {-20, -34}, {-5, -27}, {12, -27}, {28, -32}}}},
    {2, {{{-34, -42}, {-26, -10}, {-14, 14}, {0, 20}, {14, 14}, {26, -12}, {32, -38}}}},
    {3, {{{-34, -42}, {-28, 0}, {-10, 14}, {16, 14}, {36, 8}, {43, -12}, {40, -30}, {20, -40}}}},
    {4, {{{-36, -42}, {-24, 10}, {-14, 34}, {12, 37}, {34, 32}, {43, 8}, {42, -20}, {30, -38}, {12, -42}}}},
    {5, {{{-36, -42}, {-22, -18}, {0, -5}, {22, -16}, {34, -38}}}},
    {6, {{{-34, -42}, {-20, -30}, {0, -26}, {14, -26}}}},
    {7, {{{-36, -32}, {-34, 0}, {-16, 26}, {8, 28}, {18, 12}, {18, -46}}}},
    {8,
     {{{-38, -50},
       {0, -50},
       {30, -50},
       {44, -38},
       {45, -12},
       {34, 2},
       {14, 2},
       {-4, 8},
       {-8, 26},
       {-14, 40},
       {-32, 42}}}},
    {9, {{{-36, -42}, {-28, -10}, {-14, 9}, {0, 10}, {14, 8}, {28, -12}, {34, -40}}}},
    {10, {{{-38, -48}, {-36, -10}, {-26, 20}, {-8, 30}, {16, 30}, {27, 24}, {29, 8}, {24, -16}}}},
    {11,
     {{{-38, -42}, {-14, -36}, {6, -16}, {18, 10}, {36, 24}},
      {{-38, 24}, {-40, 50}, {-16, 62}, {4, 44}, {10, 10}, {20, -20}, {36, -42}}}},
    {12,
     {{{-42, -48}, {-46, 10}, {-30, 40}, {-8, 46}, {0, 30}, {0, 8}},
      {{42, -48}, {46, 0}, {40, 10}, {26, 10}, {14, 30}, {0, 40}, {-14, 30}, {-26, 10}}}},
    {13, {{{-34, -42}, {-10, -42}, {24, -40}}}},
    {14, {{{-38, -48}, {-26, -10}, {-10, 16}, {12, 18}, {30, 24}, {34, 44}, {20, 54}, {-22, 52}}}},
    {15,
     {{{-42, -48},
       {-30, -34},
       {-18, -24},
       {-2, -23},
       {16, -28},
       {34, -46},
       {44, -40},
       {46, -14},
       {40, 14},
       {24, 32},
       {4, 36},
       {-14, 30},
       {-34, 8}}}},
};
INSTANTIATE_TEST_SUITE_P(Levels, SolutionTest, testing::ValuesIn(solutions),
                         [](const auto& info) { return std::to_string(info.param.level); });

class CarelessnessTest : public AttemptTest {};

TEST_P(CarelessnessTest, LosesAFriend) { EXPECT_EQ(Result(), LevelResult::Lose); }

const Attempt careless[] = {
    {5, {{{-36, -42}, {-15, -40}, {0, -36}, {34, -42}}}},
    {7, {{{-36, -32}, {-20, -32}, {-5, -32}, {18, -40}}}},
    {14, {{{-38, -48}, {-26, -16}, {-10, -12}, {8, -12}, {28, -10}}}},
    {15, {{{-42, -48}, {-4, -48}, {34, -48}}}},
};
INSTANTIATE_TEST_SUITE_P(Levels, CarelessnessTest, testing::ValuesIn(careless),
                         [](const auto& info) { return std::to_string(info.param.level); });

}  // namespace
