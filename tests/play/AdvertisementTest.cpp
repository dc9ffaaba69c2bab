#include "PlayTest.h"
#include "engine/input/Input.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

TEST_F(PlayTest, AVideoHoldsTheLevelUntilItEnds) {
    ASSERT_TRUE(WaitForLaunch());
    auto& screens = *Ui::UiScreenManager::Instance();
    screens.HideAll(true);
    screens.ShowScreen(ScreenType::Ingame);
    Play(1);
    std::string result;
    int drawings = 0;
    TouchManager::OnBegan.Add([&drawings](Vector2) { ++drawings; });
    const auto touch = [](Vector2 place) {
        Engine::Input::FeedTouch(0, TouchPhase::Began, place);
        Frames(2);
        Engine::Input::FeedTouch(0, TouchPhase::Ended, place);
        Frames(3);
    };

    touch({270, 700});
    EXPECT_EQ(std::exchange(drawings, 0), 1);
    Qe::AD::OpenVideo(Qe::AdNames::Video_SkipStage,
                      [&result](bool isWatched) { result = isWatched ? "paid" : "skipped"; });
    EXPECT_TRUE(GameManager::Instance()->IsGamePaused());
    touch({270, 700});
    EXPECT_EQ(drawings, 0);
    Film("desk_video", 8, 0.38);
    EXPECT_EQ(result, "paid");
    EXPECT_FALSE(GameManager::Instance()->IsGamePaused());
    touch({270, 700});
    EXPECT_EQ(drawings, 1);
}
