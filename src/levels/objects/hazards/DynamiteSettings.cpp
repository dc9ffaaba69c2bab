#include "levels/objects/hazards/DynamiteSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/scene/Layers.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<DynamiteSettings> settings("DynamiteSettings");

namespace {

template <class T>
const DynamiteSettings::ExplosionData* DataOf(const std::vector<T>& list, const auto& isSearched) {
    const auto found = std::ranges::find_if(list, isSearched);
    return found != list.end() && found->explosionData ? &*found->explosionData : nullptr;
}

}  // namespace

uint32_t DynamiteSettings::ExplosionMask() {
    static const uint32_t mask =
        Engine::Layers::Mask({"LevelObject", "LevelObjectPhysics", "Enemy", "Acid", "Shooter"});
    return mask;
}

const DynamiteSettings::ExplosionData* DynamiteSettings::TryFindExplosionData(
    const PhysicalLevelObjectData& findData) const {
    const auto* found = DataOf(explosionDataList, [&findData](const PhysicalObjectData& record) {
        return record.data && record.data->IsSameKind(findData);
    });
    if (!found) CustomDebug::LogFormat("Not found explosion data in {0} level object for {1}", Name(), findData.Name());
    return found;
}

const DynamiteSettings::ExplosionData* DynamiteSettings::TryFindExplosionData(ProjectileType projectileType) const {
    const auto* found = DataOf(explosionProjectileDataList, [projectileType](const ProjectilesData& record) {
        return record.projectileType == projectileType;
    });
    if (!found) CustomDebug::LogFormat("Not found explosion data in {0} level object for {1}", Name(), projectileType);
    return found;
}

void DynamiteSettings::ExplosionData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(radius, explosionForce, enemyExplosionForce, distanceDependence, damage, enemyDamage);
}

void DynamiteSettings::PhysicalObjectData::Fields(Engine::FieldVisitor& visit) { FIELDS(data, explosionData); }

void DynamiteSettings::ProjectilesData::Fields(Engine::FieldVisitor& visit) { FIELDS(projectileType, explosionData); }

void DynamiteSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(explosionDataList, explosionProjectileDataList); }

}  // namespace Trazzle
