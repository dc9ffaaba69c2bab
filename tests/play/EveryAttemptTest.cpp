#include "AimingPlayTest.h"
#include "Aims.h"
#include "Attempts.h"
#include "Chronicle.h"
#include "LevelPlayTest.h"
#include "game/ICommonStatisticsService.h"
#include "levels/controllers/LevelStageController.h"
#include "presentation/input/TouchManager.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

constexpr int parts = 12;  // of all levels, each a case of its own

// Plays every stage with the same strokes twice, once after another level and once after a mess. Both plays must be
// alike to the last digit: whoever writes something that a level places learns here what it takes along.
class EveryAttemptTest : public LevelPlayTest, public testing::WithParamInterface<int> {
protected:
    EveryAttemptTest() : LevelPlayTest(1) {
        RemoteValues().isBossLevelsEnabled = true;
        Draw({{-32, -42}, {-20, -20}});  // the hint's hand goes with the first drawing
    }

    // Off the noted way, so that things fall, burn and break that should not.
    static void MakeAMess(std::vector<DrawnLine> strokes) {
        for (DrawnLine& stroke : strokes) {
            for (size_t i = 1; i < stroke.points.size(); ++i) stroke.points[i] = stroke.points[i] + Vector2(3, 5);
            stroke.rest = 0;
        }
        DrawAll(strokes);
        Play(1.5);
        WaitFor([] { return Engine::Clock::TimeScale() == 1; });  // a blow stops it for a moment
    }
    static void DrawAll(const std::vector<DrawnLine>& strokes) {
        for (const DrawnLine& stroke : strokes) Draw(stroke);
    }
    template <class Condition>
    static void Tell(const std::vector<DrawnLine>& strokes, Chronicle& story, Condition isOver) {
        story.Begin();
        DrawAll(strokes);
        EXPECT_TRUE(WaitFor(isOver, 10));
        story.End();
    }
};

TEST_P(EveryAttemptTest, IsLikeTheFirst) {
    const auto isWon = [] { return Level().CurrentState() == LevelState::AllTargetsHitted; };
    const auto& solutions = Attempts::All().solutions;
    for (size_t i = static_cast<size_t>(GetParam()); i < solutions.size(); i += parts) {
        SCOPED_TRACE(solutions[i].level);
        const std::string_view level = solutions[i].level;
        const std::vector<DrawnLine> strokes = solutions[i].Strokes();
        Chronicle afterAnother, afterAMess;
        LoadLevel(level);
        Tell(strokes, afterAnother, isWon);
        LoadLevel(level);
        MakeAMess(strokes);
        if (Level().CurrentState() != LevelState::Playing) LoadLevel(level);
        Tell(strokes, afterAMess, isWon);
        EXPECT_EQ(afterAnother.FirstDifference(afterAMess), "");
    }
}

// The same for each stage of a fight, where a drawing that goes nowhere lets the rockets come.
TEST_P(EveryAttemptTest, AtABossIsLikeTheFirst) {
    const auto& fights = Attempts::All().fights;
    for (size_t i = static_cast<size_t>(GetParam()); i < fights.size(); i += parts) {
        SCOPED_TRACE(fights[i].level);
        std::array<std::array<Chronicle, 3>, 2> stories;
        for (const bool isMessy : {false, true}) {
            LoadLevel(std::string_view(fights[i].level));
            for (int stage = 0; stage < 3; ++stage) {
                ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
                Play(1);
                const std::vector<DrawnLine> strokes = Attempt::Read(fights[i].stages[static_cast<size_t>(stage)]);
                if (isMessy) {
                    const Vector2 start = strokes.front().points.front();
                    Draw({start, start + Vector2(start.x < 0 ? -12 : 12, 2)});
                    Play(2);
                }
                Tell(strokes, stories[isMessy][static_cast<size_t>(stage)], [stage] {
                    return Level().CurrentState() == LevelState::AllTargetsHitted ||
                           LevelStageController::CurrentStageIndex() > stage;
                });
            }
        }
        for (size_t stage = 0; stage < 3; ++stage)
            EXPECT_EQ(stories[0][stage].FirstDifference(stories[1][stage]), "") << "stage " << stage;
    }
}

INSTANTIATE_TEST_SUITE_P(Part, EveryAttemptTest, testing::Range(0, parts));

// Where the player aims, each attempt loads its level, and a boss's stages follow each other.
class EveryAimedAttemptTest : public AimingPlayTest, public testing::WithParamInterface<int> {
protected:
    // Until it is won or lost, so that no result opens over the next attempt. Tells how.
    static LevelState Attempt(const AimedFight& fight, Vector2 moved, Chronicle& story) {
        using enum LevelState;
        const auto isOver = [moved] {
            const LevelState state = Level().CurrentState();
            // What the last shot has set in motion may still win.
            return state == AllTargetsHitted || state == EndPlaying || (state == OutOfAmmo && moved != Vector2());
        };
        Load(fight.level);
        story.Begin();
        for (const std::string& stage : fight.stages) {
            EXPECT_TRUE(WaitFor([&] { return TouchManager::Instance()->IsEnabled() || isOver(); }, 10));
            if (isOver()) break;
            Play(1);
            for (const Vector2 at : Aims::Places(stage)) {
                if (isOver()) break;
                Shoot(at + moved);
                WaitFor(isOver, 1.8);
            }
        }
        WaitFor(isOver, 4);
        story.End();
        return Level().CurrentState();
    }
    static std::vector<AimedFight> All() {
        std::vector<AimedFight> all(std::begin(aimedFights), std::end(aimedFights));
        for (const Aims& one : aims) all.push_back({one.level, {one.shots}});
        return all;
    }
};

TEST_P(EveryAimedAttemptTest, IsLikeTheFirst) {
    const std::vector<AimedFight> all = All();
    for (size_t i = static_cast<size_t>(GetParam()); i < all.size(); i += parts) {
        SCOPED_TRACE(all[i].level);
        Chronicle first, mess, afterAMess;
        EXPECT_EQ(Attempt(all[i], {}, first), LevelState::AllTargetsHitted);
        Attempt(all[i], {3, 5}, mess);
        Attempt(all[i], {}, afterAMess);
        EXPECT_EQ(first.FirstDifference(afterAMess), "");
    }
}

INSTANTIATE_TEST_SUITE_P(Part, EveryAimedAttemptTest, testing::Range(0, parts));

}  // namespace
