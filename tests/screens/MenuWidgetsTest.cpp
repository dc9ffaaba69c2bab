/*
 * Puts menu widgets into the launched game and checks what a player would see: a row of cards, a
 * swipe pad, mode cards and the bar of balances. The fixture makes a bare canvas, tests hang named
 * nodes under it, and Author fills a widget from JSON whose "@name" references point at those
 * nodes. Widgets are then driven by calls or events and given time with Play before the result is
 * read, often as one short string that covers several nodes.
 */
#include <gmock/gmock.h>

#include "engine/device/Screen.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "game/GameServices.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "meta/rewards/UiHudTop.h"
#include "play/PlayTest.h"
#include "presentation/ui/UiSwipesRectSwitchController.h"
#include "screens/menu/ModeButton.h"
#include "screens/menu/PointerHandler.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class MenuWidgetsTest : public PlayTest {
protected:
    void SetUp() override {
        // A failed assertion here makes GoogleTest skip the test body, so no test goes on without
        // a finished launch.
        ASSERT_TRUE(WaitForLaunch());
        screen.Add<RectTransform>();
        screen.Add<Canvas>();
    }
    // Reads what a screen would hold, with references into its tree.
    template <class T>
    static void Author(T& record, const std::string& authored, Node& root) {
        const std::optional<Json> json = ParseContent("test", authored);
        ContentTree reader(*json, "test", {}, &root);
        reader.Visit(record);
    }
    // A node gets its RectTransform first and then Parts from left to right, the order of the
    // comma fold. With no Parts, as in Add<>("on"), it is a plain named node for a reference to
    // find.
    template <class... Parts>
    Node& Add(const char* name) {
        Node& node = Node::Create(name, &screen);
        node.Add<RectTransform>();
        (node.Add<Parts>(), ...);
        return node;
    }

    Node& screen = Node::Create("screen");
};

// Acts as one screen of the row. Its own rectangle is both the one swiped and the one scaled, and
// it keeps the last value given to SetButtonsEnabled for the test to read.
class Card final : public Component, public Ui::IUiSwipesRect {
public:
    bool isEnabled = true;
    RectTransform& SwipeRect() const override { return RectTransform::Of(Owner()); }
    RectTransform& ScalableSwipeRect() const override { return RectTransform::Of(Owner()); }
    void SetButtonsEnabled(bool value) override { isEnabled = value; }
};

}  // namespace

TEST_F(MenuWidgetsTest, TheMiddleCardIsLargeAndOpen) {
    PagedView& view = *Add<PagedView>("view").Get<PagedView>();
    Ui::UiSwipesRectSwitchController row;
    Author(row, R"({"swipeView": "@view", "scaleAnimation": {"duration": 0.2}})", screen);
    int changes = 0;
    std::vector<Card*> cards;
    // Writes one mark per card: 1 at full size, a dot at 0.8, ~ at any other scale, and + when its
    // buttons are enabled. So ". 1+ . " is a large, open middle card between two small, closed
    // ones.
    const auto look = [&] {
        std::string text;
        for (const Card* card : cards) {
            const float scale = card->Owner().LocalScale().x;
            text += (scale == 1                   ? "1"
                     : Approximately(scale, 0.8f) ? "."
                                                  : "~") +
                    std::string(card->isEnabled ? "+ " : " ");
        }
        return text;
    };
    for (const char* name : {"a", "b", "c"}) cards.push_back(Add<Card>(name).Get<Card>());
    // The second round proves that Deinitialize leaves no pages behind: the first ends with two,
    // and adding three must give 3, not 5.
    for (int round = 0; round < 2; ++round) {
        row.Initialize([&] { ++changes; });
        for (Card* card : cards) row.AddScreen(*card);
        EXPECT_EQ(view.PageCount(), 3u) << "a new row each time";
        row.SwitchTo(cards[1], true);
        Play(0.5);
        EXPECT_EQ(look(), ". 1+ . ");
        row.ToNext();
        // Half of the 0.2 second animation: both scales are between their ends, while the buttons
        // have already changed hands.
        Play(0.1);
        EXPECT_EQ(look(), ". ~ ~+ ") << "two on their way";
        Play(0.5);
        EXPECT_EQ(look(), ". . 1+ ");
        row.ToPrev();
        row.ToNext();
        Play(0.5);
        EXPECT_EQ(look(), ". . 1+ ") << "there and back at once";
        // Four switches were asked for, and each counts, even the pair that cancels out; adding
        // cards does not.
        EXPECT_EQ(changes, 4);
        changes = 0;

        row.SwitchTo(nullptr);
        EXPECT_EQ(row.Current(), cards[2]);
        // The card removed is the current one, and the row falls back to the first card, not to
        // the neighbour cards[1].
        row.RemoveScreen(*cards[2]);
        Play(0.5);
        EXPECT_EQ(row.Current(), cards[0]);
        EXPECT_EQ(view.PageCount(), 2u);
        EXPECT_TRUE(cards[2]->Owner().IsActive()) << "only taken out";
        row.Deinitialize();
        changes = 0;
    }
    // The width is cast before the division, which would otherwise drop the fraction: 1620 / 1080
    // has to be 1.5, not 1.
    row.PlaySetupSpacingContentFiberlet(static_cast<float>(Screen::Width()) / 1080, 740);
    Frames(2);
    EXPECT_NEAR(view.Spacing(), -310, 0.1f);
}

