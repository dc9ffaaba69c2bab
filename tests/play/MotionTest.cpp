#include "LevelPlayTest.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

namespace {

// What somebody sees who meets the game for the first time: tools/screens/motion makes the moving picture of the README
// from it.
class MotionTest : public LevelPlayTest {
protected:
    MotionTest() : LevelPlayTest("draw_c05_5a") {}

    static void Film(double seconds) {
        for (double time = 0; time < seconds; time += frame)
            LevelPlayTest::Film(Engine::Format("motion_{0:D3}", count++), 1, frame);
    }
    // As a finger draws it.
    static void FilmDrawing(const std::vector<Vector2>& way) {
        Touch(TouchPhase::Began, way.front());
        for (size_t i = 1; i < way.size(); ++i) {
            const Vector2 side = way[i] - way[i - 1];
            const float pace = 9 / side.Length();  // units in a frame
            for (float part = pace; part < 1; part += pace) {
                Touch(TouchPhase::Moved, way[i - 1] + side * part);
                Film(frame);
            }
            Touch(TouchPhase::Moved, way[i]);
        }
        Touch(TouchPhase::Ended, way.back());
    }

private:
    static constexpr double frame = 1.0 / 15;
    static inline int count = 0;
};

TEST_F(MotionTest, ALineFellsTheCargoAndWins) {
    Film(0.4);
    FilmDrawing({{-39, -32}, {-30, 20}, {-10, 44}, {5, 48}});
    Film(1.6);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted) || Level().CurrentState() == LevelState::EndPlaying);
    Film(1.5);
}

}  // namespace
