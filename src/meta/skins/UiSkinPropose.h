#pragma once

namespace Trazzle {

enum class WeaponType;
class AdsSkinPanelsSettings;

// The mark on a button of the main menu that says: here is a look to be had for a video.
// PROVISIONAL: there is none to be had.
class UiSkinPropose {
public:
    void SetupSettings(AdsSkinPanelsSettings*) {}
    void Initialize() {}
    void Deinitialize() {}
    void SetupAvailableWeaponType(WeaponType) {}
};

}  // namespace Trazzle
