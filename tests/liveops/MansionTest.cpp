#include <gmock/gmock.h>

#include "core/store/CustomPlayerPrefs.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardController.h"
#include "liveops/mansion/UiMansion.h"
#include "meta/skins/ShooterSkinsShop.h"
#include "publisher/GameCtrl.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

constexpr const char* target = "Pager/Rooms/1/Body/Upgrades/Target/Button";
constexpr const char* claim = "Panels/Income/Claim";

// The mansion of a player who has finished enough levels and knows it already.
class MansionTest : public RoadTest {
protected:
    using RoadTest::RoadTest;

    static PlayerMansionData& Record() { return GameServices::Instance()->PlayerStatisticService().PlayerMansionData(); }
    static MansionRewardPackSettings& Settings() { return *IngameData::Settings().mansionRewardPackSettings; }
    static MansionRewardController& Incomes() { return Proposals().MansionRewardController(); }
    static float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }
    static void SetBalance(CurrencyType type, float amount) {
        Currencies().TryRemoveCurrency(type, Balance(type));
        Currencies().AddCurrency(type, amount);
    }
    static UiMansion& Screen() { return *Ui::UiScreenManager::Instance()->LoadedScreen<UiMansion>(Mansion); }
    static std::string Thing(int room, const char* name) {
        return Engine::Format("Pager/Rooms/{0}/Body/Upgrades/{1}/Button", room + 1, name);
    }

    static void OpenMenu(int finishedLevels) {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, finishedLevels);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        Play(0.6);
    }
    static void Enter() {
        Qe::GameData::SetBool("haveShowMansionScreenInfo", true);
        Proposals().MansionProposeController().MarkForceProposed();
        OpenMenu(8);
        Press(MainMenu, "Combined/Mansion");
        ASSERT_TRUE(WaitFor([] { return IsOpen(Mansion) && Engine::EventSystem::Current(); }));
        Play(1.5);
    }
    // Builds so many steps of everything in the room, or all of it but the last one.
    static void Furnish(int room, float share) {
        Record().OpenRoom(room);
        for (const MansionRoomObjectType type : Settings().FindMansionRoomData(room)->objectTypes) {
            Record().FindMansionRoomData(room)->WriteAvailableObjects({type});
            const int steps = static_cast<int>(static_cast<float>(Settings().FindObjectTotalUpgrades(type)) * share);
            while (Record().FindMansionRoomObjectUpgrades(room, type) < steps)
                Record().UpgradeMansionRoomObject(room, type);
        }
    }
    static void Finish(int room) {
        Furnish(room, 1);
        Record().MarkRoomCompleted(room);
        GameServices::Instance()->ShopService().ShooterSkins().Open(
            Settings().FindMansionRoomData(room)->shooterSkinReward->skinType);
    }
};

TEST_F(MansionTest, LooksLikeAHouse) {
    Enter();
    for (int room = 0; room < 4; ++room) {
        for (const float share : {0.0f, 0.55f, 1.0f}) {
            Furnish(room, share);
            if (share == 1) Finish(room);
            Ui::UiScreenManager::Instance()->ShowScreen(Mansion);
            Screen().MarkHardEnter(room, CurrencyType::None);
            Play(1.5);
            Film(Engine::Format("room{0}_{1}", room, static_cast<int>(share * 100)), 1, 0);
        }
    }
}

}  // namespace
