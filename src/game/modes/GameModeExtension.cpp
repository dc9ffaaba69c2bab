#include "game/modes/GameModeExtension.h"

#include "engine/base/Contains.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"

namespace Trazzle {

using enum GameMode;

namespace {

using Set = std::initializer_list<GameMode>;

constexpr Set sceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
constexpr Set proposalSceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
constexpr Set excludedFromLoad{UaLandscapeMode, ForcemeterScene, MenuScene, CasinoScene};
constexpr Set boltwingLiveOps{BoltwingLegacyAcid, BoltwingLegacyGravygun, BoltwingLegacyPortalgun,
                              BoltwingLegacyShotgun, BoltwingLegacySniper};

}  // namespace

bool GameModeExtension::IsModeOpen(GameMode mode) {
    return GameServices::Instance()->PlayerStatisticService().ModesData().IsModeOpen(mode);
}
int GameModeExtension::GetCurrentLevelIndex(GameMode mode) { return Player().GetModeCurrentIndex(mode); }
int GameModeExtension::GetFinishedLevels(GameMode mode) { return Statistics().GetLevelsFinishedCount(mode); }
void GameModeExtension::ResetFinishedLevels(GameMode mode) { Statistics().ResetLevelsFinishedCount(mode); }
std::string GameModeExtension::UiHeaderText(GameMode mode) {
    return IsModeOpen(mode) ? std::to_string(GetFinishedLevels(mode) + 1) : std::string();
}

bool GameModeExtension::IsSceneMode(GameMode mode) { return Engine::Contains(sceneModes, mode); }
bool GameModeExtension::IsProposalSceneMode(GameMode mode) { return Engine::Contains(proposalSceneModes, mode); }
bool GameModeExtension::IsExcludedFromLoad(GameMode mode) { return Engine::Contains(excludedFromLoad, mode); }
bool GameModeExtension::IsBoltwingLiveOps(GameMode mode) { return Engine::Contains(boltwingLiveOps, mode); }
bool GameModeExtension::IsPlayable(GameMode mode) { return mode == Draw || IsBoltwingLiveOps(mode); }
bool GameModeExtension::IsDrawingMode(GameMode mode) { return mode == Draw || mode == UaLandscapeMode; }

WeaponSkinType WeaponTypeExtension::ToWeaponSkinType(WeaponType type) { return Player().GetCurrentWeaponSkin(type); }

}  // namespace Trazzle
