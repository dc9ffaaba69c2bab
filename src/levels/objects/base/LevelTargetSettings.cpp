/*
 * Looks up damage and effect data by projectile type or by bone name, and lists the fields that a
 * visitor sees. The three lookups share one linear search that logs a complaint and gives null
 * when nothing matches, so callers must check the result.
 */
#include "levels/objects/base/LevelTargetSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<LevelTargetSettings> levelTargetSettings("LevelTargetSettings");

namespace {

// The member pointer picks the field to compare, so one search serves all three lists. The pointer
// returned leads into the list itself and holds only while that list is not changed.
template <class T, class Key>
const T* Find(const std::vector<T>& list, Key T::*field, const Key& key, const std::string& complaint) {
    // With duplicate keys the first entry wins; later ones are never reached.
    const auto found = std::ranges::find(list, key, field);
    if (found != list.end()) return &*found;
    Modules::General::CustomDebug::Log(complaint);
    return nullptr;
}

}  // namespace

const LevelTargetSettings::ProjectileData* LevelTargetSettings::FindProjectileData(Trazzle::ProjectileType type) const {
    return Find(projectilesData, &ProjectileData::projectileType, type,
                Engine::Format("No Limb Data found for type {0}", type));
}

const LevelTargetSettings::LimbData* LevelTargetSettings::FindLimbData(const std::string& bone) const {
    return Find(limbData, &LimbData::rootBone, bone, "No Limb Data found for bone " + bone);
}

const LevelTargetSettings::LimbPartData* LevelTargetSettings::FindLimbPartData(const std::string& bone) const {
    return Find(limbPartsData, &LimbPartData::rootBone, bone, "No Limb Part Data found for bone " + bone);
}

void BoneTorque::Fields(Engine::FieldVisitor& visit) { FIELDS(boneName, force); }

void LevelTargetSettings::ProjectileData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(projectileType, baseDamageForLimb, projectileCollisionImpuls);
}

void LevelTargetSettings::LimbData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(limbType, rootBone, damageToChopOffAllLimbs, damageToChopOff, damageToExplode, damageMultiplier,
           perfectTypeOnProjectileCollision, chopOffEffectOnBodyKey, chopOffEffectOnLimbKey, explodeLimbKey,
           acidDropEffectKey, laserDestroyedEffectKey);
}

void LevelTargetSettings::LimbPartData::Fields(Engine::FieldVisitor& visit) { FIELDS(rootBone, impulsMultiplier); }

// A visitor learns of a member only through this list, so a new setting has to be added here as
// well.
void LevelTargetSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(minDamageToDie, projectilesData, limbData, limbPartsData, bonesTorque, hittedMinDamageForSkyFallPerfect,
           minDamageForSkyFallPerfect, hittedMinDamageForObjectDropPerfect, hittedBonesNamesForPerfects);
}

}  // namespace Trazzle
