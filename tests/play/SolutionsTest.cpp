#include <fstream>

#include "LevelPlayTest.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "engine/render/Graphics.h"
#include "levels/progress/LevelProgress.h"

using namespace Trazzle;

namespace {

struct Attempt {
    int level;
    std::vector<std::vector<Engine::Vector2>> paths;  // one after the other, each from its shooter, in the world
};

void PrintTo(const Attempt& attempt, std::ostream* out) { *out << "level " << attempt.level; }

// Every level is played with the finger, on a path that solves it or on a careless one.
class AttemptTest : public LevelPlayTest, public testing::WithParamInterface<Attempt> {
protected:
    AttemptTest() : LevelPlayTest(GetParam().level) {}

    LevelResult Result() {
        SavePicture("begin");
        for (const Path& path : GetParam().paths) Draw(path);
        Play(0.25);
        SavePicture("shot");
        Play(0.4);
        SavePicture("flight");
        WaitForState(LevelState::EndPlaying);
        SavePicture("end");
        return GameServices::Instance()->LevelEnvironment().Progress()->LevelResultState();
    }

private:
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
    {1, {{{-32, -42}, {-20, -34}, {-5, -27}, {12, -27}, {28, -32}}}},                              // straight
    {2, {{{-34, -42}, {-26, -10}, {-14, 14}, {0, 20}, {14, 14}, {26, -12}, {32, -38}}}},           // wall
    {3, {{{-34, -42}, {-28, 0}, {-10, 14}, {16, 14}, {36, 8}, {43, -12}, {40, -30}, {20, -40}}}},  // corner
    {4,
     {{{-36, -42},
       {-24, 10},
       {-14, 26},
       {10, 27},
       {24, 34},
       {38, 26},
       {43, 8},
       {42, -20},
       {30, -38},
       {12, -42}}}},                                                                    // storeys
    {5, {{{6, -42}, {16, -26}, {14, -2}, {2, 8}, {-18, 8}, {-32, -10}, {-36, -38}}}},   // loop
    {6, {{{-36, -42}, {-22, -18}, {0, -3}, {22, -16}, {34, -38}}}},                     // friend
    {7, {{{-38, -42}, {-34, -12}, {-22, 6}, {0, 12}, {22, 6}, {32, -12}, {34, -38}}}},  // roof
    {8, {{{-34, -42}, {-20, -30}, {0, -26}, {14, -26}}}},                               // crates
    {9, {{{-40, -8}, {-26, -10}, {-10, -11}}}},                                         // ball
    {10, {{{-36, -32}, {-34, 0}, {-16, 26}, {8, 28}, {18, 12}, {18, -46}}}},            // pit
    {11, {{{-38, -42}, {-22, -24}, {10, -12}, {26, -18}, {38, -38}}}},                  // house
    {12,
     {{{-38, -54},
       {0, -54},
       {30, -54},
       {44, -42},
       {45, -16},
       {34, -2},
       {14, -2},
       {-4, 4},
       {-8, 22},
       {-14, 36},
       {-32, 38}}}},                                                                                 // three
    {13, {{{-36, -42}, {-28, -10}, {-14, 9}, {0, 10}, {14, 8}, {28, -12}, {34, -40}}}},              // window
    {14, {{{-38, -42}, {-32, -8}, {-22, 12}, {-8, 13}, {2, -6}, {10, -32}, {20, -38}, {40, -40}}}},  // wave
    {15, {{{-38, -48}, {-36, -10}, {-26, 20}, {-8, 30}, {16, 30}, {27, 24}, {29, 8}, {24, -16}}}},   // snail
    {16,
     {{{-38, -49}, {-14, -43}, {6, -24}, {18, 2}, {36, 16}},
      {{-38, 16}, {-40, 40}, {-18, 52}, {4, 36}, {10, 2}, {20, -28}, {36, -49}}}},  // colours
    {17,
     {{{-42, -48}, {-46, 2}, {-30, 32}, {-8, 38}, {0, 22}, {0, 0}},
      {{42, -48}, {46, -8}, {40, 2}, {26, 2}, {14, 22}, {0, 32}, {-14, 22}, {-26, 2}}}},  // row
    {18,
     {{{-44, -42}, {-42, 0}, {-20, 36}, {4, 44}, {22, 20}, {26, -32}},
      {{44, -42}, {40, -14}, {26, -9}, {0, -4}, {-18, -12}, {-26, -38}}}},  // crossing
    {19, {{{-34, -42}, {-10, -42}, {24, -40}}}},                            // tower
    {20,
     {{{-38, 9},
       {-24, 14},
       {-12, 2},
       {-8, -24},
       {-4, -46},
       {4, -44},
       {10, -26},
       {17, -20},
       {26, -28},
       {36, -48}}}},                                                                               // hill
    {21, {{{-38, -56}, {-28, -20}, {-12, 6}, {12, 9}, {30, 16}, {34, 36}, {20, 46}, {-22, 44}}}},  // shelves
    {22,
     {{{-42, -52},
       {-30, -38},
       {-18, -28},
       {-2, -27},
       {16, -32},
       {34, -50},
       {44, -44},
       {46, -18},
       {40, 10},
       {24, 29},
       {4, 34},
       {-14, 27},
       {-34, 4}}}},  // grand
};
INSTANTIATE_TEST_SUITE_P(Levels, SolutionTest, testing::ValuesIn(solutions),
                         [](const auto& info) { return std::to_string(info.param.level); });

class CarelessnessTest : public AttemptTest {};

TEST_P(CarelessnessTest, LosesAFriend) { EXPECT_EQ(Result(), LevelResult::Lose); }

const Attempt careless[] = {
    {6, {{{-36, -42}, {-15, -40}, {0, -36}, {34, -42}}}},               // friend
    {7, {{{-38, -42}, {0, -42}, {34, -42}}}},                           // roof
    {10, {{{-36, -32}, {-20, -32}, {-5, -32}, {18, -40}}}},             // pit
    {11, {{{-38, -42}, {10, -40}, {38, -42}}}},                         // house
    {21, {{{-38, -56}, {-26, -24}, {-10, -20}, {8, -20}, {28, -18}}}},  // shelves
    {22, {{{-42, -52}, {-4, -52}, {34, -52}}}},                         // grand
};
INSTANTIATE_TEST_SUITE_P(Levels, CarelessnessTest, testing::ValuesIn(careless),
                         [](const auto& info) { return std::to_string(info.param.level); });

}  // namespace
