#include "presentation/screens/DialogPopupSettings.h"

#include "core/store/CustomDebug.h"
#include "game/player/CurrencyType.h"

namespace Trazzle::Ui {

static const Engine::SettingsClass<DialogPopupSettings> settings("DialogPopupSettings");

const DialogSettingsContainer* DialogPopupSettings::GetSettings(OkPopupType type) const {
    for (const DialogSettingsContainer& container : dialogSettings) {
        if (container.dialogPopupType == type) return &container;
    }
    return nullptr;
}

bool DialogPopupSettings::TryGetNotEnoughPopupType(CurrencyType currencyType, OkPopupType& popupType) {
    static const Engine::OrderedMap<CurrencyType, OkPopupType> currencyToPopup{
        {CurrencyType::Simple, OkPopupType::NotEnoughCurrency},
        {CurrencyType::Premium, OkPopupType::NotEnoughGems},
        {CurrencyType::MansionHammers, OkPopupType::NotEnoughHammers}};
    if (const OkPopupType* found = currencyToPopup.Find(currencyType)) {
        popupType = *found;
        return true;
    }
    Modules::General::CustomDebug::LogFormat(
        "No  not enough currency popup implementation found for currency type = {0}", currencyType);
    return false;
}

}  // namespace Trazzle::Ui
