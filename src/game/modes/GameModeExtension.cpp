/*
 * Answers questions about a game mode by looking it up in fixed lists. Each list stands for one
 * property, and a mode may be in several or in none, so a new mode answers false everywhere until
 * it is added.
 */
#include "game/modes/GameModeExtension.h"

#include "engine/base/Contains.h"

namespace Trazzle {

using enum GameMode;

namespace {

using Set = std::initializer_list<GameMode>;

constexpr Set sceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
// Holds the same five modes as sceneModes, but is a list of its own, so a change to one does not
// reach the other.
constexpr Set proposalSceneModes{ShopScene, CasinoScene, MenuScene, ForcemeterScene, PremiumShopScene};
// Not simply the scene modes: ShopScene and PremiumShopScene are absent, and UaLandscapeMode is
// added.
constexpr Set excludedFromLoad{UaLandscapeMode, ForcemeterScene, MenuScene, CasinoScene};
constexpr Set boltwingLiveOps{BoltwingLegacyAcid, BoltwingLegacyGravygun, BoltwingLegacyPortalgun,
                              BoltwingLegacyShotgun, BoltwingLegacySniper};

}  // namespace

bool GameModeExtension::IsSceneMode(GameMode mode) { return Engine::Contains(sceneModes, mode); }
bool GameModeExtension::IsProposalSceneMode(GameMode mode) { return Engine::Contains(proposalSceneModes, mode); }
bool GameModeExtension::IsExcludedFromLoad(GameMode mode) { return Engine::Contains(excludedFromLoad, mode); }
bool GameModeExtension::IsBoltwingLiveOps(GameMode mode) { return Engine::Contains(boltwingLiveOps, mode); }
bool GameModeExtension::IsPlayable(GameMode mode) { return mode == Draw || IsBoltwingLiveOps(mode); }
// Drawing does not imply playable: UaLandscapeMode is true here and false in IsPlayable.
bool GameModeExtension::IsDrawingMode(GameMode mode) { return mode == Draw || mode == UaLandscapeMode; }

}  // namespace Trazzle
