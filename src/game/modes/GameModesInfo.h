#pragma once

#include <vector>

#include "engine/storage/SettingsAsset.h"
#include "game/modes/GameMode.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

class WeaponSettings;

// Which modes there are, what they need, and which weapon belongs to each.
class GameModesInfo final : public Engine::SettingsAsset {
public:
    struct ModeInfo {
        GameMode mode = GameMode::None;
        int neededCompletedChapters = 0;
        std::vector<int> excludedFromRandomIndexes;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct WeaponInfo {
        WeaponType type = WeaponType::None;
        Engine::Ref<WeaponSettings> settings;

        void Fields(Engine::FieldVisitor& visit);
    };

    // False, and None, where the mode has no weapon, or the weapon no mode.
    static bool TryConvertModeToWeapon(GameMode mode, WeaponType& weapon);
    static bool TryConvertWeaponToMode(WeaponType weapon, GameMode& mode);

    // What the very first launch plays.
    GameMode FirstModeToPlay() const { return firstModeToPlay; }
    // Those that need fewer chapters come first.
    std::vector<GameMode> Modes() const;
    // Nothing, after a line in the log, for an unknown weapon.
    WeaponSettings* GetSettings(WeaponType type) const;
    int GetNeededCompletedChapters(GameMode mode) const;
    std::vector<int> GetExcludedIndexes(GameMode mode) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const ModeInfo* GetModeInfo(GameMode mode) const;

    GameMode firstModeToPlay = GameMode::None;
    std::vector<ModeInfo> modesInfos;
    std::vector<WeaponInfo> weaponInfos;
};

}  // namespace Trazzle
