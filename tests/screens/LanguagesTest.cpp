#include "RoadTest.h"
#include "engine/text/Localization.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "screens/popups/ExitGamePopup.h"
#include "screens/tutorials/TutorialScreen.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class LanguagesTest : public RoadTest, public testing::WithParamInterface<const char*> {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        Localization::SetLanguage(GetParam());
        ASSERT_EQ(Localization::Language(), GetParam());
    }
    // What code has written, too.
    static void ExpectToFit(const std::string& screen) {
        Film(screen + "_" + GetParam(), 1, 0.1);
        for (const UiText* text : Scene::FindAll<UiText>()) {
            const Vector2 room = text->Box().Size();
            const Rect lines = text->Lines().Bounds();
            EXPECT_TRUE(lines.width <= room.x + 1 && lines.height <= room.y + 1)
                << screen << ": " << text->Owner().Name() << ": " << text->Text() << " takes " << lines.width << " x "
                << lines.height << " of " << room.x << " x " << room.y;
        }
    }
    static Ui::UiScreenManager& Screens() { return *Ui::UiScreenManager::Instance(); }
    static AnimatorScreen* Open(ScreenType type) {
        Screens().HideAll(true);
        AnimatorScreen* screen = Screens().ShowScreen(type);
        Play(1);
        return screen;
    }
};

}  // namespace

TEST_P(LanguagesTest, TheTextsOfEveryScreenFitTheirFrames) {
    Play(1);
    ExpectToFit("level");
    for (const LevelResult result : {LevelResult::Complete, LevelResult::Lose}) {
        LevelsManager::Instance()->CompleteLevel(result);
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
        Play(2);
        ExpectToFit(NameOf(result));
        Screens().HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 1);
        LevelsManager::Instance()->PlayLevel();
        Open(ScreenType::Ingame);
    }
    for (const ScreenType type : {ScreenType::MainMenu, ScreenType::Settings, ScreenType::LoadingScreen}) {
        Open(type);
        ExpectToFit(NameOf(type));
    }
    for (const Ui::OkPopupType type : ValuesOf<Ui::OkPopupType>()) {
        if (type == Ui::OkPopupType::None) continue;
        Screens().HideAll(true);
        Screens().ShowPopup(type);
        Play(1);
        ExpectToFit(NameOf(type));
    }
    for (const TutorialType type :
         {TutorialType::Shotgun, TutorialType::Gravitygun, TutorialType::Portalgun, TutorialType::BoltwingSniper}) {
        dynamic_cast<TutorialScreen*>(Open(ScreenType::Tutorial))->Initialize(type, nullptr);
        Play(1);
        ExpectToFit("Tutorial" + std::string(NameOf(type)));
    }
    Screens().HideAll(true);
    Ui::ExitGamePopup::ShowScreen();
    Play(1);
    ExpectToFit("ExitGame");
}

INSTANTIATE_TEST_SUITE_P(All, LanguagesTest, testing::Values("English", "Chinese", "Russian"));
