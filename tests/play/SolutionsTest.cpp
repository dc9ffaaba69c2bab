#include <fstream>

#include "Attempts.h"
#include "FacingWitness.h"
#include "LevelPlayTest.h"
#include "engine/render/Graphics.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/CurrencyLevelObject.h"
#include "levels/progress/LevelProgress.h"

using namespace Trazzle;

void PrintTo(const Attempt& attempt, std::ostream* out) { *out << "level " << attempt.level << ", " << attempt.idea; }

namespace {

class AttemptTest : public LevelPlayTest, public testing::WithParamInterface<Attempt> {
protected:
    AttemptTest() : LevelPlayTest(GetParam().level) {}

    LevelResult Result() {
        SavePicture("begin");
        for (const Path& path : GetParam().Paths()) Draw(path);
        Play(0.25);
        SavePicture("shot");
        Play(0.4);
        SavePicture("flight");
        WaitForState(LevelState::EndPlaying);
        SavePicture("end");
        return GameServices::Instance()->LevelEnvironment().Progress()->LevelResultState();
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

class SolutionTest : public AttemptTest {};
TEST_P(SolutionTest, WinsTheLevel) { EXPECT_EQ(Result(), LevelResult::Complete); }
INSTANTIATE_TEST_SUITE_P(Levels, SolutionTest, testing::ValuesIn(solutions));

class CarelessnessTest : public AttemptTest {};
TEST_P(CarelessnessTest, LosesAFriend) { EXPECT_EQ(Result(), LevelResult::Lose); }
INSTANTIATE_TEST_SUITE_P(Levels, CarelessnessTest, testing::ValuesIn(carelessness));

// Whatever moves there by itself.
class WaitingLevelTest : public LevelPlayTest {
protected:
    WaitingLevelTest() : LevelPlayTest(1) {}
};
TEST_F(WaitingLevelTest, NobodyIsHurtAndNothingTakenWhileThePlayerThinks) {
    CoinCollectComponent::OnShouldCollectCoin.Add([](CurrencyLevelObject* coin, ICoinCollector*) {
        ADD_FAILURE() << "somebody takes the coin at " << coin->Owner().Position().x << ", "
                      << coin->Owner().Position().y;
    });
    for (int i = 0; i < LevelsContainer::GetEnabledLevelsCount(GameMode::Draw); ++i) {
        const LevelHeader& header = *LevelsContainer::GetHeader(GameMode::Draw, i);
        if (header.levelType != LevelType::Simple) continue;
        SCOPED_TRACE(header.Title());
        LoadLevel(std::string_view(header.Title()));
        Play(12);
        EXPECT_EQ(Level().CurrentState(), LevelState::Playing) << header.Title();
    }
}

}  // namespace
