#include <gmock/gmock.h>

#include "engine/scene/Template.h"
#include "engine/ui/EventSystem.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "play/PlayTest.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/OkayScreen.h"
#include "presentation/screens/UiCamera.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/screens/ViewManager.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/GameCtrl.h"
#include "screens/level/IngameScreen.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

std::string calls;

AnimatorView::Callback Note(const char* name) {
    return AnimatorView::Callback([name](AnimatorView&) { calls += std::string(name) + " "; });
}

bool IsInputOpen() { return EventSystem::Current() != nullptr; }

class ScreensTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(isLaunched);
        Qe::GameTest::isSkipPlaqueAd = true;
        screens.HideAll(true);
        Play(0.1);
        calls.clear();
        ASSERT_TRUE(IsInputOpen());
    }
    static std::string Take() { return std::exchange(calls, {}); }

    AnimatorScreen* ShowOkay(AnimatorView::Callback onShowBegin = {}) {
        return screens.ShowScreen(ScreenType::OkayScreen, Note("showed"), Note("hided"), std::move(onShowBegin),
                                  Note("hide"));
    }

    const bool isLaunched = WaitForLaunch();
    UiScreenManager& screens = *UiScreenManager::Instance();
};

}  // namespace

TEST_F(ScreensTest, AHideCallbackThatOpensTheSameTypeLeavesOneScreen) {
    const AnimatorView::Callback openAgain([this](AnimatorView&) { screens.ShowScreen(ScreenType::OkayScreen); });
    screens.ShowScreen(ScreenType::OkayScreen, {}, openAgain);
    Play(0.5);
    screens.ShowScreen(ScreenType::OkayScreen);
    Play(0.5);
    EXPECT_EQ(Scene::FindAll<Ui::OkayScreen>().size(), 1u);
    EXPECT_TRUE(screens.IsOnlyScreen(ScreenType::OkayScreen));
}

TEST_F(ScreensTest, OpenStackAndCloseByType) {
    AnimatorScreen* level = screens.ShowScreen(ScreenType::Ingame);
    EXPECT_FALSE(IsInputOpen()) << "locked while it comes";
    Play(0.5);
    EXPECT_TRUE(IsInputOpen());
    EXPECT_TRUE(screens.IsTouchable());

    AnimatorScreen* okay = ShowOkay();
    EXPECT_FALSE(screens.IsTouchable());
    EXPECT_EQ(level->SortingOrder(), 10);
    EXPECT_EQ(okay->Get<Canvas>()->SortingOrder(), 20);
    EXPECT_EQ(okay->Owner().Position().z, -200);
    EXPECT_EQ(ViewManager::Instance()->SortingOrderForOverlay(), 21);
    EXPECT_EQ(screens.LoadedScreen<Ui::IngameScreen>(ScreenType::OkayScreen), nullptr);
    Play(0.5);
    EXPECT_EQ(Take(), "showed ");

    screens.HideScreenImmediately(ScreenType::Ingame);
    EXPECT_EQ(okay->Get<Canvas>()->SortingOrder(), 10) << "moved down at once";
    const Ref<AnimatorScreen> gone = okay;
    screens.HideScreen(ScreenType::OkayScreen, Note("closed"));
    EXPECT_FALSE(IsInputOpen());
    Play(0.5);
    EXPECT_EQ(Take(), "hide hided closed ");
    EXPECT_FALSE(gone);
    EXPECT_TRUE(IsInputOpen());
    screens.HideScreen(ScreenType::OkayScreen, Note("never"));
    EXPECT_EQ(Take(), "");
}

TEST_F(ScreensTest, AnOpenScreenIsReplacedOrStays) {
    AnimatorScreen* first = ShowOkay();
    EXPECT_FALSE(screens.ShowPopup(Ui::OkPopupType::NoVideo)) << "not forced";
    AnimatorScreen* second = ShowOkay();
    EXPECT_NE(first, second);
    EXPECT_EQ(Take(), "hide hided ") << "twice in one frame";
    Play(0.5);
    EXPECT_EQ(Take(), "showed ");
    EXPECT_TRUE(IsInputOpen());
    EXPECT_FALSE(screens.ShowScreen(ScreenType::RateUsScreen)) << "no template";
}

