#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/render/SpriteRenderer.h"
#include "levels/objects/hazards/LevelTargetCollisionSpikesComponent.h"

namespace Trazzle {

class Spikes;

// Stains the tile that a limb falls on, each tile once, if the player wants to see blood.
class VisualDecalSpikesComponent final : public LevelTargetCollisionSpikesComponent {
public:
    void Disable() override;

protected:
    void OnLevelLimbTargetCollision(LevelTarget& target, LevelTargetLimbPart& limbPart) override;

private:
    void CreateDecal(const Spikes& spikes, int tile, int lastTile);
    Engine::Sprite* FindDecalSprite(int tileOrderToApplyDecal, int lastTile) const;

    Engine::OrderedMap<int, Engine::Ref<Engine::SpriteRenderer>> createdSpriteRenderers;  // by their tiles
};

}  // namespace Trazzle
