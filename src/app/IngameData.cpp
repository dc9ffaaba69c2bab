#include "game/IngameData.h"

#include "game/modes/GameModesInfo.h"
#include "levels/controllers/CommonLevelTargetSettings.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/controllers/LevelGraphicSettings.h"
#include "levels/flow/CommonLevelSettings.h"
#include "levels/flow/SkipAnimationSettings.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/modes/BonusLevelSettings.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/objects/hazards/CommonSpikesSettings.h"
#include "levels/objects/hazards/DynamiteSettings.h"
#include "levels/objects/hazards/LaserSettings.h"
#include "levels/objects/hazards/LiquidSettings.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/pickups/CoinLevelObjectSettings.h"
#include "levels/objects/visual/CommonBackgroundsSettings.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/CommonMonolithSettings.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/order/LevelsOrder.h"
#include "levels/progress/AnnouncerSettings.h"
#include "levels/progress/CommonAnnouncer.h"
#include "levels/progress/PerfectsManager.h"
#include "levels/shooting/aiming/ShooterAimingSettings.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"
#include "levels/shooting/input/ShooterAnimationSettings.h"
#include "levels/shooting/projectiles/ProjectileSmashSettings.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/LevelTargetSettings.h"
#include "levels/targets/bosses/BossLevelSettings.h"
#include "levels/targets/bosses/BossLevelTargetSettings.h"
#include "levels/targets/pets/PetAnimationSettings.h"
#include "liveops/aiming/BoltwingSettings.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"
#include "liveops/league/LeagueRewardSettings.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/strength/ForceMeterUiSettings.h"
#include "presentation/device/VibrationSettings.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/time/LevelWinMotionSettings.h"
#include "presentation/tweens/CameraShakeSettings.h"
#include "screens/tutorials/TutorialSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<IngameData> ingameData("IngameData");

void IngameData::Initialize() {
    Settings().shooterSkinPanelsSettings->Initialize(nullptr);
    Settings().weaponSkinPanelsSettings->Initialize(nullptr);
}

// Each settings class adds its line when it is written.
void IngameData::Boltwing::Fields(Engine::FieldVisitor& visit) {
    visit("liveOpsLevelsOrder", liveOpsLevelsOrder);
    visit("currencyAnnouncerSettings", currencyAnnouncerSettings);
    visit("settings", settings);
}

void IngameData::SeasonEvent::Fields(Engine::FieldVisitor& visit) {
    visit("happyHoursVisualSettings", happyHoursVisualSettings);
}

void IngameData::League::Fields(Engine::FieldVisitor& visit) {
    visit("leagueRewardSettings", leagueRewardSettings);
    visit("chestSettings", chestSettings);
    visit("happyHoursVisualSettings", happyHoursVisualSettings);
}

void IngameData::Pets::Fields(Engine::FieldVisitor& visit) {
    visit("skinsSettings", skinsSettings);
    visit("animationSettings", animationSettings);
    visit("renderSeparatorSettings", renderSeparatorSettings);
    visit("uiSettings", uiSettings);
}

void IngameData::SettingsGroup::Fields(Engine::FieldVisitor& visit) {
    visit("modesInfo", modesInfo);
    visit("shooter", shooter);
    visit("level", level);
    visit("physicalObject", physicalObject);
    visit("commonVisualObjectsSettings", commonVisualObjectsSettings);
    visit("levelTarget", levelTarget);
    visit("levelTargetSettings", levelTargetSettings);
    visit("monolith", monolith);
    visit("laserSettings", laserSettings);
    visit("dynamiteSettings", dynamiteSettings);
    visit("liquidSettings", liquidSettings);
    visit("commonSpikesSettings", commonSpikesSettings);
    visit("currencySettings", currencySettings);
    visit("vibrationSettings", vibrationSettings);
    visit("announcerSettings", announcerSettings);
    visit("skullAnnouncerSettings", skullAnnouncerSettings);
    visit("tutorialSettings", tutorialSettings);
    visit("shooterSkinsSettings", shooterSkinsSettings);
    visit("weaponSkinSettings", weaponSkinSettings);
    visit("levelWinMotionSettings", levelWinMotionSettings);
    visit("commonBackgroundsSettings", commonBackgroundsSettings);
    visit("cameraShakeSettings", cameraShakeSettings);
    visit("levelsOrder", levelsOrder);
    visit("shooterAimingSettings", shooterAimingSettings);
    visit("colorProfilesSettings", colorProfilesSettings);
    visit("bossLevelSettings", bossLevelSettings);
    visit("bossLevelTargetSettings", bossLevelTargetSettings);
    visit("commonRewardSettings", commonRewardSettings);
    visit("projectileSkinsSettings", projectileSkinsSettings);
    visit("portalsSettings", portalsSettings);
    visit("dialogPopupSettings", dialogPopupSettings);
    visit("ingameCameraSettings", ingameCameraSettings);
    visit("shooterSkinPanelsSettings", shooterSkinPanelsSettings);
    visit("weaponSkinPanelsSettings", weaponSkinPanelsSettings);
    visit("forceMeterUiSettings", forceMeterUiSettings);
    visit("shooterAnimationSettings", shooterAnimationSettings);
    visit("coinLevelObjectSettings", coinLevelObjectSettings);
    visit("projectileSmashSettings", projectileSmashSettings);
    visit("trajectoryDrawSettings", trajectoryDrawSettings);
    visit("rocketLaunchDrawSettings", rocketLaunchDrawSettings);
    visit("skinsColorSettings", skinsColorSettings);
    visit("levelTargetSkinsSettings", levelTargetSkinsSettings);
    visit("levelGraphicSettings", levelGraphicSettings);
    visit("projectileSmashShakeSettings", projectileSmashShakeSettings);
    visit("bonusLevelSettings", bonusLevelSettings);
    visit("levelBirdHuntSettings", levelBirdHuntSettings);
    visit("levelTargetAnimationNamesSettings", levelTargetAnimationNamesSettings);
    visit("skipAnimationSettings", skipAnimationSettings);
    visit("mansionRewardPackSettings", mansionRewardPackSettings);
    visit("shooterSkinsFxsSettings", shooterSkinsFxsSettings);
    visit("boltwing", boltwing);
    visit("seasonEvent", seasonEvent);
    visit("league", league);
    visit("pets", pets);
}

}  // namespace Trazzle
