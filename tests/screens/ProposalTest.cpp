/*
 * Checks a menu button that presses itself to propose an event: it closes the input, rises above a
 * dark image, opens its feature and gives the input back. The feature and the handlers added in
 * SetUp append words to one shared string, so a single comparison covers what happened and in
 * which order. Take returns that string and empties it, which keeps earlier steps out of the next
 * comparison. Other tests interrupt the press at chosen moments, cover it with a window, or check
 * the monitor that picks one of several proposals.
 */
#include <gmock/gmock.h>

#include "engine/ui/EventSystem.h"
#include "play/PlayTest.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/EventButton.h"
#include "screens/menu/UiLiveOpsProposeMonitor.h"
#include "screens/popups/ExitGamePopup.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Trazzle;

namespace {

std::string& calls = Feature::calls;

bool IsInputOpen() { return EventSystem::Current() != nullptr; }

class ProposalTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        ASSERT_TRUE(WaitFor(IsInputOpen));
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);  // in which it is pressed
        Play(1);
        calls.clear();
        const auto note = [](auto& event, const char* name) {
            event.Add([name](Tracked&) { calls += std::string(name) + " "; });
        };
        note(UiProposal::OnTutorialProposeStarted, "started");
        note(UiProposal::OnTutorialProposeFinished, "finished");
        UiProposal::OnShouldForceStart.Add([this](Tracked& asked) {
            calls += "start ";
            // Other proposals are asked in vain: just the fixture's own button can start here, and
            // just when the case wants it.
            if (&asked == &button.feature && button.feature.startsWhenAsked) button.feature.isActive = true;
        });
        button.InitializeButtons();
    }
    static std::string Take() { return std::exchange(calls, {}); }

    static EventButton& MakeButton() {
        Node& screen = Node::Create("screen");
        screen.Add<RectTransform>();
        screen.Add<Canvas>();
        return EventButton::Make(screen, "proposal");
    }

    EventButton& button = MakeButton();
};

}  // namespace

TEST_F(ProposalTest, PressesItselfWhileThePlayerWaits) {
    // The press asks for a start when the feature is not running, which adds "start". If it runs
    // after that, "open-forced mark" follows; otherwise the press goes straight to "finished".
    const struct {
        const char* name;
        bool isActive, startsWhenAsked;
        const char* calls;
    } cases[] = {
        {"it runs", true, false, "started mark open-forced mark finished "},
        {"it starts for the press", false, true, "started mark start open-forced mark finished "},
        {"it does not start", false, false, "started mark start finished "},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        button.feature.isActive = each.isActive;
        button.feature.startsWhenAsked = each.startsWhenAsked;
        button.ForceProposeWithMenuShow();
        // At 0.4 seconds the press is under way; by 1.0 it is over and the temporary canvas must
        // be gone.
        Play(0.4);
        EXPECT_FALSE(IsInputOpen());
        EXPECT_EQ(button.OpenButton().Get<Canvas>()->SortingOrder(), UiProposal::ProposeSortingOrder);
        EXPECT_GT(button.Part("Fade").Get<UiImage>()->Alpha(), 0.5f);
        Play(0.6);
        EXPECT_TRUE(IsInputOpen());
        EXPECT_FALSE(button.OpenButton().Get<Canvas>());
        EXPECT_EQ(Take(), each.calls);
        EXPECT_EQ(button.Part("Fade").IsActive(), button.feature.isActive)
            << "whoever opens lifts the darkness; nobody opened";
    }
    // A proposal that cannot be forced does not even report that it started.
    button.feature.canForce = false;
    button.ForceProposeWithMenuShow();
    EXPECT_EQ(Take(), "");
}

// The menu may go at any moment of the press.
TEST_F(ProposalTest, LetsGoOfTheInputWhenTheMenuCloses) {
    const struct {
        const char* name;
        std::function<void(EventButton&)> close;
    } ways[] = {
        {"deinitialized", [](EventButton& each) { each.Deinitialize(); }},
        {"destroyed", [](EventButton& each) { each.Owner().DestroyNow(); }},
    };
    for (const auto& way : ways) {
        // These moments lie before the opening, so the input is still closed and "open-forced"
        // must not appear. "finished" comes even when the button is destroyed, and the second
        // played afterwards shows that nothing of the press goes on.
        for (const double seconds : {0.0, 0.1, 0.3, 0.5, 0.7}) {
            SCOPED_TRACE(std::string(way.name) + " after " + std::to_string(seconds));
            EventButton& other = MakeButton();
            other.Initialize();
            Take();
            other.ForceProposeWithMenuShow();
            Play(seconds);
            ASSERT_FALSE(IsInputOpen());
            way.close(other);
            EXPECT_TRUE(IsInputOpen());
            Play(1);
            EXPECT_EQ(Take(), "started mark finished ");
            EXPECT_TRUE(IsInputOpen());
        }
    }
    button.Initialize();
    Take();
    // Deinitialize runs inside the click, so "finished" lands between "open-forced" and the "mark"
    // that follows the click.
    button.onClick = [this] { button.Deinitialize(); };
    button.ForceProposeWithMenuShow();
    Play(1);
    EXPECT_EQ(Take(), "started mark open-forced finished mark ") << "closed by its own click";
    EXPECT_TRUE(IsInputOpen());
    // A click that throws ends in this expected error, and the input must come back all the same.
    ExpectError("Routine: it could not open");
    button.onClick = [] { throw std::runtime_error("it could not open"); };
    button.ForceProposeWithMenuShow();
    Play(1);
    EXPECT_TRUE(IsInputOpen());
}

