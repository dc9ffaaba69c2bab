#include <csignal>

#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;

namespace {

// The game dies so many frames after a reward was taken.
class KilledSeasonTest : EarlyEvents, public RoadTest, public testing::WithParamInterface<int> {
protected:
    static constexpr float reward = 100;

    KilledSeasonTest() : RoadTest(DyingAfter(GetParam())) {}

    static Preparation DyingAfter(int value) {
        frames = value;
        return [](const std::string& folder) { waitpid(Begin(folder, &TakeAndDie), nullptr, 0); };
    }
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static void TakeAndDie() {
        Qe::GameTest::isSkipPlaqueAd = true;
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
        Season().AttemptStartProposal();
        Season().MarkAllReachedRewardAnimated();
        Season().Propose();
        WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen) && Engine::EventSystem::Current(); });
        Play(1);
        for (Engine::Button* button : Engine::Scene::FindAll<Engine::Button>()) {
            if (button->Owner().Name() != "Take" || !button->IsInteractable()) continue;
            button->Click();
            break;
        }
        Frames(frames);
        raise(SIGKILL);
    }
    static inline int frames = 0;
};

TEST_P(KilledSeasonTest, HasTakenItOrCanStillTakeIt) {
    ASSERT_TRUE(Season().IsActive());
    const bool isTaken = Season().IsRewardClaimed(SeasonEventRewardType::Simple, 0);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), isTaken ? 100 + reward : 100);
    EXPECT_TRUE(isTaken || frames == 0) << "it is saved when the frame ends, at the latest";
}
INSTANTIATE_TEST_SUITE_P(After, KilledSeasonTest, testing::Values(0, 1, 20, 90));

}  // namespace
