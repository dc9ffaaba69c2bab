#pragma once

#include "core/store/BaseDataSaveHolder.h"
#include "engine/base/Event.h"
#include "game/modes/GameMode.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

enum class LevelState;
class IBackgroundService;
class ILevelEnvironment;

struct PlayerDataRecord : BaseDataSaveHolderData {
    ShooterSkinType currentSkin = ShooterSkinType::None;
    PetSkinType currentPetSkin = PetSkinType::None;
    GameMode lastPlayedMode = GameMode::None;
    Engine::OrderedMap<WeaponType, WeaponSkinType> currentWeaponSkins;
    // The sublevel to play next; it only grows.
    Engine::OrderedMap<GameMode, int> currentModeInfos;
    bool isBloodEnabled = false;

    // Takes over what an earlier layout of the store holds.
    PlayerDataRecord();
    void Fields(Engine::FieldVisitor& visit);
};

// What the player wears and where the player stands in each mode.
class PlayerData final : public BaseDataSaveHolder<PlayerDataRecord> {
public:
    using Data = PlayerDataRecord;

    static constexpr ShooterSkinType DefaultShooterSkin = ShooterSkinType::Archer;
    static constexpr PetSkinType DefaultPetSkin = PetSkinType::None;
    static bool isUaBloodEnabled;  // the switch of the developer menu

    // Raised when the change is saved.
    Engine::Event<> OnShooterSkinSetted;
    Engine::Event<> OnPetSkinSetted;
    Engine::Event<> OnWeaponSkinSetted;

    PlayerData(ILevelEnvironment& levelEnvironment, IBackgroundService& backgroundService);

    ShooterSkinType CurrentSkin() const { return data.currentSkin; }
    void SetCurrentSkin(ShooterSkinType value);
    PetSkinType CurrentPetSkin() const { return data.currentPetSkin; }
    void SetCurrentPetSkin(PetSkinType value);
    WeaponSkinType GetCurrentWeaponSkin(WeaponType weaponType);
    void SetWeaponSkin(WeaponType weaponType, WeaponSkinType skinType);
    void ResetSkins();

    GameMode LastPlayedMode() const;
    void RecordLastPlayedMode(GameMode mode);
    int GetModeCurrentIndex(GameMode gameMode);
    void SetModeInfo(GameMode gameMode, int currentLevelIndex);

    bool IsBloodEnabled() const { return data.isBloodEnabled; }
    void SetIsBloodEnabled(bool value);
    static bool WasBloodChanged();
    // For developers: shooters are hit like everybody else.
    static bool IsUaKillingShootersEnabled();
    static void SetIsUaKillingShootersEnabled(bool value);

private:
    // Content may have nothing for it, or nothing any more. Defined beside the looks.
    static bool CanBeWorn(ShooterSkinType type);
    static bool CanBeWorn(WeaponSkinType type);

    void SaveChoice() const;
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
};

}  // namespace Trazzle
