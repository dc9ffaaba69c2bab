#include "engine/input/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/PagedView.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/mansion/UiMansion.h"
#include "liveops/season/GoldenTicketOffer.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "play/EarlyEvents.h"
#include "screens/sheet/Sheet.h"
#include "uikit/core/UiManager.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

// The menu, and the events to which it leads.
class EventSheet : EarlyEvents, public Sheet {
protected:
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }
    static MonopolyProposeController& Board() { return Proposals().MonopolyProposeController(); }
    static GoldenTicketOffer& Ticket() { return *Proposals().GetOffer<GoldenTicketOffer>(); }
    static BoltwingProposeController& Tour() { return Proposals().BoltwingProposeController(); }

    // Begun and known, so that no button presses itself.
    static void Begin(LiveOpsProposeController& event) {
        event.AttemptStartProposal();
        event.MarkForceProposed();
        EXPECT_TRUE(event.IsActive());
    }
    static void KnowTheMenu() {
        Modules::General::CustomPlayerPrefs::SetBool("was_spin_propose_tutorial_shown", true);
        Proposals().MansionProposeController().MarkForceProposed();
        Qe::GameData::SetBool("haveShowMansionScreenInfo", true);
        Season().SetShouldShowPreviewScreen(false);
    }
    // To the next one, by a finger that begins between two of them.
    static void SwipeCards() {
        const Engine::Vector2 start(415, 105);
        const auto feed = [start](Engine::TouchPhase phase, float way) {
            Engine::Input::FeedTouch(0, phase, start - Engine::Vector2(way, 0));
            Frames(1);
        };
        feed(Engine::TouchPhase::Began, 0);
        for (float way = 20; way <= 240; way += 20) feed(Engine::TouchPhase::Moved, way);
        feed(Engine::TouchPhase::Ended, 240);
        Play(0.7);
    }
    static void Enter(LiveOpsProposeController& event, ScreenType type) {
        Screens().HideAll(true);
        event.Propose();
        ASSERT_TRUE(WaitFor([type] { return IsOpen(type) && Engine::EventSystem::Current(); }, 8))
            << Engine::NameOf(type);
        Play(4);
    }
};
IN_EVERY_LANGUAGE(EventSheet);

}  // namespace

TEST_P(EventSheet, Menu) {
    SwitchEventsOff();
    FinishLevels(1);
    OpenMenu();
    Look("first");
    FinishLevels(3);
    OpenMenu();
    Play(2);
    Look("wheel");
}

TEST_P(EventSheet, MenuOfEvents) {
    KnowTheMenu();
    FinishLevels(40);
    for (LiveOpsProposeController* event : Proposals().GetAll<LiveOpsProposeController>()) Begin(*event);
    OwnCoinsAndGems(0, 0);
    OpenMenu();
    Look("poor");
    OwnCoinsAndGems(1234567, 98765);
    OwnAllLooks();
    Player().SetCurrentPetSkin(PetSkinType::PartyCat);
    Player().SetCurrentSkin(ShooterSkinType::Viking);
    Player().SetWeaponSkin(WeaponType::Sniper, WeaponSkinType::BroomDefault);  // reaches furthest
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 27);
    for (int step = 0; step < 3; ++step) Season().MarkRewardReceived(SeasonEventRewardType::Simple, step);
    ASSERT_TRUE(Ticket().IsActive());
    Ticket().MarkForceProposed();
    OpenMenu();
    Play(3);
    Look("rich");
    for (const char* layout : {"with_scroll", "without_scroll"}) {
        CommonMechanicAvailability other(Engine::Format("ua_main_menu_{0}_liveops", layout));
        other.ChangeMechanicAvailability(true);
        OpenMenu();
        Look(layout);
        other.ChangeMechanicAvailability(false);
    }
    CommonMechanicAvailability("ua_main_menu_with_scroll_liveops").ChangeMechanicAvailability(true);
    OpenMenu();
    const auto& cards = *FindNode(MainMenu, "Scroll/Cards").Get<Engine::PagedView>();
    for (int card = 0; card < 4; ++card) {
        EXPECT_EQ(cards.CurrentPage(), card);
        SwipeCards();
    }
    Look("last_card");
    Touch(*cards.Page(4)->Owner().Find("Button"));
    ASSERT_TRUE(WaitFor([] { return IsOpen(GoldenTicket); }));
    CommonMechanicAvailability("ua_main_menu_with_scroll_liveops").ChangeMechanicAvailability(false);
    Play(1);
    Look("golden_ticket");
    PassHours(73);
    for (int i = 0; i < 6; ++i) {
        Screens().HideAll(true);
        OpenMenu();
    }
    Look("events_ended");
}

