#include "services/advertising/editor/AdvertisingEditorSettings.h"

namespace Modules::Advertising {

static const Engine::SettingsClass<AdvertisingEditorSettings> advertisingEditorSettings("AdvertisingEditorSettings");

void AdCloseStatusHotKey::Fields(Engine::FieldVisitor& visit) {
    visit("hotkey", hotkey);
    visit("closeResultType", closeResultType);
}

void AdModuleSettings::Fields(Engine::FieldVisitor& visit) {
    visit("firstLoadDelay", firstLoadDelay);
    visit("reloadDelay", reloadDelay);
    visit("hotKeys", hotKeys);
}

void VideoSettings::Fields(Engine::FieldVisitor& visit) {
    visit("fullScreenAdDuration", fullScreenAdDuration);
    visit("interstitialCloseButtonDelay", interstitialCloseButtonDelay);
    visit("shouldUseUnscaledDeltaTime", shouldUseUnscaledDeltaTime);
}

void CustomBannerSettings::Fields(Engine::FieldVisitor& visit) {
    AdModuleSettings::Fields(visit);
    visit("sizeType", sizeType);
    visit("position", position);
    visit("customBannerSize", customBannerSize);
    visit("useNotchArea", useNotchArea);
    visit("notchAreaSize", notchAreaSize);
    visit("useHomeButtonArea", useHomeButtonArea);
    visit("homeButtonAreaSize", homeButtonAreaSize);
    visit("currentDeviceDPI", currentDeviceDPI);
    visit("customDeviceDPI", customDeviceDPI);
}

int CustomBannerSettings::CurrentDeviceDPI() const {
    if (currentDeviceDPI != DeviceDPI::Custom && currentDeviceDPI != DeviceDPI::None)
        return static_cast<int>(currentDeviceDPI);
    return customDeviceDPI == 0 ? static_cast<int>(DeviceDPI::IphoneX) : customDeviceDPI;
}

std::vector<AdModule> AdvertisingEditorSettings::SupportedModules() const {
    std::vector<AdModule> supported;
    for (const AdModuleSettings* settings : std::initializer_list<const AdModuleSettings*>{
             &customBannerSettings, &interstitialModuleSettings, &rewardedVideoModuleSettings}) {
        if (supportedModules & static_cast<int>(settings->ModuleType())) supported.push_back(settings->ModuleType());
    }
    return supported;
}

void AdvertisingEditorSettings::Fields(Engine::FieldVisitor& visit) {
    visit("supportedModules", supportedModules, NamesOf(AdModule::None));
    visit("customBannerSettings", customBannerSettings);
    visit("videoSettings", videoSettings);
    visit("interstitialModuleSettings", interstitialModuleSettings);
    visit("rewardedVideoModuleSettings", rewardedVideoModuleSettings);
}

}  // namespace Modules::Advertising
