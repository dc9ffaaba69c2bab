/*
 * Gathers the settings of the game in one asset and gives other code a read-only view of them
 * through Settings. The fields are presented to a visitor: SettingsGroup passes its fixed list
 * first and then runs the functions collected in Field::All, so a field can be added without
 * changing that list. Initialize is a separate step for the two skin panel settings.
 */
#include "game/IngameData.h"

#include "app/UnreadSettings.h"
#include "game/modes/GameModesInfo.h"
#include "levels/flow/AnnouncerSettings.h"
#include "levels/flow/SkipAnimationSettings.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "levels/looks/IngameCamera.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/looks/PetAnimationSettings.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/hazards/CommonSpikesSettings.h"
#include "levels/objects/hazards/DynamiteSettings.h"
#include "levels/objects/hazards/LaserSettings.h"
#include "levels/objects/hazards/LiquidSettings.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/ProjectileSmashSettings.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"
#include "levels/objects/visual/CommonBackgroundsSettings.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/CommonMonolithSettings.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/order/LevelGraphicSettings.h"
#include "levels/order/LevelsOrder.h"
#include "levels/progress/CommonAnnouncer.h"
#include "levels/repository/CommonLevelSettings.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/shooters/ShooterAimingSettings.h"
#include "levels/targets/shooters/ShooterAnimationSettings.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "presentation/device/VibrationSettings.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/time/LevelWinMotionSettings.h"
#include "presentation/tutorials/TutorialSettings.h"
#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

// Nothing refers to this object again; it is there for what its constructor does with the class
// and the name. The name is a string of its own, so renaming the class does not change it.
static const Engine::SettingsClass<IngameData> ingameData("IngameData");

const IngameData::SettingsGroup& IngameData::Settings() { return Instance().settings; }

void IngameData::Fields(Engine::FieldVisitor& visit) { FIELDS(settings); }

void IngameData::Initialize() {
    // Neither pointer is checked, so both settings must be in place before Initialize is called.
    Settings().shooterSkinPanelsSettings->Initialize(nullptr);
    Settings().weaponSkinPanelsSettings->Initialize(nullptr);
}

std::vector<std::function<void(Engine::FieldVisitor&, IngameData::SettingsGroup&)>>& IngameData::Field::All() {
    // A local static is made on the first call. Static objects in other source files can therefore
    // use the list during start-up, whatever the order in which the files are initialized; a plain
    // global might not exist yet.
    static std::vector<std::function<void(Engine::FieldVisitor&, SettingsGroup&)>> fields;
    return fields;
}

// A group with a list of its own: a field added to Pets belongs here, not in the list of
// SettingsGroup.
void IngameData::Pets::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skinsSettings, animationSettings, renderSeparatorSettings, uiSettings);
}

void IngameData::SettingsGroup::Fields(Engine::FieldVisitor& visit) {
    FIELDS(modesInfo, shooter, level, physicalObject, commonVisualObjectsSettings, levelTarget, levelTargetSettings,
           monolith, laserSettings, dynamiteSettings, liquidSettings, commonSpikesSettings, currencySettings,
           vibrationSettings, announcerSettings, skullAnnouncerSettings, tutorialSettings, shooterSkinsSettings,
           weaponSkinSettings, levelWinMotionSettings, commonBackgroundsSettings, cameraShakeSettings, levelsOrder,
           shooterAimingSettings, colorProfilesSettings, bossLevelSettings, bossLevelTargetSettings,
           commonRewardSettings, projectileSkinsSettings, portalsSettings, dialogPopupSettings, ingameCameraSettings,
           forceMeterUiSettings, shooterAnimationSettings, coinLevelObjectSettings, projectileSmashSettings,
           trajectoryDrawSettings, rocketLaunchDrawSettings, skinsColorSettings, levelTargetSkinsSettings,
           levelGraphicSettings, projectileSmashShakeSettings, bonusLevelSettings, levelBirdHuntSettings,
           levelTargetAnimationNamesSettings, skipAnimationSettings, shooterSkinsFxsSettings, adsSettings,
           transitionSettings, commonDynamicSettings, pets);
    // The extra functions run after the fixed list, in the order of the collection, and work on
    // this very group. One added after a visit has no part in that visit, so additions have to
    // come first.
    for (const auto& field : Field::All()) field(visit, *this);
}

}  // namespace Trazzle
