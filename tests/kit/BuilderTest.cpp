#include "KitPlay.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/builder/BuilderDecorations.h"
#include "uikit/builder/BuilderScreen.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/TrophyRoots.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::UiKit::Builder;
using FlowKit::State;
using Kit::Player;

namespace {

class BuilderTest : public KitPlay {
protected:
    explicit BuilderTest(Preparation prepare = nullptr) : KitPlay(prepare) {
        EXPECT_TRUE(
            WaitFor([] { return UiManager::Instance() && UiManager::Instance()->ScreenManager().IsAnyItemsShown(); }));
        Play(0.5);
    }

    static IBuilderService& Service() { return *BuilderService::Service(); }
    static void Enter(const char* state) { FlowKit::FlowSequencer::Instance().SetState(state); }
    static bool IsOpen() { return Service().Mode() != BuilderMode::None; }
    static int CountBuilt() {
        const auto ids = BuilderData::Instance().GetAllItemIds();
        const auto isBuilt = [](const std::string& id) {
            return !Service().UnlockService().GetUnlockedVariantId(id).empty();
        };
        return static_cast<int>(std::ranges::count_if(ids, isBuilt));
    }
    // Whatever else is new comes first, and wants to be acknowledged.
    static void BuyNext() {
        const auto isOffered = [] {
            if (!Scene::FindAll<BuilderVariantCell>().empty()) return true;
            for (const auto* button : Scene::FindAll<Button>()) {
                const std::string& name = button->Owner().Name();
                if (button->IsInteractable() && (name == "Okay" || name == "Button")) Touch(button->Owner());
            }
            return false;
        };
        ASSERT_TRUE(WaitFor(isOffered, 20));
        Play(0.5);
        PressTwice("Build");
    }
    // Nothing more can be paid for, so the builder closes; a trophy begins anew until it stands in its place.
    static void Leave() {
        Player::AddHammers(-Player::Hammers());
        for (int times = 0; times < 5 && IsOpen(); ++times) {
            Service().HideBuilder();
            if (Service().Mode() == BuilderMode::NewUnlock) Play(2.5);
        }
        EXPECT_FALSE(IsOpen());
    }

    // What belongs to a location is there as it was authored, or not at all.
    static void ExpectThingsInPlace(const Node& location, bool isOpen) {
        const Node* authored = Assets::Load<Node>("kit/builder/scene")->Find(location.Name());
        for (const Node* things : location.Children()) {
            if (!things->Name().ends_with("_initial")) continue;
            EXPECT_EQ(things->IsActiveSelf(), isOpen) << location.Name();
            const Node* places = authored->Find(things->Name());
            for (size_t i = 0; i < things->ChildCount(); ++i) {
                const Vector3 way = things->Child(i).LocalPosition() - places->Child(i).LocalPosition();
                EXPECT_LT(way.Length(), 1e-3) << things->Child(i).Name();
            }
        }
    }
    // What is saved must be what stands there, neither more nor less.
    static void ExpectShownAsSaved() {
        const BuilderUnlockService& saved = Service().UnlockService();
        for (const std::string& id : BuilderData::Instance().locationIds) {
            const LocationController& location = *BuilderController::Instance()->FindLocationController(id);
            ExpectThingsInPlace(location.Owner(), saved.IsLocationUnlocked(id));
            for (const std::string& itemId : location.GetItemGroupIds()) {
                std::string shown;
                for (const ItemGroupVariant& variant : location.FindItemGroup(itemId)->Variants()) {
                    if (variant.sceneNode->IsActiveSelf()) shown += variant.variantId;
                }
                EXPECT_EQ(shown, saved.GetUnlockedVariantId(itemId)) << itemId;
            }
        }
        for (const std::string& type : BuilderData::Instance().TrophyTypes()) {
            const TrophyRoot& stand = *TrophyRoots::Instance()->GetTrophyRoot(type);
            const size_t count = Service().TrophiesService().GetLevelTrophy(type) > 0 ? 1 : 0;
            EXPECT_EQ(stand.objectAnchor->GetAllBelow<Animator>(true).size(), count) << type;
        }
    }
};

// The program was killed in the frame after a purchase.
class BuilderSecondRunTest : public BuilderTest {
protected:
    BuilderSecondRunTest() : BuilderTest(&FirstRun) {}

private:
    static void FirstRun(const std::string& folder) {
        RunBefore([&folder] {
            Start(folder);
            Open();
            if (!WaitForState(State::Game)) _exit(1);
            Player::AddHammers(20);
            Enter(State::BuilderUnlock);
            BuyNext();
            Frames(1);
            _exit(CountBuilt() == 1 ? 0 : 2);
        });
    }
};

}  // namespace

TEST_F(BuilderSecondRunTest, StandsThereAndWasPaidOnce) {
    EXPECT_EQ(CountBuilt(), 1);
    EXPECT_EQ(Player::Hammers(), 20 - BuilderData::Instance().itemsUnlockOrder.front().price);
    PressTwice("Build");
    Play(1);
    ExpectShownAsSaved();
}