// On the last day of an event everything counts double.
TEST_P(EventSheet, HappyHours) {
    KnowTheMenu();
    FinishLevels(40);
    for (LiveOpsProposeController* event : Proposals().GetAll<LiveOpsProposeController>()) Begin(*event);
    PassHours(50);
    auto& season = Proposals().HappyHoursSeasonEventProposeController();
    auto& league = Proposals().HappyHoursLeagueProposeController();
    ASSERT_TRUE(WaitFor([&] { return season.IsActive() && league.IsActive(); }, 70));
    season.MarkForceProposed();
    league.MarkForceProposed();
    OpenMenu();
    Look("menu");
    Season().MarkAllReachedRewardAnimated();
    Enter(Season(), SeasonEventScreen);
    Look("season");
    Enter(League(), LeagueApply);
    Enter(League(), ScreenType::LeagueLeaderBoard);
    Look("league");
}

TEST_P(EventSheet, Season) {
    KnowTheMenu();
    FinishLevels(12);
    Season().AttemptStartProposal();
    Open(SeasonEventPreview);
    Look("preview");
    Enter(Season(), SeasonEventScreen);
    Play(3);
    Look("lesson");
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 20);
    Season().MarkAllReachedRewardAnimated();
    Season().SetPointsCountOnPreviousShow(20);
    Enter(Season(), SeasonEventScreen);
    Look("middle");
    OwnAllLooks();
    OwnCoinsAndGems(1234567, 98765);
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 500);
    Season().MarkAllReachedRewardAnimated();
    Season().SetPointsCountOnPreviousShow(520);
    Enter(Season(), SeasonEventScreen);
    Look("end");
    Press(SeasonEventScreen, "Body/Info");
    Play(1);
    Look("info");
}

TEST_P(EventSheet, League) {
    KnowTheMenu();
    FinishLevels(40);
    Begin(League());
    Enter(League(), LeagueApply);
    Look("name");
    const Engine::InputField* name = Engine::Scene::FindAll<Engine::InputField>().front();
    name->OnSelected.Raise(name->Text());
    name->OnSubmitted.Raise("");
    Look("no_name");
    Enter(League(), ScreenType::LeagueLeaderBoard);
    Look("last");
    Press(ScreenType::LeagueLeaderBoard, "Stand/Info");
    Play(1);
    Look("info");
    OwnCoinsAndGems(1234567, 98765);
    for (const LeagueType league : {LeagueType::Bronze, LeagueType::Silver, LeagueType::Gold}) {
        League().LeagueReachController().SetupNewLeague(league);
        OpenMenu();
        ASSERT_TRUE(IsOpen(LeagueChange));
        Play(4);
        Look(Engine::Format("new_{0}", league));
        League().LeaderBoard().StartNewBoard();
        League().LeaderBoard().PlayerData().AddSkulls(14800);
        League().LeaderBoard().UpdateLeaderList();
        Enter(League(), ScreenType::LeagueLeaderBoard);
        Look(std::string(Engine::NameOf(league)));
    }
}

TEST_P(EventSheet, Board) {
    KnowTheMenu();
    FinishLevels(12);
    Begin(Board());
    Enter(Board(), Monopoly);
    Look("first");
    Own(CurrencyType::RollBones, 0);
    OwnCoinsAndGems(0, 0);
    Enter(Board(), Monopoly);
    Look("poor");
    OwnAllLooks();
    OwnCoinsAndGems(1234567, 98765);
    Own(CurrencyType::RollBones, 120);
    Modules::General::CustomPlayerPrefs::SetInt("monopoly_live_ops_desk_counter", 96);
    Enter(Board(), Monopoly);
    Look("last_lap");
    Look("rolling", [] {
        ASSERT_TRUE(WaitFor([] { return Find(Monopoly, "Stand/Buttons/Roll").IsInteractable(); }, 20));
        Press(Monopoly, "Stand/Buttons/Roll");
        Play(0.6);
    });
}

