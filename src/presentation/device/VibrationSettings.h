/*
 * Names the events that can be felt and holds two tables: event to pulse, and pulse to cooldown.
 * VibrationManager asks them in that order, first for the kind of pulse, then for its rest.
 */
#pragma once

#include <vector>

#include "engine/device/Vibration.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// What the player can feel.
enum class IngameVibrationType {
    None = 0,
    AcidProjectileBroke = 1,
    Ricochet = 2,
    PerfectReceive = 3,
    DynamiteExplosion = 4,
    ResultProgressBar = 5,
    NextModeOpen = 6,
    ModeEnterFromMainMenu = 7,
    RouletteEnd = 8,
    MinigunShot = 9,
    MonopolyJump = 10
};
// Repeats the names of the enum above, so a new event goes into both.
ENUM_NAMES(IngameVibrationType, None, AcidProjectileBroke, Ricochet, PerfectReceive, DynamiteExplosion,
           ResultProgressBar, NextModeOpen, ModeEnterFromMainMenu, RouletteEnd, MinigunShot, MonopolyJump)

class VibrationSettings final : public Engine::SettingsAsset {
public:
    // A missing entry is logged: the event then gives the lightest pulse, and the pulse may come again at once.
    Engine::HapticKind FindVibrationType(IngameVibrationType ingameType) const;
    float FindCooldown(Engine::HapticKind type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct CooldownData {
        Engine::HapticKind type = Engine::HapticKind::None;
        float cooldown = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct TypeData {
        IngameVibrationType ingameType = IngameVibrationType::None;
        // An entry with None keeps its event silent, since VibrationManager::Play returns on it,
        // while an event without an entry gives Selection.
        Engine::HapticKind vibrationType = Engine::HapticKind::None;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<CooldownData> cooldownData;
    std::vector<TypeData> typeData;
};

}  // namespace Trazzle
