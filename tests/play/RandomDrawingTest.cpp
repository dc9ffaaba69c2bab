#include <fstream>

#include "PlayTest.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "game/GameServices.h"
#include "game/modes/GameMode.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/LevelOrderService.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

namespace {

// Megabytes that the program holds.
double Memory() {
    std::ifstream file("/proc/self/statm");
    double all = 0, resident = 0;
    file >> all >> resident;
    return resident * 4096 / 1e6;
}

}  // namespace

// A child with the game: scribbles through all levels. For a longer one set TRAZZLE_SCRIBBLE to minutes.
TEST_F(PlayTest, ScribblingNeverBreaksAnything) {
    ASSERT_TRUE(WaitForLaunch());
    Qe::GameTest::isSkipPlaqueAd = true;
    const char* longer = std::getenv("TRAZZLE_SCRIBBLE");
    const double minutes = longer ? std::atof(longer) : 0.5;
    std::vector<std::string> errors;
    Engine::Log::OnMessage.Add([&errors](Engine::LogType type, const std::string& text) {
        if (type != Engine::LogType::Info) errors.push_back(Engine::NameOf(type) + ": " + text);
    });
    Engine::Random& random = Engine::Random::Shared();
    const auto place = [&random] { return Vector2(random.Range(20.0f, 520.0f), random.Range(120.0f, 900.0f)); };
    LevelsManager& levels = *LevelsManager::Instance();
    const int levelsCount = GameServices::Instance()->LevelOrderService().FindLevelsCount(GameMode::Draw);
    double memory = 0;
    const int drawings = static_cast<int>(minutes * 60 / 1.5);
    for (int drawing = 0; drawing < drawings && errors.empty(); ++drawing) {
        if (drawing % 4 == 0) {
            Ui::UiScreenManager::Instance()->HideAll(true);
            levels.UnloadLevel();
            const int index = drawing / 4 * 5 % levelsCount;  // of every kind, however short it is
            levels.LoadLevel(GameMode::Draw, index);
            levels.PlayLevel();
            ASSERT_TRUE(WaitFor([&levels] { return levels.Level().CurrentState() == LevelState::Playing; }, 5))
                << "level " << index << " stays " << Engine::NameOf(levels.Level().CurrentState());
        }
        if (drawing == drawings / 2) memory = Memory();
        Vector2 finger = place();
        Engine::Input::FeedTouch(0, TouchPhase::Began, finger);
        Frames(1);
        for (int stroke = random.Range(1, 5); stroke > 0; --stroke) {
            const Vector2 next = place();
            for (int step = 1; step <= 8; ++step) {
                Engine::Input::FeedTouch(0, TouchPhase::Moved, Lerp(finger, next, static_cast<float>(step) / 8));
                Frames(1);
            }
            finger = next;
        }
        Engine::Input::FeedTouch(0, TouchPhase::Ended, finger);
        Frames(random.Range(1, 100));
    }
    EXPECT_EQ(errors, std::vector<std::string>());
    EXPECT_LT(Memory(), memory + 30) << "it grows";
}
