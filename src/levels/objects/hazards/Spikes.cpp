/*
 * Sizes, tints and links a strip of spikes, and plays an effect on each of its tiles. SetData
 * stretches the sprite to the loaded width, and the tile functions work from the sprite's size, so
 * their results follow the level data only once SetData has run.
 */
#include "levels/objects/hazards/Spikes.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/progress/LevelContext.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/effects/LevelEffectManager.h"

namespace Trazzle {

static const Engine::ComponentClass<Spikes> spikes("Spikes");

float Spikes::Width() const { return SpriteRenderer() ? SpriteRenderer()->Size().x : 0; }

int Spikes::TilesCount() const { return Engine::RoundToInt(Width() / TileWidth); }

float Spikes::TilePosition(int tile) const {
    // Centres the row on 0: tiles of width 2 in a strip of width 6 stand at -2, 0 and 2. A strip
    // narrower than one tile keeps tile 0 in the middle.
    const float beyondFirst = std::max(Width() - TileWidth, 0.0f);
    return static_cast<float>(tile) * TileWidth - beyondFirst / 2;
}

void Spikes::SetData(const DataRef& data) {
    PhysicalLevelObject::SetData(data);
    const PhysicalLevelObjectData* kind = PhysicalData();
    if (kind && kind->shapeType == PhysicalLevelObjectShapeType::Spikes &&
        kind->type == PhysicalLevelObjectType::Monolit)
        ChangeSpriteColor();
    if (SpriteRenderer()) SpriteRenderer()->SetSize({LoadedData()->width, SpriteRenderer()->Size().y});
}

void Spikes::ChangeSpriteColor() {
    const LevelContext* context = Context();
    // Profile 0 serves when there is no level context.
    color = IngameData::Settings()
                .colorProfilesSettings->GetProfile(context ? context->ColorProfileIndex() : 0)
                .monolithEdgeColor;
    if (SpriteRenderer()) SpriteRenderer()->SetTint(*color);
}

void Spikes::SetLinks(const LevelObjects& linkedObjects) {
    PhysicalLevelObject::SetLinks(linkedObjects);
    if (!IsLinkedObjectsPart()) return;
    for (LevelObject* linked : linkedObjects) {
        // The first physical object in the list becomes the carrier and ends the search; others
        // before it are just logged.
        if (auto* carrier = dynamic_cast<PhysicalLevelObject*>(linked)) return OnShouldConnectObject.Raise(carrier);
        Modules::General::CustomDebug::Log("Not implemented logic for links");
    }
}

void Spikes::PlayFx(const std::string& fxKey) {
    // Without a renderer the width, and so the count, is 0, which keeps the loop from reaching for
    // it.
    for (int tile = 0; tile < TilesCount(); ++tile) {
        const EffectLoan effect = EffectManager::Instance()->CreateSystem(
            fxKey, false, {TilePosition(tile), 0, 0}, {}, &SpriteRenderer()->Owner(), TransformMode::Local, false);
        if (!effect) continue;
        effect->Play(true, true);
        LevelEffectManager::MonitorEffect(effect);
    }
}

}  // namespace Trazzle
