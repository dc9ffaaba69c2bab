/*
 * Lists the simulator's settings to field visitors, and derives from them the screen density to
 * draw for and the kinds to simulate.
 */
#include "services/advertising/editor/AdvertisingEditorSettings.h"

namespace Modules::Advertising {

static const Engine::SettingsClass<AdvertisingEditorSettings> advertisingEditorSettings("AdvertisingEditorSettings");

void AdCloseStatusHotKey::Fields(Engine::FieldVisitor& visit) { FIELDS(hotkey, closeResultType); }

void AdModuleSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(firstLoadDelay, reloadDelay, hotKeys); }

void VideoSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(fullScreenAdDuration, interstitialCloseButtonDelay, shouldUseUnscaledDeltaTime);
}

void CustomBannerSettings::Fields(Engine::FieldVisitor& visit) {
    // This override replaces the base version, so without this call the banner's delays and hot
    // keys would not be visited.
    AdModuleSettings::Fields(visit);
    FIELDS(sizeType, position, customBannerSize, useNotchArea, notchAreaSize, useHomeButtonArea, homeButtonAreaSize,
           currentDeviceDPI, customDeviceDPI);
}

int CustomBannerSettings::CurrentDeviceDPI() const {
    // None and Custom are markers, not densities: Iphone5 gives 326, but Custom does not give its
    // enumerator value 465.
    if (currentDeviceDPI != DeviceDPI::Custom && currentDeviceDPI != DeviceDPI::None)
        return static_cast<int>(currentDeviceDPI);
    // A custom density of 0 counts as not set and falls back to 463, that of IphoneX.
    return customDeviceDPI == 0 ? static_cast<int>(DeviceDPI::IphoneX) : customDeviceDPI;
}

std::vector<AdModule> AdvertisingEditorSettings::SupportedModules() const {
    std::vector<AdModule> supported;
    for (const AdModuleSettings* settings : std::initializer_list<const AdModuleSettings*>{
             &customBannerSettings, &interstitialModuleSettings, &rewardedVideoModuleSettings}) {
        // A kind is taken if its value shares a bit with the mask; a mask of 0 gives an empty
        // list.
        if (supportedModules & static_cast<int>(settings->ModuleType())) supported.push_back(settings->ModuleType());
    }
    return supported;
}

void AdvertisingEditorSettings::Fields(Engine::FieldVisitor& visit) {
    visit("supportedModules", supportedModules, NamesOf(AdModule::None));
    FIELDS(customBannerSettings, videoSettings, interstitialModuleSettings, rewardedVideoModuleSettings);
}

}  // namespace Modules::Advertising