TEST_F(MenuWidgetsTest, AFarDragIsOneSwipe) {
    auto& handler = *Add<Ui::PointerHandler>("pad").Get<Ui::PointerHandler>();
    std::string swipes;
    handler.OnLeftSwipe.Add([&] { swipes += "left "; });
    handler.OnRightSwipe.Add([&] { swipes += "right "; });
    const float inch = Screen::DotsPerInch();
    // Distances are in inches and become pixels through DotsPerInch. A drag towards positive y
    // counts as a right swipe, and the diagonal, about 1.7 inches long, counts as none.
    const struct {
        Vector2 way;
        const char* swipes;
    } cases[] = {{{-1.8f, 0}, "left "}, {{1.8f, 0}, "right "}, {{0, 1.8f}, "right "}, {{1.2f, -1.2f}, ""}};
    for (const auto& each : cases) {
        PointerEventData finger;
        finger.position = {100, 100};
        handler.OnBeginDrag(finger);
        for (int i = 1; i <= 3; ++i) {
            // The finger is at 0.5, 1 and again 1 times the way, so a 1.8 inch drag reports 0.9,
            // 1.8 and 1.8. The extra OnDrag calls, one before the end and one after it, must not
            // add a second swipe.
            finger.position = Vector2(100, 100) + each.way * inch * (i == 3 ? 1 : 0.5f * static_cast<float>(i));
            handler.OnDrag(finger);
        }
        handler.OnDrag(finger);
        handler.OnEndDrag(finger);
        handler.OnDrag(finger);
        EXPECT_EQ(std::exchange(swipes, {}), each.swipes);
    }
}

