#include "levels/order/GameModeExtension.h"

#include <algorithm>

#include "app/records/PlayerData.h"
#include "app/records/PlayerModesData.h"
#include "app/services/CommonStatisticsService.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"

namespace Trazzle {

using enum GameMode;

namespace {

using Set = std::initializer_list<GameMode>;

constexpr Set sceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
constexpr Set proposalSceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
constexpr Set excludedFromLoad{UaLandscapeMode, ForcemeterScene, MenuScene, CasinoScene};
constexpr Set boltwingLiveOps{BoltwingLegacyAcid, BoltwingLegacyGravygun, BoltwingLegacyPortalgun,
                              BoltwingLegacyShotgun, BoltwingLegacySniper};

bool Contains(const Set& set, GameMode mode) { return std::find(set.begin(), set.end(), mode) != set.end(); }

IPlayerStatisticService& Player() { return GameServices::Instance()->PlayerStatisticService(); }
ICommonStatisticsService& Statistics() { return GameServices::Instance()->CommonStatisticService(); }

}  // namespace

bool GameModeExtension::IsModeOpen(GameMode mode) { return Player().ModesData().IsModeOpen(mode); }
int GameModeExtension::GetCurrentLevelIndex(GameMode mode) { return Player().PlayerData().GetModeCurrentIndex(mode); }
int GameModeExtension::GetFinishedLevels(GameMode mode) { return Statistics().GetLevelsFinishedCount(mode); }
void GameModeExtension::ResetFinishedLevels(GameMode mode) { Statistics().ResetLevelsFinishedCount(mode); }
std::string GameModeExtension::UiHeaderText(GameMode mode) {
    return IsModeOpen(mode) ? std::to_string(GetFinishedLevels(mode) + 1) : std::string();
}

bool GameModeExtension::IsSceneMode(GameMode mode) { return Contains(sceneModes, mode); }
bool GameModeExtension::IsProposalSceneMode(GameMode mode) { return Contains(proposalSceneModes, mode); }
bool GameModeExtension::IsExcludedFromLoad(GameMode mode) { return Contains(excludedFromLoad, mode); }
bool GameModeExtension::IsBoltwingLiveOps(GameMode mode) { return Contains(boltwingLiveOps, mode); }
bool GameModeExtension::IsPlayable(GameMode mode) { return mode == Draw || IsBoltwingLiveOps(mode); }
bool GameModeExtension::IsDrawingMode(GameMode mode) { return mode == Draw || mode == UaLandscapeMode; }

WeaponSkinType WeaponTypeExtension::ToWeaponSkinType(WeaponType type) {
    return Player().PlayerData().GetCurrentWeaponSkin(type);
}

}  // namespace Trazzle
