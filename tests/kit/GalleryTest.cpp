#include "KitScreenTest.h"
#include "engine/ui/Toggle.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/gallery/GalleryScreen.h"

using namespace Modules::UiKit;

namespace {

class GalleryTest : public KitScreenTest {
protected:
    GalleryTest() {
        settings->AddCurrency = {[this](int amount) { money += amount; }};
        settings->GetCurrency = [this] { return money; };
        settings->Reward = 50;
        settings->OnItemOpened = [this](int tab, int, const std::any& id) { Note("opened", tab, id); };
        settings->OnItemSelected = [this](int tab, int, const std::any& id) { Note("selected", tab, id); };
        settings->AdvertisingRewardCallback = [this](const std::string& placement, int amount) {
            given.push_back(placement + " " + std::to_string(amount));
        };
    }
    void Note(const char* what, int tab, const std::any& id) {
        given.push_back(std::string(what) + " " + std::to_string(tab) + std::any_cast<std::string>(id));
    }
    // Capital letters are there already.
    GalleryTabData& AddTab(const std::string& letters) {
        GalleryTabData& tab = settings->Data.emplace_back();
        tab.randomUnlockPrice = 100;
        for (const char letter : letters) {
            const auto item = std::make_shared<GalleryItemData>();
            item->icon = Engine::Assets::Load<Engine::Sprite>("art/cards/knight");
            item->isOpened = letter < 'a';
            item->customData = std::string(1, letter);
            tab.itemsData.push_back(item);
        }
        return tab;
    }
    void Enter() {
        screen = &Show<GalleryScreenBase>(UiScreenType::Gallery, settings);
        Play(2);
    }
    std::string Letters(size_t tab) const {
        std::string text;
        for (const auto& item : settings->Data[tab].itemsData)
            text += item->isTemporal ? "." : std::any_cast<std::string>(item->customData);
        return text;
    }
    std::vector<GalleryItem*> Cells() const { return screen->Owner().Find("Panel")->GetAllBelow<GalleryItem>(); }
    int NewMarks() const {
        int count = 0;
        for (const GalleryItem* cell : Cells()) count += cell->Owner().Find("New")->IsActive();
        return count;
    }
    Engine::Button& Unlock() { return FindButton(*screen, "Buttons/Random"); }

    std::shared_ptr<GallerySettings> settings = std::make_shared<GallerySettings>();
    Engine::Ref<GalleryScreenBase> screen;
};

}  // namespace

TEST_F(GalleryTest, TabsAreSortedAndFilledUp) {
    const struct {
        GalleryFillMode mode;
        int count;
        GalleryScrollDirection direction;
        const char* letters;
    } cases[] = {
        {GalleryFillMode::None, 5, GalleryScrollDirection::Vertical, "BFacdeg"},
        {GalleryFillMode::AddCount, 2, GalleryScrollDirection::Vertical, "BFacdeg.."},
        {GalleryFillMode::MatchCount, 8, GalleryScrollDirection::Vertical, "BFacdeg."},
        {GalleryFillMode::MatchCount, 3, GalleryScrollDirection::Vertical, "BFacdeg"},
        {GalleryFillMode::Fit, 0, GalleryScrollDirection::Vertical, "BFacdeg.."},
        {GalleryFillMode::Fit, 0, GalleryScrollDirection::Horizontal, "BFacdeg.."},
    };
    for (const auto& each : cases) {
        settings->Data.clear();
        settings->ScrollDirection = each.direction;
        GalleryTabData& tab = AddTab("aBcdeFg");
        tab.fillMode = each.mode;
        tab.fillCount = each.count;
        Enter();
        EXPECT_EQ(Letters(0), each.letters);
        EXPECT_EQ(Cells().size(), Letters(0).size());
    }
}

TEST_F(GalleryTest, ALongListScrollsInThreeOrFourColumns) {
    settings->ScrollDirection = GalleryScrollDirection::Vertical;
    AddTab("aBcdeFghijklmnopqrstu").fillMode = GalleryFillMode::Fit;
    for (const int columns : {3, 4}) {
        settings->RowsCount = columns;
        Enter();
        Film("gallery_" + std::to_string(columns));
        const std::vector<GalleryItem*> cells = Cells();
        const auto place = [&](int cell) { return cells[static_cast<size_t>(cell)]->Owner().Position(); };
        EXPECT_EQ(place(columns - 1).y, place(0).y);
        EXPECT_LT(place(columns).y, place(0).y);
        EXPECT_EQ(place(columns).x, place(0).x);
        const auto* list = screen->Owner().Find("Panel/List")->Get<Engine::ScrollRect>();
        EXPECT_GT(list->Content()->Height(), list->Viewport().Height() * 1.2f) << "there is more below";
        const auto& last = Engine::RectTransform::Of(cells[static_cast<size_t>(columns) - 1]->Owner());
        EXPECT_LT(last.RectIn(list->Viewport()).Max().x, list->Viewport().LocalRect().Max().x);
    }
}

