#pragma once

#include "core/init/ScriptableSingleton.h"
#include "core/platform/AdvertisingRecords.h"
#include "engine/input/KeyCode.h"

namespace Modules::Advertising {

using General::Abstraction::AdActionResultType;
using General::Abstraction::AdModule;

// A key that closes an advertisement, and what is said of it then.
struct AdCloseStatusHotKey {
    Engine::KeyCode hotkey = Engine::KeyCode::Escape;
    AdActionResultType closeResultType = AdActionResultType::Success;

    void Fields(Engine::FieldVisitor& visit);
};

// What all kinds of simulated advertisements have: the seconds until the first one is loaded, and the next ones.
class AdModuleSettings {
public:
    int firstLoadDelay = 1;
    int reloadDelay = 2;
    std::vector<AdCloseStatusHotKey> hotKeys = std::vector<AdCloseStatusHotKey>(1);

    virtual ~AdModuleSettings() = default;
    virtual AdModule ModuleType() const = 0;
    virtual void Fields(Engine::FieldVisitor& visit);
};

struct InterstitialSettings final : AdModuleSettings {
    AdModule ModuleType() const override { return AdModule::Interstitial; }
};
struct RewardedVideoSettings final : AdModuleSettings {
    AdModule ModuleType() const override { return AdModule::RewardedVideo; }
};

struct VideoSettings {
    float fullScreenAdDuration = 15;
    float interstitialCloseButtonDelay = 5;
    bool shouldUseUnscaledDeltaTime = false;

    void Fields(Engine::FieldVisitor& visit);
};

// The format and place of the simulated banner, and the phone that it is drawn for.
struct CustomBannerSettings final : AdModuleSettings {
    enum class BannerSizeType {
        BannerType_320x50 = 0,
        BannerType_300x250 = 1,
        BannerType_728x90 = 2,
        BannerType_160x600 = 3,
        BaneerType_Custom = 4
    };
    enum class BannerPosition { Top = 0, Bottom = 1, TopLeft = 2, TopRight = 3, BottomLeft = 4, BottomRight = 5 };
    // In dots per inch.
    enum class DeviceDPI {
        None = 0,
        Iphone5 = 326,
        Iphone7Plus = 401,
        IphoneX = 463,
        IphoneXr = 324,
        IphoneXsMax = 456,
        SamsungS8 = 568,
        XiaomiRN5 = 403,
        Custom = 465
    };

    BannerSizeType sizeType = BannerSizeType::BannerType_320x50;
    BannerPosition position = BannerPosition::Bottom;
    Engine::Vector2 customBannerSize;
    bool useNotchArea = true;
    float notchAreaSize = 63;
    bool useHomeButtonArea = true;
    float homeButtonAreaSize = 44;
    DeviceDPI currentDeviceDPI = DeviceDPI::IphoneX;
    int customDeviceDPI = 0;

    AdModule ModuleType() const override { return AdModule::Banner; }
    // Both are 0 for a phone without such an area.
    float NotchAreaSize() const { return useNotchArea ? notchAreaSize : 0; }
    float HomeButtonAreaSize() const { return useHomeButtonArea ? homeButtonAreaSize : 0; }
    int CurrentDeviceDPI() const;
    void Fields(Engine::FieldVisitor& visit) override;
};
ENUM_NAMES(CustomBannerSettings::BannerSizeType, BannerType_320x50, BannerType_300x250, BannerType_728x90,
           BannerType_160x600, BaneerType_Custom)
ENUM_NAMES(CustomBannerSettings::BannerPosition, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight)
ENUM_NAMES(CustomBannerSettings::DeviceDPI, None, Iphone5, Iphone7Plus, IphoneX, IphoneXr, IphoneXsMax, SamsungS8,
           XiaomiRN5, Custom)

// Marks on authored values, for tools that show them.
struct DeviceDpiAttribute {
    CustomBannerSettings::DeviceDPI DpiType;
};
struct ModuleAttribute {
    AdModule AdModuleType;
};

// Which advertisements are simulated, and how.
class AdvertisingEditorSettings final : public General::ScriptableSingleton<AdvertisingEditorSettings> {
public:
    int supportedModules = 7;  // a mask of AdModule
    CustomBannerSettings customBannerSettings;
    VideoSettings videoSettings;
    InterstitialSettings interstitialModuleSettings;
    RewardedVideoSettings rewardedVideoModuleSettings;

    // In the order of their settings.
    std::vector<AdModule> SupportedModules() const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Modules::Advertising
