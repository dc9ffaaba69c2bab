#include "levels/objects/pickups/CoinLevelObjectSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CoinLevelObjectSettings> settings("CoinLevelObjectSettings");

Engine::Mesh* CoinLevelObjectSettings::FindMesh(CurrencyType type) const {
    const Data* found = FindData(type);
    return found ? found->mesh.Get() : nullptr;
}

Engine::Material* CoinLevelObjectSettings::FindMaterial(CurrencyType type) const {
    const Data* found = FindData(type);
    return found ? found->material.Get() : nullptr;
}

void CoinLevelObjectData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(mesh, material);
}

void CoinLevelObjectSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    FIELDS(mansionReplacedCurrencyType, idleRotateDuration, fxKeyOnCollect, scaleCollectAnimation, announcerOffsetMove,
           announcerMoveAnimation, announcerAlphaAnimation, announcerScaleAnimation);
}

}  // namespace Trazzle
