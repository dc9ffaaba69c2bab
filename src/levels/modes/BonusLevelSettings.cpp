#include "levels/modes/BonusLevelSettings.h"

#include "app/records/CurrencyType.h"
#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<BonusLevelSettings> settings("BonusLevelSettings");

std::string BonusLevelSettings::FindDestroyFx(CurrencyType currencyType) const {
    for (const DestroyFxData& data : destroyFxData) {
        if (data.currencyType == currencyType) return data.fxKey;
    }
    Modules::General::CustomDebug::LogFormat("No fxs found for data currencyType = {0}", currencyType);
    return {};
}

void BonusLevelSettings::DestroyFxData::Fields(Engine::FieldVisitor& visit) {
    visit("currencyType", currencyType);
    visit("fxKey", fxKey);
}

void BonusLevelSettings::Fields(Engine::FieldVisitor& visit) {
    visit("commonOutlineWidth", commonOutlineWidth);
    visit("outlineMaterial", outlineMaterial);
    visit("outlineColor", outlineColor);
    visit("outlineThresholdAnimation", outlineThresholdAnimation);
    visit("levelEndDelay", levelEndDelay);
    visit("scaleAnimation", scaleAnimation);
    visit("delayBeforeCurrencyUpdate", delayBeforeCurrencyUpdate);
    visit("currencyUpdateDuration", currencyUpdateDuration);
    visit("destroyFxData", destroyFxData);
}

}  // namespace Trazzle