// Such as the question whether to leave the game, or settings that were asked for a moment before.
TEST_F(ProposalTest, WaitsBelowAWindow) {
    auto* screens = Ui::UiScreenManager::Instance();
    const std::pair<std::function<void()>, std::function<void()>> windows[] = {
        {[&] { screens->ShowScreen(ScreenType::Settings); }, [&] { screens->HideScreen(ScreenType::Settings); }},
        {[] { Ui::ExitGamePopup::ShowScreen(); },
         [] { Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr); }},
    };
    // Each moment falls before the opening. The window then stays for 2 seconds, longer than a
    // whole press, so the press really waits; after the close it goes on to "open-forced" without
    // a second "started".
    for (const double moment : {0.1, 0.3, 0.5}) {
        for (const auto& [open, close] : windows) {
            SCOPED_TRACE(moment);
            Take();
            button.ForceProposeWithMenuShow();
            Play(moment);
            open();
            Play(2);
            EXPECT_EQ(Take(), "started mark ");
            EXPECT_TRUE(IsInputOpen());
            EXPECT_FALSE(button.OpenButton().Get<Canvas>()->OverridesSorting()) << "it lies above the window";
            close();
            Play(2);
            EXPECT_EQ(Take(), "open-forced mark finished ");
            EXPECT_TRUE(IsInputOpen());
        }
    }
}

TEST_F(ProposalTest, IsThereOnlyWithItsFeature) {
    int added = 0;
    button.OnShouldAddProposal.Add([&](IUiProposal&) { ++added; });
    button.feature.isEnough = false;
    button.Initialize();
    EXPECT_FALSE(button.Part("Root").IsActive());
    EXPECT_EQ(button.Part("Root/Time").Get<UiText>()->Text(), "");
    EXPECT_EQ(added, 0);
    Take();
    button.OpenButton().Click();
    EXPECT_EQ(Take(), "");

    button.feature.isEnough = true;
    // A little more than the second between lookups, so the time must appear without a new
    // Initialize.
    Play(1.1);
    EXPECT_EQ(button.Part("Root/Time").Get<UiText>()->Text(), "2h") << "looked up every second";
    button.Deinitialize();
    button.Initialize();
    EXPECT_TRUE(button.Part("Root").IsActive());
    EXPECT_EQ(added, 1);
    Take();
    button.OpenButton().Click();
    // A click by the player records "open", not the "open-forced" of a press the button makes
    // itself.
    EXPECT_EQ(Take(), "open mark ");
    button.feature.isActive = false;
    button.OpenButton().Click();
    EXPECT_EQ(Take(), "");
}

TEST_F(ProposalTest, TheMonitorPassesOnAndRemembers) {
    EventButton& second = MakeButton();
    button.feature.isActive = false;
    UiLiveOpsProposeMonitor monitor({&button, &second});
    EXPECT_EQ(monitor.LastSwipedUiLiveOpsProposal(), &second) << "the one that runs";
    second.feature.isActive = false;
    EXPECT_EQ(monitor.LastSwipedUiLiveOpsProposal(), &button) << "or the first";

    int forced = 0;
    // Starts as true so that the first check fails unless the handler ran and read false.
    bool wasActive = true;
    monitor.OhShouldForceProposeLiveOps.Add([&](IUiProposal&) {
        ++forced;
        wasActive = monitor.IsAnyForceProposeActive();
    });
    monitor.Initialize();
    // A force counts as active after the event has been passed on: the handler reads false for
    // button and then, since that force still stands, true for second.
    button.OnShouldForcePropose.Raise(button);
    EXPECT_FALSE(wasActive) << "whoever hears of it may still force it";
    second.OnShouldForcePropose.Raise(second);
    EXPECT_TRUE(wasActive);
    monitor.Deinitialize();
    button.OnShouldForcePropose.Raise(button);
    EXPECT_EQ(forced, 2);

    monitor.SetupLastSwipedUiLiveOpsProposal(&button);
    monitor.SetupLastSwipedUiLiveOpsProposal(nullptr);
    // The remembered proposal is shared between monitors, and null does not erase it: button is
    // returned though second comes first and neither runs. A list without the remembered one gives
    // null, not its first entry.
    EXPECT_EQ(UiLiveOpsProposeMonitor({&second, &button}).LastSwipedUiLiveOpsProposal(), &button);
    EXPECT_EQ(UiLiveOpsProposeMonitor({&second}).LastSwipedUiLiveOpsProposal(), nullptr);
}
