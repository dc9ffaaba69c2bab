/*
 * Answers lookups in the settings of modes and weapons, and converts between a mode and its
 * weapon. The conversions use a fixed table, while the other methods read the records that Fields
 * fills. Lookups go through the lists from the start, and a missing record is logged and answered
 * with null, 0 or an empty list, so callers have to expect these.
 */
#include "game/modes/GameModesInfo.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/modes/WeaponSettings.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<GameModesInfo> settings("GameModesInfo");

namespace {

// Read in both directions, so a mode or a weapon should stand in one row only. The loops do not
// stop at a match, and with duplicates the last row would win.
constexpr std::pair<GameMode, WeaponType> weaponsMatching[] = {
    {GameMode::Draw, WeaponType::Sniper},
    {GameMode::BoltwingLegacySniper, WeaponType::BoltwingSniper},
    {GameMode::BoltwingLegacyShotgun, WeaponType::BoltwingShotgun},
    {GameMode::BoltwingLegacyGravygun, WeaponType::BoltwingGravitygun},
    {GameMode::BoltwingLegacyPortalgun, WeaponType::BoltwingesPortalgun}};

}  // namespace

void GameModesInfo::ModeInfo::Fields(Engine::FieldVisitor& visit) {
    FIELDS(mode, neededCompletedChapters, excludedFromRandomIndexes);
}

void GameModesInfo::WeaponInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(type, settings); }

void GameModesInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(firstModeToPlay, modesInfos, weaponInfos); }

bool GameModesInfo::TryConvertModeToWeapon(GameMode mode, WeaponType& weapon) {
    // The output is overwritten even when nothing matches. BoltwingLegacyAcid has no row, so it
    // leaves None and returns false.
    weapon = WeaponType::None;
    for (const auto& [itsMode, itsWeapon] : weaponsMatching) {
        if (itsMode == mode) weapon = itsWeapon;
    }
    return weapon != WeaponType::None;
}

bool GameModesInfo::TryConvertWeaponToMode(WeaponType weapon, GameMode& mode) {
    mode = GameMode::None;
    for (const auto& [itsMode, itsWeapon] : weaponsMatching) {
        if (itsWeapon == weapon) mode = itsMode;
    }
    return mode != GameMode::None;
}

std::vector<GameMode> GameModesInfo::Modes() const {
    // Sorts pointers, so the records keep their stored order and are not copied.
    std::vector<const ModeInfo*> infos;
    for (const ModeInfo& info : modesInfos) infos.push_back(&info);
    // Stable, so modes with equal needs stay in stored order: needs of 3, 0, 3 give the second
    // mode, then the first, then the third.
    std::stable_sort(infos.begin(), infos.end(), [](const ModeInfo* a, const ModeInfo* b) {
        return a->neededCompletedChapters < b->neededCompletedChapters;
    });
    std::vector<GameMode> modes;
    for (const ModeInfo* info : infos) modes.push_back(info->mode);
    return modes;
}

WeaponSettings* GameModesInfo::GetSettings(WeaponType type) const {
    for (const WeaponInfo& info : weaponInfos) {
        if (info.type == type) return info.settings.Get();
    }
    CustomDebug::LogFormat("No weapon with type {0} in {1}", type, Name());
    return nullptr;
}

// The pointer leads into modesInfos and holds only as long as that list is not changed.
const GameModesInfo::ModeInfo* GameModesInfo::GetModeInfo(GameMode mode) const {
    for (const ModeInfo& info : modesInfos) {
        if (info.mode == mode) return &info;
    }
    CustomDebug::Log("Missing mode info. Mode = " + Engine::NameOf(mode));
    return nullptr;
}

int GameModesInfo::GetNeededCompletedChapters(GameMode mode) const {
    const ModeInfo* info = GetModeInfo(mode);
    // An unknown mode gives 0, the same as a mode that needs no chapters; only the log tells them
    // apart.
    return info ? info->neededCompletedChapters : 0;
}

std::vector<int> GameModesInfo::GetExcludedIndexes(GameMode mode) const {
    const ModeInfo* info = GetModeInfo(mode);
    // Returns a copy, which the caller may change without touching the settings.
    return info ? info->excludedFromRandomIndexes : std::vector<int>();
}

}  // namespace Trazzle
