#include <gmock/gmock.h>

#include "engine/ui/Button.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/aiming/UiBoltwingMapScreen.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

constexpr GameMode modes[] = {GameMode::BoltwingLegacyShotgun, GameMode::BoltwingLegacySniper,
                              GameMode::BoltwingLegacyGravygun, GameMode::BoltwingLegacyPortalgun};

// The event of the aiming modes, for a player who has finished enough levels.
class AimingMapTest : public PlayTest {
protected:
    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        ASSERT_TRUE(isLaunched);
        statistics.SetLevelsFinishedCount(GameMode::Draw, 12);
        screens.HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Play(0.1);
    }
    void OpenMenu() {
        screens.ShowScreen(ScreenType::MainMenu);
        Play(0.6);
    }
    bool WaitForScreen(ScreenType type) {
        return WaitFor([&] { return screens.IsScreenActive(type); }, 10);
    }
    Engine::Button& ButtonOf(ScreenType type, const char* path) {
        return *screens.LoadedScreen<AnimatorScreen>(type)->Owner().Find(path)->Get<Engine::Button>();
    }
    // As if so many levels of the mode had been played.
    void Finish(GameMode mode, int levels) {
        services.PlayerStatisticService().PlayerData().SetModeInfo(mode, levels);
        statistics.SetLevelsFinishedCount(mode, levels);
    }

    const bool isLaunched = WaitForLaunch();
    const GameServices& services = *GameServices::Instance();
    UiScreenManager& screens = *UiScreenManager::Instance();
    ICommonStatisticsService& statistics = services.CommonStatisticService();
    BoltwingProposeController& event = services.ProposalService().BoltwingProposeController();
};

}  // namespace

TEST_F(AimingMapTest, LeadsFromTheMenuToTheMap) {
    OpenMenu();
    ASSERT_TRUE(event.IsActive());
    Film("menu", 1, 0);
    Play(6);
    Film("menu_later", 1, 0);
    if (!screens.IsScreenActive(ScreenType::BoltwingPreview)) ButtonOf(ScreenType::MainMenu, "Combined/Map/Root/Button").Click();
    ASSERT_TRUE(WaitForScreen(ScreenType::BoltwingPreview));
    Film("preview", 8, 0.5);
    ButtonOf(ScreenType::BoltwingPreview, "Body/Open").Click();
    ASSERT_TRUE(WaitForScreen(ScreenType::BoltwingMap));
    Film("map", 10, 0.6);
}

TEST_F(AimingMapTest, ShowsTheWay) {
    for (const GameMode mode : modes) {
        Modules::General::CustomPlayerPrefs::SetEnumValue("boltwing_spin_off_last_live_ops_game_mode", mode);
        for (const int finished : {5, 10, 15, 20}) {
            Finish(mode, finished);
            auto* map = dynamic_cast<UiBoltwingMapScreen*>(screens.ShowScreen(ScreenType::BoltwingMap));
            ASSERT_TRUE(map);
            map->PlayLevelCompleteAnimation(finished - 1);
            Play(1.1);
            Film(Engine::Format("way_{0}_{1}", mode, finished), 2, 1.6);
        }
        screens.HideAll(true);
    }
}
