#include <fstream>

#include "Attempts.h"
#include "FacingWitness.h"
#include "LevelPlayTest.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/render/Graphics.h"
#include "game/GameServices.h"
#include "game/Shortcuts.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/CurrencyLevelObject.h"
#include "levels/progress/LevelProgress.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/targets/LevelHostage.h"
#include "levels/targets/SpeechBubble.h"

using namespace Trazzle;

void PrintTo(const Attempt& attempt, std::ostream* out) { *out << attempt.idea; }

namespace {

class AttemptTest : public LevelPlayTest, public testing::WithParamInterface<Attempt> {
protected:
    AttemptTest() : LevelPlayTest(GetParam().level) {}

    LevelResult Result() {
        SavePicture("begin");
        for (const DrawnLine& stroke : GetParam().Strokes()) Draw(stroke);
        Play(0.25);
        SavePicture("shot");
        Play(0.4);
        SavePicture("flight");
        WaitForState(LevelState::EndPlaying);
        SavePicture("end");
        return Progress()->LevelResultState();
    }

private:
    FacingWitness witness;

    // For whoever wants to see them: TRAZZLE_PICTURES names a folder.
    static void SavePicture(const char* moment) {
        if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(Engine::Format("{0}/{1}_{2}.png", folder, GetParam().level, moment))
                << Engine::Graphics::Picture().ToPng();
    }
};

// Some are lost in two ways.
std::string NameOf(const testing::TestParamInfo<Attempt>& info) {
    return Engine::Format("{0}_{1}", info.param.level, info.index);
}

class SolutionTest : public AttemptTest {};
TEST_P(SolutionTest, WinsTheLevel) {
    EXPECT_EQ(Result(), LevelResult::Complete);
    for (const auto& object : Level().LevelObjects()) {
        const auto* freed = dynamic_cast<LevelHostage*>(object.Get());
        EXPECT_FALSE(freed && (freed->IsHitted() || freed->Ragdoll2D()->IsActive())) << "a friend falls after the win";
    }
}
INSTANTIATE_TEST_SUITE_P(Levels, SolutionTest, testing::ValuesIn(Attempts::All().solutions), &NameOf);

class CarelessnessTest : public AttemptTest {};
TEST_P(CarelessnessTest, LosesAFriend) { EXPECT_EQ(Result(), LevelResult::Lose); }
INSTANTIATE_TEST_SUITE_P(Levels, CarelessnessTest, testing::ValuesIn(Attempts::All().carelessness), &NameOf);

class FloorTest : public LevelPlayTest {
protected:
    FloorTest() : LevelPlayTest("draw_026") {}
};
TEST_F(FloorTest, BelowAShooterStopsHisArrow) {
    Draw({{-40, 2}, {-41, -20}, {-42, -42}});  // at the enemy in the cellar
    Play(3);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
}

class RestTest : public LevelPlayTest {
protected:
    RestTest() : LevelPlayTest("draw_c06_3a") {}
};
TEST_F(RestTest, NobodyIsLostLongAfterTheShot) {
    const std::pair<std::string_view, Path> shots[] = {
        {"draw_c06_3a", {{-38, -16}, {-3, 15}, {13, -25}}},                // only nudges a ball
        {"draw_c06_3a", {{-38, -16}, {-13, 4.7f}, {-1.6f, 8.4f}}},         // and this one leans on the arrow
        {"draw_c06_3a", {{-38, -16}, {-13.4f, 2.7f}, {-2.8f, 17.7f}}},     // or comes back from the shooter
        {"draw_c11_5b", {{-39, -66}, {-5.69f, 4.56f}, {33.62f, 29.16f}}},  // kills who rides before the friend
    };
    for (const auto& [level, path] : shots) {
        LoadLevel(level);
        Draw(path);
        Play(15);
        EXPECT_EQ(Level().CurrentState(), LevelState::Playing) << level << " " << path[1].x;
    }
}

class HangingPlankTest : public LevelPlayTest {
protected:
    HangingPlankTest() : LevelPlayTest("draw_c09_2a") {}
};
TEST_F(HangingPlankTest, IsNotKickedForEverByAnArrowThatLiesOnIt) {
    Draw({{-39, 4}, {-7, 45}, {14, 45}});
    Play(3);
    ProjectileSmashApplyComponent::OnSmashProjectile.Add([](Projectile*) { ADD_FAILURE() << "it breaks once more"; });
    Play(5);
}

// Whose finger rests on the line meets figures that have stirred meanwhile: that alone changes nothing.
class PatienceTest : public LevelPlayTest {
protected:
    PatienceTest() : LevelPlayTest(1) {}

    static int FramesToWin(const std::string& level, double rest) {
        LoadLevel(std::string_view(level));
        DrawnLine line = Attempts::Solution(level).Strokes().front();
        line.rest = rest;
        Draw(line);
        int frames = 0;
        while (Level().CurrentState() == LevelState::Playing && frames < 600) Frames(1), ++frames;
        EXPECT_EQ(Level().CurrentState(), LevelState::AllTargetsHitted);
        return frames;
    }
};
TEST_F(PatienceTest, ChangesNoShot) {
    for (const char* level : {"draw_008", "draw_c02_3b"}) {
        const int frames = FramesToWin(level, 1);
        for (const double rest : {3.3, 5.0, 8.0, 13.0})
            EXPECT_EQ(FramesToWin(level, rest), frames) << level << " after a rest of " << rest;
    }
}

// Whatever moves there by itself.
class WaitingLevelTest : public LevelPlayTest, public testing::WithParamInterface<int> {
protected:
    WaitingLevelTest() : LevelPlayTest(1) {}

    template <class Look>
    static void ForEachLevel(Look look) {
        const auto& order = GameServices::Instance()->LevelOrderService();
        for (int i = 0; i < order.FindLevelsCount(GameMode::Draw); ++i) {
            const auto level = order.FindDataWithoutOverflowCheck(GameMode::Draw, i);
            if (level->ChapterIndex != GetParam() || !Levels::Order::IsCommon(level->NameId)) continue;
            SCOPED_TRACE(level->NameId);
            LoadLevel(std::string_view(level->NameId));
            look();
        }
    }
};
TEST_P(WaitingLevelTest, NobodyIsHurtAndNothingTakenWhileThePlayerThinks) {
    CoinCollectComponent::OnShouldCollectCoin.Add([](CurrencyLevelObject* coin, ICoinCollector*) {
        ADD_FAILURE() << "somebody takes the coin at " << coin->Owner().Position().x << ", "
                      << coin->Owner().Position().y;
    });
    ForEachLevel([] {
        Play(12);
        EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    });
}
// Who stands at the edge of a narrow window speaks to the other side.
TEST_P(WaitingLevelTest, NobodySpeaksInFrontOfACoin) {
    for (const int width : {412, 540}) {
        Engine::Graphics::Resize(width, 960);
        ForEachLevel([width] {
            for (const auto* bubble : Engine::Scene::FindAll<SpeechBubbleHelpHandler>()) {
                const Engine::Rect place = bubble->Get<Engine::SpriteRenderer>()->Bounds();
                for (const auto* coin : Engine::Scene::FindAll<CurrencyLevelObject>()) {
                    const Engine::Vector2 middle = coin->Owner().Position().XY();
                    EXPECT_FALSE(place.Contains(middle)) << middle.x << ", " << middle.y << " at " << width;
                }
            }
        });
    }
}
INSTANTIATE_TEST_SUITE_P(Chapters, WaitingLevelTest, testing::Range(0, 12));

}  // namespace
