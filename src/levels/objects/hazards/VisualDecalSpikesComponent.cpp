#include "levels/objects/hazards/VisualDecalSpikesComponent.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/scene/Template.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/hazards/CommonSpikesSettings.h"
#include "levels/objects/hazards/Spikes.h"

namespace Trazzle {

static const PhysicalComponentClass<VisualDecalSpikesComponent> visualDecal("VisualDecalSpikesComponent");

void VisualDecalSpikesComponent::Disable() {
    for (const auto& [tile, decal] : createdSpriteRenderers) {
        if (decal) decal->Owner().Destroy();
    }
    createdSpriteRenderers.Clear();
    Engine::Tweens::Kill(this);
}

void VisualDecalSpikesComponent::OnLevelLimbTargetCollision(LevelTarget& target, LevelTargetLimbPart& limbPart) {
    const auto* spikes = dynamic_cast<const Spikes*>(sourceLevelObject);
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    const Engine::Rigidbody* limb = ragdoll ? ragdoll->BodyOf(limbPart.BoneName()) : nullptr;
    if (!spikes || !limb || !Player().IsBloodEnabled()) return;

    const float width = spikes->Width();
    const float along = spikes->Owner().ToLocal(limb->Owner().Position()).x;
    const float share = width > 0 ? Engine::Clamp01(along / width + 0.5f) : 0;
    const int count = std::max(spikes->TilesCount(), 1);  // the shortest strip is a tile, too
    const int tile = std::min(static_cast<int>(share * static_cast<float>(count)), count - 1);
    if (!createdSpriteRenderers.Find(tile)) CreateDecal(*spikes, tile, count - 1);
}

void VisualDecalSpikesComponent::CreateDecal(const Spikes& spikes, int tile, int lastTile) {
    const auto& settings = IngameData::Settings().commonSpikesSettings;
    if (!settings || !settings->decalSpriteRenderer) return;
    auto& decal = Engine::Instantiate(*settings->decalSpriteRenderer, &spikes.Owner());
    decal.Owner().SetLocalPosition({spikes.TilePosition(tile), 0, 0});
    decal.SetPicture(FindDecalSprite(tile, lastTile));
    createdSpriteRenderers[tile] = &decal;
    settings->alphaDecalAnimation.Play({&decal, &Engine::SpriteRenderer::SetAlpha}, this);
}

Engine::Sprite* VisualDecalSpikesComponent::FindDecalSprite(int tileOrderToApplyDecal, int lastTile) const {
    const PhysicalLevelObjectData* kind = sourceLevelObject->PhysicalData();
    const int spriteIndex = sourceLevelObject->LoadedData()->spriteIndex;
    const auto& records = IngameData::Settings().commonSpikesSettings->visualData;
    const auto found = std::ranges::find_if(records, [&](const CommonSpikesSettings::Data& record) {
        return record.data && kind && record.data->IsSameKind(*kind) && record.spriteIndex == spriteIndex;
    });
    if (found == records.end()) {
        Modules::General::CustomDebug::LogFormat("No visal data for spikes for object with index {0}", spriteIndex);
        return nullptr;
    }
    if (tileOrderToApplyDecal == 0) return found->leftBorderDecalSprite.Get();
    return (tileOrderToApplyDecal == lastTile ? found->rightBorderDecalSprite : found->middleDecalSprite).Get();
}

}  // namespace Trazzle