TEST_P(EventSheet, Tour) {
    KnowTheMenu();
    FinishLevels(40);
    Begin(Tour());
    Open(BoltwingPreview);
    Play(3);
    Look("preview");
    Open(BoltwingMap);
    Play(4);
    Look("first");
    const GameMode mode = Tour().LiveOpsGameMode();
    for (const int levels : {9, Tour().LevelOrderService().FindLevelsCount(mode) - 1}) {
        Player().SetModeInfo(mode, levels);
        Statistics().SetLevelsFinishedCount(mode, levels);
        Open(BoltwingMap);
        Play(4);
        Look(levels == 9 ? "middle" : "end");
    }
    OwnAllLooks();
    OwnCoinsAndGems(1234567, 98765);
    Open(BoltwingPreview);
    Play(3);
    Look("preview_owning_all");
}

TEST_P(EventSheet, Mansion) {
    KnowTheMenu();
    Open(MansionMenu);
    Look("locked");
    FinishLevels(12);
    Screens().HideAll(true);
    Modules::UiKit::UiManager::Instance()->Show("MansionInfo", nullptr, nullptr);
    Play(1.5);
    Look("info");
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
    PlayerMansionData& record = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    MansionRewardPackSettings& settings = *IngameData::Settings().mansionRewardPackSettings;
    for (int room = 0; room < 4; ++room) {
        for (const float share : {0.0f, 0.55f, 1.0f}) {
            record.OpenRoom(room);
            for (const MansionRoomObjectType type : settings.FindMansionRoomData(room)->objectTypes) {
                record.FindMansionRoomData(room)->WriteAvailableObjects({type});
                const int steps = static_cast<int>(static_cast<float>(settings.FindObjectTotalUpgrades(type)) * share);
                while (record.FindMansionRoomObjectUpgrades(room, type) < steps)
                    record.UpgradeMansionRoomObject(room, type);
            }
            if (share == 1) {
                record.MarkRoomCompleted(room);
                GameServices::Instance()->ShopService().ShooterSkins().Open(
                    settings.FindMansionRoomData(room)->shooterSkinReward->skinType);
            }
            if (room > 0 && share > 0 && share < 1) continue;
            Open(ScreenType::Mansion);
            Ui::UiScreenManager::Instance()
                ->LoadedScreen<UiMansion>(ScreenType::Mansion)
                ->MarkHardEnter(room, CurrencyType::None);
            Play(2);
            Look(Engine::Format("floor{0}_{1}", room + 1, static_cast<int>(share * 100)));
        }
    }
}

// The bar holds most while everything runs, and its numbers are longest for who is rich.
TEST_P(EventSheet, Balances) {
    KnowTheMenu();
    FinishLevels(40);
    for (LiveOpsProposeController* event : Proposals().GetAll<LiveOpsProposeController>()) Begin(*event);
    OwnCoinsAndGems(1234567, 98765);
    for (const CurrencyType type : {CurrencyType::MansionHammers, CurrencyType::RollBones}) Own(type, 128);
    OpenWheel();
    Look("wheel");
    for (const ScreenType type : {ShooterSkinScreen, OutfitsSkinScreen, ScreenType::Mansion}) {
        Open(type);
        Play(2);
        Look(std::string(Engine::NameOf(type)));
    }
    Season().MarkAllReachedRewardAnimated();
    Enter(Season(), SeasonEventScreen);
    Look("season");
}

// Who has watched one sees when the next one comes.
TEST_P(EventSheet, Rests) {
    KnowTheMenu();
    FinishLevels(12);
    Begin(Board());
    Open(ScreenType::Mansion);
    Play(2);
    Press(ScreenType::Mansion, "Panels/Hammers/Video");
    Play(8);
    Look("hammers");
    Own(CurrencyType::RollBones, 0);
    Enter(Board(), Monopoly);
    Press(Monopoly, "Stand/Buttons/Shop/Video/Watch");
    Play(8);
    Own(CurrencyType::RollBones, 0);
    Enter(Board(), Monopoly);
    Look("dice");
}
