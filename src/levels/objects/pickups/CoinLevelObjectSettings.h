#pragma once

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "game/content/SettingsAssetData.h"
#include "game/player/CurrencyType.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

struct CoinLevelObjectData : Levels::SettingsAssetBaseData<CurrencyType> {
    Engine::Ref<Engine::Mesh> mesh;
    Engine::Ref<Engine::Material> material;

    void Fields(Engine::FieldVisitor& visit);
};

// How the coins of each currency look, spin, and are collected.
class CoinLevelObjectSettings final : public Levels::SettingsAssetData<CoinLevelObjectData> {
public:
    using Data = CoinLevelObjectData;

    // In place of one that may not be shown now.
    CurrencyType mansionReplacedCurrencyType = CurrencyType::Simple;
    float idleRotateDuration = 1;  // seconds for a full turn
    std::string fxKeyOnCollect;
    VectorAnimation scaleCollectAnimation;
    // Of the amount that rises from a collected coin.
    Engine::Vector3 announcerOffsetMove;
    VectorAnimation announcerMoveAnimation;
    FactorAnimation announcerAlphaAnimation;
    VectorAnimation announcerScaleAnimation;

    // Nothing for a currency without an entry.
    Engine::Mesh* FindMesh(CurrencyType type) const;
    Engine::Material* FindMaterial(CurrencyType type) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