TEST_F(BuilderTest, TheWholeWorldIsBoughtStepByStep) {
    Player::AddHammers(1000);
    Enter(State::BuilderUnlock);
    const int count = static_cast<int>(BuilderData::Instance().itemsUnlockOrder.size());
    for (int built = 0; built < count; ++built) {
        SCOPED_TRACE(built);
        const int price = Service().UnlockService().GetNextUnlockPrice();
        const int hammers = Player::Hammers();
        ASSERT_TRUE(WaitFor([] { return !Scene::FindAll<BuilderVariantCell>().empty(); }, 20));
        Play(0.8);
        Film(Format("choice_{0}", built));
        if (built == 2) {
            Touch(*Scene::FindAll<BuilderVariantCell>().back()->Owner().Find("Body"));
            Play(0.5);
            Film("chosen");
            EXPECT_EQ(Player::Hammers(), hammers);
        }
        PressTwice("Build");
        EXPECT_EQ(CountBuilt(), built + 1);
        EXPECT_EQ(Player::Hammers(), hammers - price);
        Play(0.8);
        Film(Format("built_{0}", built));
        PressTwice("Button");
        if (built + 1 == 3 || built + 1 == 6 || built + 1 == 10) {
            Play(4);
            Film(Format("trophy_{0}", built));
            PressTwice("Okay");
            PressTwice("Button");
        }
    }
    EXPECT_EQ(Service().UnlockService().GetNextUnlockPrice(), -1);
    EXPECT_TRUE(Service().TrophiesService().IsMaxLevelInLobby("mason"));

    // All that is left is to decorate.
    Play(1);
    EXPECT_EQ(Service().Mode(), BuilderMode::FreeLook);
    Film("decor");
    for (int pieces = 12; pieces > 0; pieces -= 2) PressTwice("Video");
    Play(1);
    Film("decorated");
    for (const DecorObject* object : Service().DecorService().DecorObjects())
        EXPECT_EQ(object->Status, DecorObjectStatus::Complete);
    ExpectShownAsSaved();
    PressTwice("Close");
    EXPECT_TRUE(WaitFor([] { return State() != FlowKit::State::BuilderUnlock; }));
}

// Also while the level behind it is paused.
TEST_F(BuilderTest, PresentsTrophiesThenLocationsThenItemsInOneVisit) {
    Clock::SetTimeScale(0);
    std::string told;
    BuilderEvents& events = Service().Events();
    events.BuilderShowed.Add([&] { told += "open "; });
    events.TrophyAppeared.Add([&] { told += "trophy "; });
    events.LocationVisualUnlockFinished.Add([&](const std::string& id) { told += id + " "; });
    events.ItemUnlockPanelRequested.Add([&](const std::string& id) { told += id + " "; });
    events.NewUnlockShowFinished.Add([&] { told += "done "; });
    events.OnExit.Add([&] { told += "closed"; });
    Player::AddHammers(5);
    Service().TrophiesService().IncrementLevelTrophy("hunter");
    Service().UnlockService().QueueLocationUnlock("fair");
    Enter(State::BuilderUnlock);
    BuyNext();
    PressTwice("Button");
    Play(1);
    PressTwice("Close");
    EXPECT_EQ(told, "open trophy fair home closed") << "in between he could decorate";
    EXPECT_TRUE(Service().UnlockService().IsLocationUnlocked("fair"));
}

// It is closed at every moment of a presentation, and opened again.
TEST_F(BuilderTest, ShowsWhatWasPaidForWheneverItWasClosed) {
    for (int round = 0; round < 40 && CountBuilt() < 10; ++round) {
        SCOPED_TRACE(round);
        const double moment = 0.4 * (round % 20);
        Player::AddHammers(20);
        if (round % 7 == 3) Service().TrophiesService().IncrementLevelTrophy("hunter");
        if (round == 5) Service().UnlockService().QueueLocationUnlock("fair");
        Enter(State::BuilderUnlock);
        if (round % 3 == 2)
            BuyNext(), Play(moment / 4);
        else
            Play(moment);
        const int built = CountBuilt();
        Leave();
        EXPECT_EQ(CountBuilt(), built);
        Enter(State::Main);
        Play(0.3);
        FlowKit::FlowSequencer::Instance().ExecuteTransition(FlowKit::Transition::ToBuilder);
        Play(0.3);
        ExpectShownAsSaved();
        Leave();
    }
    EXPECT_GT(CountBuilt(), 3);
}

TEST_F(BuilderTest, LooksAroundAndComesBackToTheMenu) {
    // There is nothing to present without hammers.
    Enter(State::BuilderUnlock);
    EXPECT_FALSE(IsOpen());
    Player::AddHammers(5);
    Enter(State::BuilderUnlock);
    BuyNext();
    Play(5);
    Leave();

    const auto isMarked = [] { return Scene::FindAll<BuilderButton>().front()->Owner().Find("Mark")->IsActive(); };
    Service().UnlockService().UnlockLocation("harbour");
    Service().Events().FinishUnlockLocationVisual("harbour");
    Enter(State::Main);
    Play(1);
    EXPECT_TRUE(isMarked()) << "there is more to decorate";
    Film("marked");
    PressTwice("Build");
    ASSERT_TRUE(WaitForState(State::BuilderFreeLook));
    Play(1);
    Film("look");
    EXPECT_THROW(Service().StartFreeLook(false), std::logic_error);
    PressTwice("Close");
    ASSERT_TRUE(WaitForState(State::Main));
    Play(0.5);
    EXPECT_FALSE(isMarked());
}

// He sees it whenever he may look around, until he has done so; and never twice at once.
TEST_F(BuilderTest, ShowsOnceWhatCanBeLookedAtFromNear) {
    int lessons = 0;
    BuilderEvents& events = Service().Events();
    events.FreeLookTutorialRequested.Add([&](Node&) { ++lessons; });
    for (int visit = 0; visit < 3; ++visit) {
        lessons = 0;
        Player::AddHammers(8);
        Enter(State::BuilderUnlock);
        BuyNext();
        EXPECT_EQ(lessons, 1) << visit;
        Leave();
        Enter(State::Main);
    }
    lessons = 0;
    Player::AddHammers(8);
    Enter(State::BuilderUnlock);
    events.ZoomCameraIn();
    BuyNext();
    EXPECT_EQ(lessons, 0);
}
