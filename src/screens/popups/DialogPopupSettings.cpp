/*
 * Finds the settings of a dialog by its popup type. The first match wins, and callers must be
 * ready for null.
 */
#include "screens/popups/DialogPopupSettings.h"

namespace Trazzle::Ui {

static const Engine::SettingsClass<DialogPopupSettings> settings("DialogPopupSettings");

const DialogSettingsContainer* DialogPopupSettings::GetSettings(OkPopupType type) const {
    for (const DialogSettingsContainer& container : dialogSettings) {
        if (container.dialogPopupType == type) return &container;
    }
    return nullptr;
}

}  // namespace Trazzle::Ui
