/*
 * Opens screens and popups of the launched game, works their buttons, fields and toggles, and
 * reads balances, texts and flags to see what came of it. The fixture launches while it is being
 * constructed, and SetUp hides all screens so that a test starts from none. Opening and closing
 * take time, so Play runs before the result is looked up. The last test opens nothing and checks a
 * plain mapping from currency to popup type.
 */
#include <gmock/gmock.h>

#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "play/PlayTest.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "screens/popups/TestToolPopup.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class PopupsTest : public PlayTest {
protected:
    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        ASSERT_TRUE(isLaunched);
        screens.HideAll(true);
        Play(0.1);
    }
    Node& Open(ScreenType type) {
        Node& screen = screens.ShowScreen(type)->Owner();
        Play(0.5);
        return screen;
    }
    static const std::vector<Ref<Modules::UiKit::UiPopup>>& Popups() {
        return Modules::UiKit::UiManager::Instance()->PopupManager().ActiveItems();
    }

    // Declared before screens, because members are initialized in this order and the manager is to
    // be fetched after the launch. SetUp checks the result, as a constructor cannot hold
    // ASSERT_TRUE.
    const bool isLaunched = WaitForLaunch();
    UiScreenManager& screens = *UiScreenManager::Instance();
};

}  // namespace

TEST_F(PopupsTest, TestersFindTheirTool) {
    EXPECT_FALSE(Open(ScreenType::Settings).Find("Body/Tool")->IsActive());
    // The flag is set between two openings: the first must hide the tool, the second offers it.
    Qe::GameTest::isEnabled = true;
    Node& settings = Open(ScreenType::Settings);
    EXPECT_TRUE(Qe::AD::isLoadMsgOpened());
    auto* tool = settings.Find("Body/Tool")->Get<Button>();
    tool->Click();
    // Two clicks with no time between them must still leave a single popup.
    tool->Click();
    EXPECT_FALSE(Qe::AD::isLoadMsgOpened());
    Play(0.5);
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::Settings));
    ASSERT_EQ(Popups().size(), 1u);
    Node& card = *Popups().front()->Owner().Find("Body/Card");

    const PlayerCurrencyData& balances = Currencies();
    const auto coins = [&] { return balances.GetEarnedCurrency(CurrencyType::Simple); };
    const auto gems = [&] { return balances.GetEarnedCurrency(CurrencyType::Premium); };
    const auto finished = [&] { return static_cast<float>(Statistics().GetLevelsFinishedCount(GameMode::Draw)); };
    // Rows run in order and build on each other: a refused text gives a message and leaves the
    // last accepted value, so "-1" after "40" still reads 40. Stage n means n - 1 finished levels,
    // so "12" reads 11 and "1" reads 0. 99999999999 does not fit into 32 bits and is refused as
    // not a number.
    const struct {
        const char* row;
        const char* text;
        std::function<float()> read;
        float value;
        const char* message;
    } cases[] = {
        {"Coins", "2500.5", coins, 2500.5f, ""},
        {"Coins", "40", coins, 40, ""},
        {"Coins", "-1", coins, 40, "The number is too small"},
        {"Coins", "inf", coins, 40, "This is not a number"},
        {"Coins", "", coins, 40, "This is not a number"},
        {"Gems", "0", gems, 0, ""},
        {"Stage", "12", finished, 11, ""},
        {"Stage", "0", finished, 11, "The number is too small"},
        {"Stage", "1.5", finished, 11, "This is not a number"},
        {"Stage", "99999999999", finished, 11, "This is not a number"},
        {"Stage", "1", finished, 0, ""},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.row) + " " + each.text);
        card.Find(each.row)->Find("Field")->Get<InputField>()->SetText(each.text);
        card.Find(each.row)->Find("Set")->Get<Button>()->Click();
        EXPECT_EQ(each.read(), each.value);
        EXPECT_EQ(card.Find("Text")->Get<UiText>()->Text(), each.message);
    }
    EXPECT_EQ(card.Find("Coins/Label")->Get<UiText>()->Text(), "Coins: 40");

    card.Find("Videos/Switch")->Get<Toggle>()->SetOn(true);
    EXPECT_TRUE(Qe::GameTest::isSkipVideoAd);
    card.Find("Buttons/Okay")->Get<Button>()->Click();
    Play(0.5);
    EXPECT_TRUE(Popups().empty());
    Ui::TestToolPopup::ShowScreen();
    Play(0.5);
    ASSERT_EQ(Popups().size(), 1u);
    // A popup opened anew has to show the switch as it was left, not start with it off.
    EXPECT_TRUE(Popups().front()->Owner().Find("Body/Card/Videos/Switch")->Get<Toggle>()->IsOn());
    EXPECT_TRUE(EventSystem::Current());
}

TEST_F(PopupsTest, WaitingScreensTurnWhileTheGameStands) {
    // Game time stands still, so the spinner has to turn by time that ignores the scale.
    Clock::SetTimeScale(0);
    const Node& spinner = *Open(ScreenType::LoadingScreen).Find("Body/Spinner");
    const Quaternion before = spinner.LocalRotation();
    Play(0.3);
    EXPECT_NE(spinner.LocalRotation(), before);
    screens.HideScreen(ScreenType::LoadingScreen);
    Play(0.5);
    EXPECT_TRUE(EventSystem::Current());

    Node& screen = Node::Create("screen");
    screen.Add<RectTransform>();
    screen.Add<Canvas>();
    Node& video = Instantiate(*Assets::Load<Node>("screens/video_loading"), &screen);
    const auto count = [&] { return video.Find("Count")->Get<UiText>()->Text(); };
    EXPECT_EQ(count(), "9");
    // The count drops once per full second: 9 - 3 is 6 after 3.5 seconds, 9 - 8 is 1 after 8.9,
    // and past 9 seconds the text is empty, not 0. Switching the node off and on starts it again.
    Play(3.5);
    EXPECT_EQ(count(), "6");
    video.SetActive(false);
    video.SetActive(true);
    EXPECT_EQ(count(), "9");
    Play(8.9);
    EXPECT_EQ(count(), "1");
    Play(0.2);
    EXPECT_EQ(count(), "");
}

TEST_F(PopupsTest, EachShortageHasItsMessage) {
    const struct {
        CurrencyType currency;
        Ui::OkPopupType popup;
    } cases[] = {{CurrencyType::Simple, Ui::OkPopupType::NotEnoughCurrency},
                 {CurrencyType::Premium, Ui::OkPopupType::NotEnoughGems},
                 {CurrencyType::MansionHammers, Ui::OkPopupType::NotEnoughHammers},
                 {CurrencyType::Skulls, Ui::OkPopupType::None}};
    for (const auto& each : cases) {
        // An unknown currency such as Skulls must return false and leave the type at None.
        Ui::OkPopupType popup = Ui::OkPopupType::None;
        const bool isKnown = Ui::DialogPopupSettings::TryGetNotEnoughPopupType(each.currency, popup);
        EXPECT_EQ(isKnown, each.popup != Ui::OkPopupType::None);
        EXPECT_EQ(popup, each.popup);
    }
}
