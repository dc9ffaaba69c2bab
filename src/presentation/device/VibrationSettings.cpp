/*
 * Looks up the pulse for an event, and the rest after a pulse, in two configured tables.
 */
#include "presentation/device/VibrationSettings.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<VibrationSettings> settings("VibrationSettings");

void VibrationSettings::CooldownData::Fields(Engine::FieldVisitor& visit) { FIELDS(type, cooldown); }

void VibrationSettings::TypeData::Fields(Engine::FieldVisitor& visit) { FIELDS(ingameType, vibrationType); }

void VibrationSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(cooldownData, typeData); }

Engine::HapticKind VibrationSettings::FindVibrationType(IngameVibrationType ingameType) const {
    // The first match wins, so a second entry for the same event is never reached.
    for (const TypeData& data : typeData) {
        if (data.ingameType == ingameType) return data.vibrationType;
    }
    Modules::General::CustomDebug::LogFormat("Do data found for type {0} in {1}", ingameType, Name());
    return Engine::HapticKind::Selection;
}

float VibrationSettings::FindCooldown(Engine::HapticKind type) const {
    for (const CooldownData& data : cooldownData) {
        if (data.type == type) return data.cooldown;
    }
    Modules::General::CustomDebug::LogFormat("Do data found for type {0} in {1}", type, Name());
    // With 0 left, the check in VibrationManager::Play lets the next pulse of this kind through.
    return 0;
}

}  // namespace Trazzle
