/*
 * Checks the device services through the engine's simulated frames: screen rotation, opening
 * addresses, requests without internet, and the list of notifications. Changes to the screen and
 * the end of a request are looked at after a frame has passed.
 */
#include "EngineTest.h"
#include "engine/device/Internet.h"
#include "engine/device/LocalNotifications.h"
#include "engine/device/Screen.h"
#include "engine/net/WebRequest.h"

using namespace Engine;

namespace {

using DeviceTest = EngineTest;

TEST_F(DeviceTest, TheScreenTurnsOnlyWithAutoRotation) {
    const int height = Screen::Height();
    Screen::Turn();
    Frames(1);
    EXPECT_EQ(Screen::Orientation(), DeviceOrientation::Portrait);

    Screen::SetAutoRotating(true);
    Screen::Turn();
    Frames(1);
    EXPECT_EQ(Screen::Orientation(), DeviceOrientation::LandscapeLeft);
    // The old height has become the width.
    EXPECT_EQ(Screen::SafeArea(), Rect(0, 0, static_cast<float>(height), static_cast<float>(Screen::Height())));

    Screen::SetAutoRotating(false);
    Frames(1);
    // Without another turn, switching rotation off brings the upright height back.
    EXPECT_EQ(Screen::Height(), height);
}

TEST_F(DeviceTest, OpensAddressesButNoFilesAndOptions) {
    std::string opened;
    Internet::OnOpenAddress.Add([&](const std::string& address) { opened += address + " "; });
    // Only the web and mail addresses reach the handler. "-x:y" has a colon like an address but
    // begins like an option, and is dropped with the files, paths and the empty text.
    for (const char* address :
         {"https://example.org/a?b", "mailto:a@example.org", "file:///etc/passwd", "/etc/passwd", "--help", "-x:y", ""})
        Internet::OpenAddress(address);
    EXPECT_EQ(opened, "https://example.org/a?b mailto:a@example.org ");
}

TEST_F(DeviceTest, NoRequestLeavesWithoutInternet) {
    Internet::SetReachable(false);
    int ends = 0;
    const auto request = WebRequest::Send({.url = "https://example.org"});
    // Added after Send, yet still in time, because the end is reported in a later frame and not
    // inside Send.
    request->OnDone.Add([&](WebRequest&) { ++ends; });
    Frames(1);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(request->IsNetworkError());
    EXPECT_EQ(request->Status(), 0);
}

TEST_F(DeviceTest, NotificationsAreListedUntilCancelled) {
    const int first = LocalNotifications::Schedule({"Trazzle", "The free spin is available now", Clock::Now()});
    const int second = LocalNotifications::Schedule({"Trazzle", "A new event has started", Clock::Now()});
    LocalNotifications::Cancel(first);
    ASSERT_EQ(LocalNotifications::All().size(), 1u);
    // The identifier that Schedule returned is the one found in the list.
    EXPECT_EQ(LocalNotifications::All()[0].id, second);
    LocalNotifications::CancelAll();
    EXPECT_TRUE(LocalNotifications::All().empty());
}

}  // namespace
