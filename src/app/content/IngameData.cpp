/*
 * Lists the settings that make up the game's data and prepares two of them. SettingsGroup passes
 * each listed member to a visitor under a name; Initialize then works on the shooter and weapon
 * skin panels, so it has to come after they have been filled.
 */
#include "app/content/IngameData.h"

#include "levels/controllers/CameraShakeSettings.h"
#include "levels/controllers/CommonLevelTargetSettings.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/controllers/LevelGraphicSettings.h"
#include "levels/controllers/LevelWinMotionSettings.h"
#include "levels/flow/CommonLevelSettings.h"
#include "levels/flow/SkipAnimationSettings.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/order/GameModesInfo.h"
#include "levels/order/LevelsOrder.h"
#include "levels/progress/AnnouncerSettings.h"
#include "levels/progress/PerfectsManager.h"
#include "levels/shooting/projectiles/ProjectileSkinsSettings.h"
#include "meta/rewards/AdsSkinPanelsSettings.h"
#include "meta/skins/ShooterSkinsSettings.h"
#include "presentation/device/VibrationSettings.h"
#include "screens/popups/DialogPopupSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<IngameData> ingameData("IngameData");

void IngameData::Initialize() {
    Settings().shooterSkinPanelsSettings->Initialize(nullptr);
    Settings().weaponSkinPanelsSettings->Initialize(nullptr);
}

// Each settings class adds its line when it is written.
void IngameData::SettingsGroup::Fields(Engine::FieldVisitor& visit) {
    // The name is a string apart from the member, so renaming the member does not change what the
    // visitor is told. A member without a line here is not shown to the visitor at all.
    visit("modesInfo", modesInfo);
    visit("level", level);
    visit("levelTarget", levelTarget);
    visit("currencySettings", currencySettings);
    visit("vibrationSettings", vibrationSettings);
    visit("announcerSettings", announcerSettings);
    visit("skullAnnouncerSettings", skullAnnouncerSettings);
    visit("shooterSkinsSettings", shooterSkinsSettings);
    visit("levelWinMotionSettings", levelWinMotionSettings);
    visit("cameraShakeSettings", cameraShakeSettings);
    visit("levelsOrder", levelsOrder);
    visit("colorProfilesSettings", colorProfilesSettings);
    visit("projectileSkinsSettings", projectileSkinsSettings);
    visit("dialogPopupSettings", dialogPopupSettings);
    visit("ingameCameraSettings", ingameCameraSettings);
    // Initialize follows this pointer and the next without a check, so neither line can be dropped
    // unless something else fills them.
    visit("shooterSkinPanelsSettings", shooterSkinPanelsSettings);
    visit("weaponSkinPanelsSettings", weaponSkinPanelsSettings);
    visit("levelGraphicSettings", levelGraphicSettings);
    visit("skipAnimationSettings", skipAnimationSettings);
}

}  // namespace Trazzle