// As rewards do that follow one another.
TEST_F(ScreensTest, MayOpenTheirSuccessorsAsTheyGo) {
    AnimatorScreen* next = nullptr;
    const auto openNext = [&](AnimatorView&) { next = ShowOkay(); };
    screens.ShowScreen(ScreenType::OkayScreen, {}, AnimatorView::Callback(openNext));
    Play(0.5);
    screens.HideScreen(ScreenType::OkayScreen);
    Play(1);
    ASSERT_TRUE(next);
    EXPECT_EQ(Take(), "showed ");
    EXPECT_EQ(screens.LoadedScreen<AnimatorScreen>(ScreenType::OkayScreen), next);
    EXPECT_EQ(next->SortingOrder(), 10);
    EXPECT_TRUE(IsInputOpen());
    screens.HideAll(true);
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::OkayScreen));
}

// Whatever a screen does to itself as it opens: everybody is told of the end, and the input is free again.
TEST_F(ScreensTest, MayCloseAsTheyOpen) {
    const struct {
        const char* name;
        std::function<void(UiScreenManager&)> close;
        float timeScale;
        const char* calls;
    } cases[] = {
        {"animated", [](UiScreenManager& all) { all.HideScreen(ScreenType::OkayScreen); }, 1, "showed hide hided "},
        {"at time scale 0", [](UiScreenManager& all) { all.HideScreen(ScreenType::OkayScreen); }, 0,
         "showed hide hided "},
        {"at once", [](UiScreenManager& all) { all.HideScreenImmediately(ScreenType::OkayScreen); }, 1, "hide hided "},
        {"twice",
         [](UiScreenManager& all) {
             all.HideScreen(ScreenType::OkayScreen);
             all.HideScreen(ScreenType::OkayScreen);
         },
         1, "showed hide hided "},
        {"animated, then at once",
         [](UiScreenManager& all) {
             all.HideScreen(ScreenType::OkayScreen);
             all.HideAll(true);
         },
         1, "hide hided "},
    };
    for (const auto& each : cases) {
        const struct {
            const char* name;
            std::function<void()> run;
        } moments[] = {
            {"right after the call",
             [&] {
                 ShowOkay();
                 each.close(screens);
             }},
            {"when the show begins",
             [&] { ShowOkay(AnimatorView::Callback([&](AnimatorView&) { each.close(screens); })); }},
            {"in the middle",
             [&] {
                 ShowOkay();
                 Play(0.1);
                 each.close(screens);
             }},
        };
        for (const auto& moment : moments) {
            SCOPED_TRACE(std::string(each.name) + ", " + moment.name);
            Clock::SetTimeScale(each.timeScale);
            moment.run();
            Play(0.5);
            EXPECT_EQ(Take(), each.calls);
            EXPECT_FALSE(screens.IsScreenActive(ScreenType::OkayScreen));
            EXPECT_TRUE(IsInputOpen());
            Clock::SetTimeScale(1);
        }
    }
}

TEST_F(ScreensTest, ShowAndHideEndWhereNobodySeesThem) {
    AnimatorScreen* okay = ShowOkay();
    Node& hidden = Node::Create("hidden");
    hidden.SetActive(false);
    okay->Owner().SetParent(&hidden);
    Play(0.1);
    EXPECT_EQ(Take(), "showed ");
    EXPECT_TRUE(IsInputOpen());
    screens.HideScreen(ScreenType::OkayScreen);
    EXPECT_EQ(Take(), "hide hided ");
}

TEST_F(ScreensTest, ADestroyedScreenLetsGoOfTheInput) {
    ShowOkay()->Owner().DestroyNow();
    EXPECT_TRUE(IsInputOpen());
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::OkayScreen));
    ShowOkay();
    Play(0.5);
    EXPECT_EQ(Take(), "showed ");
    EXPECT_EQ(ViewManager::Instance()->SortingOrderForOverlay(), 11) << "the dead one does not count";
}

TEST_F(ScreensTest, HideAllBearsCallbacksThatCloseAndOpenScreens) {
    screens.ShowScreen(ScreenType::Ingame, {}, {}, {}, AnimatorView::Callback([&](AnimatorView&) {
                           screens.HideAll(true);
                           ShowOkay();
                       }));
    screens.ShowScreen(ScreenType::MainMenu);
    screens.HideAll(true);
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::Ingame));
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::MainMenu));
    EXPECT_TRUE(screens.IsScreenActive(ScreenType::OkayScreen));
}

