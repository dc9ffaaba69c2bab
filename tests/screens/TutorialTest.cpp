#include <gmock/gmock.h>

#include "RoadTest.h"
#include "engine/storage/PreferenceStore.h"
#include "levels/flow/Level.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/LevelTarget.h"
#include "presentation/input/TouchManager.h"
#include "presentation/tutorials/TutorialManager.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class TutorialTest : public RoadTest {
protected:
    static Vector2 ShooterOnScreen() {
        for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
            const auto* target = dynamic_cast<const LevelTarget*>(object.Get());
            if (target && target->Type() == LevelTargetType::Shooter)
                return IngameCamera::Instance()
                    ->Camera()
                    ->WorldToScreen(target->Owner().Position() + Vector3(0, 15, 0))
                    .XY();
        }
        return {};
    }
    static void Touch(TouchPhase phase, Vector2 place) {
        Input::FeedTouch(0, phase, place);
        Frames(1);
    }
};

}  // namespace

TEST_F(TutorialTest, TheFirstDrawingEndsTheGuideAndIsDrawn) {
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::TutorialLevelFinger); }));
    Play(1);
    EXPECT_EQ(State(), LevelState::Playing);
    int points = 0;
    TouchManager::OnMove.Add([&points](Vector2) { ++points; });

    Vector2 place = ShooterOnScreen();
    Touch(TouchPhase::Began, place);
    Touch(TouchPhase::Ended, place);
    EXPECT_TRUE(IsOpen(ScreenType::TutorialLevelFinger)) << "a mere touch is no drawing";
    Touch(TouchPhase::Began, place + Vector2(150, 250));
    for (int i = 0; i < 20; ++i) Touch(TouchPhase::Moved, place + Vector2(150 + 8 * i, 250));
    Touch(TouchPhase::Ended, place + Vector2(310, 250));
    EXPECT_TRUE(IsOpen(ScreenType::TutorialLevelFinger)) << "nothing is drawn that far from the shooter";
    points = 0;
    Touch(TouchPhase::Began, place);
    for (int i = 0; i < 20; ++i) Touch(TouchPhase::Moved, place = place + Vector2(8, 2));
    EXPECT_FALSE(IsOpen(ScreenType::TutorialLevelFinger));
    EXPECT_TRUE(TutorialManager::WasTutorialCompleted(TutorialType::Draw));
    EXPECT_GT(points, 10);
    Touch(TouchPhase::Ended, place);
    EXPECT_THAT(PreferenceStore::GetString("tutorial_data"), testing::HasSubstr("9"));
}

TEST_F(TutorialTest, TheGuideStaysBehindThePauseAndGoesWithTheLevel) {
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::TutorialLevelFinger); }));
    Play(1);
    Press(ScreenType::Ingame, "Head/Pause");
    Play(0.5);
    Press(ScreenType::Result, "Body/Pause/Buttons/Menu");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
    EXPECT_FALSE(IsOpen(ScreenType::TutorialLevelFinger));
    EXPECT_FALSE(TutorialManager::WasTutorialCompleted(TutorialType::Draw));
}

TEST_F(TutorialTest, CompletingTellsTheOneWhoStartedItFirst) {
    std::string heard;
    TutorialManager::OnTutorEnded.Add([&heard](TutorialType type) { heard += NameOf(type) + " "; });
    TutorialManager::StartTurorial(TutorialType::DrawBonus, ScreenType::TutorialFinger, [&heard] { heard += "done "; });
    EXPECT_TRUE(IsOpen(ScreenType::TutorialFinger));
    TutorialManager::CompleteTutorial(TutorialType::DrawBonus);
    TutorialManager::CompleteTutorial(TutorialType::Monopoly);
    EXPECT_EQ(heard, "done DrawBonus Monopoly ");
}

TEST_F(TutorialTest, AGuideThatNobodyWaitsForEndsWithAMovement) {
    Ui::UiScreenManager::Instance()->HideAll(true);
    AnimatorScreen* screen = Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::TutorialFinger);
    dynamic_cast<Tutorial::ITutorialScreen&>(*screen).Initialize(TutorialType::Monopoly, nullptr);
    Play(1);
    const Vector2 place(270, 480);
    Touch(TouchPhase::Began, place);
    for (int i = 1; i < 5; ++i) Touch(TouchPhase::Moved, place + Vector2(20 * i, 0));
    EXPECT_FALSE(IsOpen(ScreenType::TutorialFinger));
}

TEST_F(TutorialTest, ACardIsLearnedWithItsButton) {
    Play(1);
    TutorialManager::StartTurorial(TutorialType::Portalgun, ScreenType::Tutorial);
    Play(0.5);
    Press(ScreenType::Tutorial, "Body/Card/Buttons/Okay");
    EXPECT_TRUE(IsOpen(ScreenType::Tutorial)) << "there is time to look at it first";
    Play(1);
    Press(ScreenType::Tutorial, "Body/Card/Buttons/Okay");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Tutorial); }));
    EXPECT_TRUE(TutorialManager::WasTutorialCompleted(TutorialType::Portalgun));

    // One without a card can be closed, and is not learned.
    TutorialManager::StartTurorial(TutorialType::SelfKill, ScreenType::Tutorial);
    Play(0.5);
    Press(ScreenType::Tutorial, "Body/Card/Buttons/Okay");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Tutorial); }));
    EXPECT_FALSE(TutorialManager::WasTutorialCompleted(TutorialType::SelfKill));
}
