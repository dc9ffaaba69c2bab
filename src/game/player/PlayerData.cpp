/*
 * Keeps the player's skins, last mode and level indexes in one saved record. The record first
 * fills itself from defaults and older preference keys, then the PlayerData constructor repairs
 * values that can't be used. Setters change the record and save it; the choice of a skin also asks
 * for an early write and then raises its event. A finished level moves the index of its mode on by
 * one.
 */
#include "game/player/PlayerData.h"

#include <algorithm>

#include "core/platform/BuildInfo.h"
#include "core/store/CustomDebug.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/LegacyHolders.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* bloodKey = "is_blood_enabled";
constexpr const char* killingShootersKey = "ua_killing_shooters_enabled";

// Serves as the starting set, as the list of weapons looked up in the older store, and as the
// fallback for a skin that can't be worn.
const Engine::OrderedMap<WeaponType, WeaponSkinType>& DefaultWeaponSkins() {
    static const Engine::OrderedMap<WeaponType, WeaponSkinType> skins{
        {WeaponType::Sniper, WeaponSkinType::BowDefault},
        {WeaponType::BoltwingSniper, WeaponSkinType::SnipergunDefault},
        {WeaponType::BoltwingShotgun, WeaponSkinType::ShotgunDefault},
        {WeaponType::BoltwingGravitygun, WeaponSkinType::GravigunDefault},
        {WeaponType::BoltwingesPortalgun, WeaponSkinType::PortalgunDefault}};
    return skins;
}

// LastPlayedMode falls back to the first entry, so what stands first here matters.
const Engine::OrderedMap<GameMode, int>& DefaultModeInfos() {
    static const Engine::OrderedMap<GameMode, int> infos{{GameMode::Draw, 0},
                                                         {GameMode::BoltwingLegacyAcid, 0},
                                                         {GameMode::BoltwingLegacyGravygun, 0},
                                                         {GameMode::BoltwingLegacyPortalgun, 0},
                                                         {GameMode::BoltwingLegacyShotgun, 0},
                                                         {GameMode::BoltwingLegacySniper, 0}};
    return infos;
}

// The entry of the key. One that had to be made is logged, and saved with the next change.
template <class K, class V>
V& FindOrAdd(Engine::OrderedMap<K, V>& map, K key, const char* message) {
    // This has to be asked before the indexing below, which makes the entry and would hide that it
    // was missing.
    if (!map.Contains(key)) CustomDebug::LogErrorFormat(message, key);
    return map[key];
}

// Saved by name under a key of its own; nothing where there is no such key.
template <class E>
E FindSkin(const char* key, E byDefault) {
    if (!CustomPlayerPrefs::HasKey(key)) return E::None;
    // The default is for saved text that names no value; a missing key has already given None.
    return Engine::ParseEnum<E>(CustomPlayerPrefs::GetString(key)).value_or(byDefault);
}

constexpr const char* noWeapon = "Player Data weapons skins collection don't contains weapon type '{0}'";
constexpr const char* noMode = "Player Data game infos collection don't contains game mode type '{0}'";

}  // namespace

bool PlayerData::isUaBloodEnabled = !Modules::General::BuildInfo::IsUaBuild;

PlayerDataRecord::PlayerDataRecord() : currentWeaponSkins(DefaultWeaponSkins()), currentModeInfos(DefaultModeInfos()) {
    currentSkin = FindSkin("current_player_skin", PlayerData::DefaultShooterSkin);
    currentPetSkin = FindSkin("current_pet_skin", PlayerData::DefaultPetSkin);
    // The cast accepts any number, even one that is no mode; the PlayerData constructor sorts
    // those out.
    lastPlayedMode = static_cast<GameMode>(CustomPlayerPrefs::GetInt("last_played_mode"));
    isBloodEnabled = CustomPlayerPrefs::GetBool(bloodKey);

    const Prefs::WeaponSkinHolder skins("weapon_skin_info_update");
    // The loop walks the defaults, so an older record of a weapon that isn't among them is passed
    // over, and a weapon without a record keeps its default.
    for (auto& [weapon, skin] : currentWeaponSkins) {
        if (const auto* info = skins.GetData(weapon)) skin = info->skinType;
    }
    const Prefs::ModeHolder modes("level_modes_progress");
    for (auto& [mode, index] : currentModeInfos) {
        if (const auto* info = modes.GetData(mode)) index = info->index;
    }
}

void PlayerDataRecord::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currentSkin, currentPetSkin, lastPlayedMode, currentWeaponSkins, currentModeInfos, isBloodEnabled);
}

