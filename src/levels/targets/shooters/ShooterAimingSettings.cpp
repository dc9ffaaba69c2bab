/*
 * Finds animation names and spawn bones under two different keys: WeaponAnimationType for the
 * records in animationData and ShooterAimingType for those in data. The getters of single names
 * build on the two Find methods, so a type without a record costs a log line and gives an empty
 * string. The random greeting searches by itself and stays silent about a missing record.
 */
#include "levels/targets/shooters/ShooterAimingSettings.h"

#include "core/ext/CollectionExtensions.h"
#include "core/store/CustomDebug.h"
#include "levels/looks/SkinsColorsData.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterAimingSettings> shooterAimingSettings("ShooterAimingSettings");

const ShooterAimingSettings::AnimationData* ShooterAimingSettings::FindAnimationData(WeaponAnimationType type) const {
    // The key member is called weaponAimingType but holds a WeaponAnimationType. FindData logs the
    // same wording, so only the printed type tells the two searches apart.
    const AnimationData* found = FindRecord(animationData, &AnimationData::weaponAimingType, type);
    if (!found) Modules::General::CustomDebug::LogFormat("No data found in {0} for aiming type {1}", Name(), type);
    return found;
}

const ShooterAimingSettings::Data* ShooterAimingSettings::FindData(ShooterAimingType type) const {
    const Data* found = FindRecord(data, &Data::aimingType, type);
    if (!found) Modules::General::CustomDebug::LogFormat("No data found in {0} for aiming type {1}", Name(), type);
    return found;
}

// Each getter of this kind searches anew. A caller that needs several names of one type, as
// RefreshAimingData does, takes the record from FindAnimationData once.
std::string ShooterAimingSettings::GetAimAnimation(WeaponAnimationType type) const {
    const AnimationData* found = FindAnimationData(type);
    return found ? found->aimAnimation : std::string();
}

std::string ShooterAimingSettings::GetShotAnimation(WeaponAnimationType type) const {
    const AnimationData* found = FindAnimationData(type);
    return found ? found->shotAnimation : std::string();
}

std::string ShooterAimingSettings::GetIdleAnimation(WeaponAnimationType type) const {
    const AnimationData* found = FindAnimationData(type);
    return found ? found->idleAnimation : std::string();
}

std::string ShooterAimingSettings::GetProjectileSpawnBone(ShooterAimingType type) const {
    const Data* found = FindData(type);
    return found ? found->projectileSpawnBone : std::string();
}

// A record with an empty list of greetings is not told apart here from one with entries; the
// choice is left to RandomObject.
std::string ShooterAimingSettings::GetRandomGreetingAnimation(WeaponAnimationType type) const {
    const AnimationData* found = FindRecord(animationData, &AnimationData::weaponAimingType, type);
    return found ? Modules::General::ArrayExtension::RandomObject(found->greetingAnimations) : std::string();
}

void ShooterAimingSettings::Data::Fields(Engine::FieldVisitor& visit) { FIELDS(aimingType, projectileSpawnBone); }

void ShooterAimingSettings::AnimationData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(weaponAimingType, aimAnimation, shotAnimation, idleAnimation, greetingAnimations);
}

void ShooterAimingSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(asset, data, animationData, animationWithoutWeapon, attachmentsEnableEvent);
}

}  // namespace Trazzle