TEST_F(GalleryTest, WhatIsNewBearsAMarkOnce) {
    AddTab("aB");
    AddTab("CDe");
    Enter();
    EXPECT_TRUE(screen->Owner().Find("Tabs/Tab1/New")->IsActive());
    screen->SetActiveTab(1);
    EXPECT_FALSE(screen->Owner().Find("Tabs/Tab1/New")->IsActive());
    Enter();
    EXPECT_EQ(NewMarks(), 0);
    EXPECT_FALSE(screen->Owner().Find("Tabs/Tab1/New")->IsActive()) << "it remembers";
}

TEST_F(GalleryTest, OneOfTheClosedOnesIsBoughtOnceForItsPrice) {
    settings->ScrollDirection = GalleryScrollDirection::Horizontal;
    AddTab("ABCDEFGHIJk").fillMode = GalleryFillMode::Fit;
    money = 99;
    Enter();
    EXPECT_FALSE(Unlock().IsInteractable());
    EXPECT_TRUE(screen->Owner().Find("Buttons/Random/Lock")->IsActive());
    Unlock().Click();
    EXPECT_TRUE(given.empty());

    screen->Owner()
        .Find("Buttons/Video")
        ->Get<RewardedVideoAdvertisingButton>()
        ->OnRewardedVideoShow(AdActionResultType::Success);
    EXPECT_THAT(given, testing::ElementsAre("GalleryReward 50"));
    EXPECT_TRUE(Unlock().IsInteractable());
    money = 250;
    for (int press = 0; press < 3; ++press) Unlock().Click();
    EXPECT_EQ(money, 150) << "paid at once, and only once";
    EXPECT_THAT(given, testing::ElementsAre("GalleryReward 50", "opened 0k"));
    ClosePopup();
    EXPECT_THAT(given, testing::ElementsAre("GalleryReward 50", "opened 0k", "selected 0k"));
    EXPECT_FALSE(Unlock().IsInteractable()) << "nothing is left";
    const auto& pages = screen->Owner().Find("Panel/Pages")->Get<HorizontalScroll>()->Childs();
    EXPECT_NEAR(pages[1]->RectIn(Engine::RectTransform::Of(*screen->Owner().Find("Panel/Pages"))).Center().x, 0, 2)
        << "its page is shown";
    Film("gallery_unlocked");
}

TEST_F(GalleryTest, ShowsItemsAlsoWhereNobodySellsThem) {
    settings = std::make_shared<GallerySettings>();
    settings->GetCurrency = [] { return 1000; };
    AddTab("Ab").isButtonsVisible = false;
    Enter();
    EXPECT_EQ(Cells().size(), 2u);
    EXPECT_FALSE(screen->Owner().Find("Buttons")->IsActive());
}

TEST_F(GalleryTest, OfTheReadyMadeFlowHasItsButtons) {
    FlowKit::ISequencer& flow = FlowKit::FlowSequencer::Instance();
    FlowKit::FlowKitBuilder::BuildFernwhirl(flow);
    settings = std::dynamic_pointer_cast<GallerySettings>(flow.GetState(FlowKit::State::Collection)->Settings);
    AddTab("Ab").randomUnlockPrice = 0;
    Enter();
    ASSERT_TRUE(screen->Owner().Find("Buttons")->IsActive());
    Unlock().Click();
    EXPECT_TRUE(settings->Data[0].itemsData[1]->isOpened);
}

TEST_F(GalleryTest, MarksTheTabThatItShowsAlsoWhenItReturns) {
    AddTab("Ab");
    AddTab("Cd");
    settings->SelectedTab = 0;
    const auto marked = [this] {
        std::vector<bool> marks;
        for (const auto* toggle : screen->Owner().GetAllBelow<Engine::Toggle>(false)) marks.push_back(toggle->IsOn());
        return marks;
    };
    Enter();
    EXPECT_THAT(marked(), testing::ElementsAre(true, false));
    screen->Owner().GetAllBelow<Engine::Toggle>(false)[1]->SetOn(true);
    Press(FindButton(*screen, "Close"));
    Play(2);
    Enter();
    EXPECT_THAT(marked(), testing::ElementsAre(true, false));
}