PlayerData::PlayerData(ILevelEnvironment& environment, IBackgroundService&)
    : BaseDataSaveHolder("player_data_updated"), levelEnvironment(environment) {
    // This repair is saved at once. Those below stay in memory until something else saves the
    // record.
    if (!CanBeWorn(data.currentSkin)) {
        data.currentSkin = DefaultShooterSkin;
        SaveData();
    }
    const std::vector<GameMode> modes = Engine::ValuesOf<GameMode>();
    // None is a usable value here, since LastPlayedMode turns it into a real mode.
    if (std::ranges::find(modes, data.lastPlayedMode) == modes.end()) data.lastPlayedMode = GameMode::None;
    constexpr int furthest = 1'000'000'000;  // there is always one more level
    // -3 becomes 0 and 2,000,000,000 becomes 1,000,000,000, which leaves room to add one after a
    // level without overflowing.
    for (auto& [mode, index] : data.currentModeInfos) index = std::clamp(index, 0, furthest);
    for (auto& [weapon, skin] : data.currentWeaponSkins) {
        const WeaponSkinType* byDefault = DefaultWeaponSkins().Find(weapon);
        // A weapon without a default keeps its skin, as there is nothing to put in its place.
        if (byDefault && !CanBeWorn(skin)) skin = *byDefault;
    }
    LevelEvents::OnLevelStateChanged.Add(this, &PlayerData::Level_OnLevelStateChanged);
}

// What the player chooses stays, however soon the game ends.
void PlayerData::SaveChoice() const {
    SaveData();
    Engine::PreferenceStore::SaveSoon();
}

// A skin that can't be worn is replaced by the default, and the event is raised all the same.
// Listeners should read CurrentSkin, not assume the value asked for.
void PlayerData::SetCurrentSkin(ShooterSkinType value) {
    data.currentSkin = CanBeWorn(value) ? value : DefaultShooterSkin;
    SaveChoice();
    OnShooterSkinSetted.Raise();
}

void PlayerData::SetCurrentPetSkin(PetSkinType value) {
    data.currentPetSkin = value;
    SaveChoice();
    OnPetSkinSetted.Raise();
}

// Not const, because asking for an unknown weapon adds an entry for it.
WeaponSkinType PlayerData::GetCurrentWeaponSkin(WeaponType weaponType) {
    return FindOrAdd(data.currentWeaponSkins, weaponType, noWeapon);
}

void PlayerData::SetWeaponSkin(WeaponType weaponType, WeaponSkinType skinType) {
    // Read first, since FindOrAdd makes the weapon known. For a new weapon the skin is set in
    // memory only, with no save and no event; a second call finds the entry and does both.
    const bool isKnown = data.currentWeaponSkins.Contains(weaponType);
    FindOrAdd(data.currentWeaponSkins, weaponType, noWeapon) = skinType;
    if (!isKnown) return;
    SaveChoice();
    OnWeaponSkinSetted.Raise();
}

// Level indexes and the blood setting stay. None of the skin events is raised, so whoever shows
// the skins has to refresh by itself.
void PlayerData::ResetSkins() {
    data.currentSkin = DefaultShooterSkin;
    data.currentPetSkin = DefaultPetSkin;
    data.currentWeaponSkins = DefaultWeaponSkins();
    SaveData();
}

GameMode PlayerData::LastPlayedMode() const {
    return data.lastPlayedMode == GameMode::None ? DefaultModeInfos().begin()->first : data.lastPlayedMode;
}

void PlayerData::RecordLastPlayedMode(GameMode mode) {
    data.lastPlayedMode = mode;
    SaveData();
}

int PlayerData::GetModeCurrentIndex(GameMode gameMode) { return FindOrAdd(data.currentModeInfos, gameMode, noMode); }

void PlayerData::SetModeInfo(GameMode gameMode, int currentLevelIndex) {
    // Same order as in SetWeaponSkin: known or not must be settled before the entry is made.
    const bool isKnown = data.currentModeInfos.Contains(gameMode);
    FindOrAdd(data.currentModeInfos, gameMode, noMode) = currentLevelIndex;
    if (isKnown) SaveData();
}

void PlayerData::SetIsBloodEnabled(bool value) {
    data.isBloodEnabled = value;
    SaveData();
}

bool PlayerData::WasBloodChanged() { return CustomPlayerPrefs::HasKey(bloodKey); }
bool PlayerData::IsUaKillingShootersEnabled() { return CustomPlayerPrefs::GetBool(killingShootersKey); }
void PlayerData::SetIsUaKillingShootersEnabled(bool value) { CustomPlayerPrefs::SetBool(killingShootersKey, value); }

void PlayerData::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Finished) return;
    const LevelFacts level = levelEnvironment.Facts().value();
    // An accomplished proposal moves the index on in live ops modes only; elsewhere the level
    // itself must be accomplished.
    const bool isDone = GameModeExtension::IsBoltwingLiveOps(level.mode)
                            ? LevelResultExtension::IsLevelOrProposalAccomplished(level.result)
                            : LevelResultExtension::IsLevelAccomplished(level.result);
    // An index of 4 becomes 5. The argument is worked out first and adds a missing mode, so
    // SetModeInfo finds it known and saves.
    if (isDone) SetModeInfo(level.mode, GetModeCurrentIndex(level.mode) + 1);
}

}  // namespace Trazzle