TEST_F(MenuWidgetsTest, ModeCardsTellWhatIsOpen) {
    for (const char* name : {"on", "off"}) Add<>(name);
    for (const char* name : {"percent", "level"}) Add<UiText>(name);
    Add<UiImage>("fill");
    Add<Button>("play");
    // Cards made here share the named nodes, since references are looked up from screen and not
    // from the card. What look returns belongs to the card that wrote last, so the first must be
    // finished with before the next is made.
    const auto make = [&](GameMode mode) -> Ui::ModeButton& {
        Node& node = Node::Create("card", &screen);
        node.Add<Animator>();
        auto& card = node.Add<Ui::ModeButton>();
        Author(card,
               R"({"scaleRoot": "@on", "playButton": "@play", "enabledObjects": ["@on"],
            "disabledObjects": ["@off"], "unlockAmountText": "@percent", "unlockImage": "@fill",
            "levelAmountText": "@level", "mode": ")" +
                   NameOf(mode) + "\"}",
               screen);
        card.Initialize();
        return card;
    };
    const auto look = [&] {
        const Node& percent = *screen.Find("percent");
        return std::string(screen.Find("on")->IsActive() ? "open" : "closed") +
               (percent.IsActive() ? " " + percent.Get<UiText>()->Text() : "");
    };
    Ui::ModeButton& open = make(GameMode::Draw);
    EXPECT_EQ(look(), "open");
    EXPECT_EQ(screen.Find("level")->Get<UiText>()->Text(), "1");
    int clicks = 0;
    open.OnModeButtonClick.Add([&](Ui::ModeButton& card) { clicks += &card == &open; });
    open.PlayButton().Click();
    EXPECT_EQ(clicks, 1);
    open.SetButtonLocked(true);
    EXPECT_EQ(look(), "closed 100%");
    open.PlayUnlockFx();
    EXPECT_EQ(look(), "open");
    open.Deinitialize();
    open.PlayButton().Click();
    EXPECT_EQ(clicks, 1);

    const GameMode next = GameServices::Instance()->PlayerStatisticService().ModesData().NextLockedMode();
    // With no locked mode left there is no partial progress to show, so the rest is skipped.
    if (next == GameMode::None) return;
    make(next);
    EXPECT_EQ(look(), "closed 50%");
    EXPECT_EQ(screen.Find("fill")->Get<UiImage>()->FillAmount(), 0.5f);
}

TEST_F(MenuWidgetsTest, TheTopBarFollowsTheBalances) {
    auto& bar = *Instantiate(*Assets::Load<Node>("screens/top_bar"), &screen).Get<Ui::UiHudTop>();
    PlayerCurrencyData& balances = Currencies();
    const auto coins = [&] { return bar.FindCurrencyText(CurrencyType::Simple)->Text(); };
    bar.InitializeCurrencyRefresh(false);
    bar.RefreshCurrencyVisual(0);
    const auto before = static_cast<int>(balances.GetEarnedCurrency(CurrencyType::Simple));
    EXPECT_EQ(coins(), std::to_string(before));

    balances.AddCurrency(CurrencyType::Simple, 100);
    Play(0.1);
    EXPECT_THAT(coins(), testing::Not(testing::AnyOf(std::to_string(before), std::to_string(before + 100))));
    balances.AddCurrency(CurrencyType::Simple, 100);
    EXPECT_EQ(coins(), std::to_string(before + 100)) << "the first roll ends at once";
    bar.Hide();
    EXPECT_EQ(coins(), std::to_string(before + 200));
    Play(0.5);
    EXPECT_EQ(bar.Get<CanvasGroup>()->Alpha(), 0);

    bar.SetupExcludedTypes({CurrencyType::Simple});
    bar.DeinitializeCurrencyRefresh();
    // The bar no longer follows the balance, so the text stays at before + 200 until an explicit
    // refresh, which updates an excluded currency too.
    balances.AddCurrency(CurrencyType::Simple, 100);
    Play(0.5);
    EXPECT_EQ(coins(), std::to_string(before + 200));
    bar.RefreshCurrencyVisual(0);
    EXPECT_FALSE(bar.FindCurrencyRootTransform(CurrencyType::Simple)->IsActive());
    EXPECT_EQ(coins(), std::to_string(before + 300)) << "hidden, and up to date";
    EXPECT_EQ(bar.FindCurrencyText(CurrencyType::Skulls), nullptr);

    LevelsManager::Instance()->UnloadLevel();
    bar.Initialize();
    balances.AddCurrency(CurrencyType::Simple, 50);
    // The balance already holds the 50, but the drop event keeps the text back until the reward
    // arrives: unchanged after 0.3 seconds, before + 350 by 1.8.
    RewardCollectComponent::OnRewardDropped.Raise(nullptr, CurrencyType::Simple, 50.0f);
    Play(0.3);
    EXPECT_EQ(coins(), std::to_string(before + 300)) << "it is still flying";
    Play(1.5);
    EXPECT_EQ(coins(), std::to_string(before + 350));
    bar.Deinitialize();
}
