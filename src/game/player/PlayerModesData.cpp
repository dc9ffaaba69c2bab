#include "game/player/PlayerModesData.h"

#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"

namespace Trazzle {

PlayerModesData::PlayerModesData() : openModeHolder("open_modes_info") {}

const std::vector<GameMode>& PlayerModesData::AllModes() const {
    static const std::vector<GameMode> modes{GameMode::Draw, GameMode::BoltwingLegacyGravygun,
                                             GameMode::BoltwingLegacyPortalgun, GameMode::BoltwingLegacyShotgun,
                                             GameMode::BoltwingLegacySniper};
    return modes;
}

std::vector<GameMode> PlayerModesData::Modes() const {
    std::vector<GameMode> modes = AllModes();
    std::erase_if(modes, &GameModeExtension::IsExcludedFromLoad);
    return modes;
}

bool PlayerModesData::IsModeOpen(GameMode mode) const {
    const Prefs::OpenModeInfo* info = openModeHolder.GetData(mode);
    return info && info->isOpen;
}

bool PlayerModesData::IsWeaponOpen(WeaponType weapon) const {
    GameMode mode;
    return GameModesInfo::TryConvertWeaponToMode(weapon, mode) && IsModeOpen(mode);
}

void PlayerModesData::OpenMode(GameMode openMode) {
    Prefs::OpenModeInfo info;
    info.key = openMode;
    info.isOpen = true;
    openModeHolder.SetData(openMode, info);
}

void PlayerModesData::OpenAll() {
    for (GameMode mode : Modes()) OpenMode(mode);
}

GameMode PlayerModesData::NextLockedMode() const {
    for (GameMode mode : Modes()) {
        if (!IsModeOpen(mode)) return mode;
    }
    return GameMode::None;
}

GameMode PlayerModesData::FirstModeToPlay() const {
    const std::vector<GameMode> modes = Modes();
    return modes.empty() ? GameMode::None : modes.front();
}

}  // namespace Trazzle