TEST_F(ScreensTest, MessagesAreClosedByTheirButtons) {
    auto* okay = dynamic_cast<Ui::OkayScreen*>(screens.ShowPopup(Ui::OkPopupType::NoVideo));
    Play(0.5);
    EXPECT_EQ(okay->Owner().Find("Body/Ribbon/Title")->Get<UiText>()->Text(), "NO VIDEO");
    EXPECT_THAT(okay->Owner().Find("Body/Card/Text")->Get<UiText>()->Text(), testing::HasSubstr("now.\nPlease"));
    okay->Owner().Find("Body/Card/Buttons/Okay")->Get<Button>()->Click();
    Play(0.5);
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::OkayScreen));
}

TEST_F(ScreensTest, TheCoverComesAndGoes) {
    UiCamera& camera = *UiCamera::Instance();
    AnimatorView& cover = *camera.SkullCreator()->CreatedObject();
    EXPECT_FALSE(cover.Owner().IsActive());
    const auto note = [](const char* name) { return Action<>([name] { calls += std::string(name) + " "; }); };
    Clock::SetTimeScale(0);
    camera.ScaleIn()->Run(note("covered"));
    EXPECT_FALSE(IsInputOpen());
    Play(0.2);
    camera.ScaleIn()->Run(note("covered again"));
    Play(0.6);
    EXPECT_EQ(Take(), "covered covered again ") << "nobody waits in vain";
    EXPECT_TRUE(cover.Owner().IsActive());
    camera.ScaleOut()->Run(note("open"));
    Play(0.6);
    EXPECT_EQ(Take(), "open ");
    EXPECT_FALSE(cover.Owner().IsActive());
    camera.ScaleOut()->Run(note("open"));
    EXPECT_EQ(Take(), "open ") << "there was no cover";
    EXPECT_TRUE(IsInputOpen());
}

TEST_F(ScreensTest, TheBackKeyOpensOneDialog) {
    const auto& popups = Modules::UiKit::UiManager::Instance()->PopupManager();
    Input::FeedKey(KeyCode::Escape, true);
    Frames(5);
    Input::FeedKey(KeyCode::Escape, false);
    Play(0.5);
    ASSERT_EQ(popups.ActiveItems().size(), 1u);
    popups.ActiveItems().front()->Owner().Find("Body/Card/Buttons/Stay")->Get<Button>()->Click();
    Play(0.5);
    EXPECT_TRUE(popups.ActiveItems().empty());
    Input::FeedKey(KeyCode::Escape, true);
    Frames(2);
    EXPECT_EQ(popups.ActiveItems().size(), 1u);
}

TEST_F(ScreensTest, TheMenuShowsWhatThePlayerHas) {
    Node& menu = screens.ShowScreen(ScreenType::MainMenu)->Owner();
    const auto text = [&](const char* path) { return menu.Find(path)->Get<UiText>()->Text(); };
    Play(0.5);
    EXPECT_TRUE(menu.Find("Combined")->IsActive()) << "the layout comes with the next frame";
    EXPECT_EQ(text("Title/Level"), "LEVEL 1");
    EXPECT_EQ(text("Top/Coins/Amount"), "100");
    Currencies().AddCurrency(CurrencyType::Simple, 1400);
    Play(0.5);
    EXPECT_EQ(text("Top/Coins/Amount"), "1.5K");
}

TEST_F(ScreensTest, SettingsAreSwitched) {
    Node& menu = screens.ShowScreen(ScreenType::MainMenu)->Owner();
    Play(0.5);
    menu.Find("Combined/Settings")->Get<Button>()->Click();
    Play(0.5);
    auto* settings = screens.LoadedScreen<AnimatorScreen>(ScreenType::Settings);
    ASSERT_TRUE(settings);
    const SoundManager& sounds = *SoundManager::Instance();
    for (const bool isMuted : {true, false}) {
        settings->Owner().Find("Body/Card/Sound/Switch")->Get<Button>()->Click();
        EXPECT_EQ(sounds.IsMutedCategory(MusicCategory::Ingame), isMuted);
        EXPECT_EQ(sounds.IsMutedCategory(MusicCategory::Ui), isMuted);
        EXPECT_FALSE(sounds.IsMutedCategory(MusicCategory::Music));
        EXPECT_EQ(Modules::General::CustomPlayerPrefs::GetObjectValue<SoundManager::Muted>(
                      Modules::Sound::PrefsKeys::MutedCategories, {}),
                  sounds.MutedCategories())
            << "however soon the game ends";
        Play(0.2);
        EXPECT_EQ(settings->Owner().Find("Body/Card/Sound/Switch/Knob")->LocalPosition().x, isMuted ? -44 : 44);
    }
    settings->Owner().Find("Body/Card/Buttons/Okay")->Get<Button>()->Click();
    Play(0.5);
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::Settings));
}
