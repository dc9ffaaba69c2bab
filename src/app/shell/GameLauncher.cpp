#include "app/shell/GameLauncher.h"

#include "app/content/IngameData.h"
#include "app/records/PlayerData.h"
#include "app/services/CommonStatisticsService.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameModesInfo.h"
#include "screens/core/UiScreenManager.h"

namespace Trazzle {

std::unique_ptr<Interfaces::IGameLauncher> GameLauncherExtension::Define() {
    if (GameServices::Instance()->CommonStatisticService().IsFirstLaunch())
        return std::make_unique<FirstEnterLauncher>();
    return std::make_unique<CommonLauncher>();
}

void FirstEnterLauncher::Launch(Engine::Action<> onGameLaunched) {
    const GameMode mode = IngameData::Settings().modesInfo->FirstModeToPlay();
    PlayerData& player = GameServices::Instance()->PlayerStatisticService().PlayerData();
    LevelsManager::Instance()->LoadLevel(mode, player.GetModeCurrentIndex(mode));
    LevelsManager::Instance()->PlayLevel();
    OnShouldPauseAnalyticsTimer.Raise();
    OnShouldResumeAnalyticsTimer.Raise();
    onGameLaunched();
}

void CommonLauncher::Launch(Engine::Action<> onGameLaunched) {
    PlayerData& player = GameServices::Instance()->PlayerStatisticService().PlayerData();
    LevelsManager::Instance()->LoadScene(player.LastPlayedMode(), GameMode::MenuScene);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu,
                                                [onGameLaunched](AnimatorView&) { onGameLaunched(); });
}

}  // namespace Trazzle
