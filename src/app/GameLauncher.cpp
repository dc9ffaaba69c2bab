/*
 * Chooses how the game opens and carries that out. Define asks the statistics once and returns one
 * of two launchers; the caller then runs Launch, which reports back through onGameLaunched. A
 * first launch goes straight into a level, while any other loads a scene and reports only from the
 * callback of the main menu.
 */
#include "game/GameLauncher.h"

#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/PlayerData.h"
#include "levels/flow/LevelsManager.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

std::unique_ptr<Interfaces::IGameLauncher> GameLauncherExtension::Define() {
    if (Statistics().IsFirstLaunch()) return std::make_unique<FirstEnterLauncher>();
    return std::make_unique<CommonLauncher>();
}

void FirstEnterLauncher::Launch(Engine::Action<> onGameLaunched) {
    const GameMode mode = IngameData::Settings().modesInfo->FirstModeToPlay();
    PlayerData& player = Player();
    LevelsManager::Instance()->LoadLevel(mode, player.GetModeCurrentIndex(mode));
    LevelsManager::Instance()->PlayLevel();
    OnShouldPauseAnalyticsTimer.Raise();
    OnShouldResumeAnalyticsTimer.Raise();
    onGameLaunched();
}

void CommonLauncher::Launch(Engine::Action<> onGameLaunched) {
    PlayerData& player = Player();
    // Levels for a wide screen are opened by hand.
    if (GameModeExtension::IsExcludedFromLoad(player.LastPlayedMode())) player.RecordLastPlayedMode(GameMode::Draw);
    // The last played mode is read again here, because the check above may just have replaced it
    // with Draw.
    LevelsManager::Instance()->LoadScene(player.LastPlayedMode(), GameMode::MenuScene);
    // The lambda holds its own copy of the callback, so it stays valid after Launch has returned.
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu,
                                                [onGameLaunched](AnimatorView&) { onGameLaunched(); });
}

}  // namespace Trazzle
