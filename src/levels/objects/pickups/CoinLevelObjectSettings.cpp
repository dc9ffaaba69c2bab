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
    visit("mesh", mesh);
    visit("material", material);
}

void CoinLevelObjectSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    visit("mansionReplacedCurrencyType", mansionReplacedCurrencyType);
    visit("idleRotateDuration", idleRotateDuration);
    visit("fxKeyOnCollect", fxKeyOnCollect);
    visit("scaleCollectAnimation", scaleCollectAnimation);
    visit("announcerOffsetMove", announcerOffsetMove);
    visit("announcerMoveAnimation", announcerMoveAnimation);
    visit("announcerAlphaAnimation", announcerAlphaAnimation);
    visit("announcerScaleAnimation", announcerScaleAnimation);
}

}  // namespace Trazzle
