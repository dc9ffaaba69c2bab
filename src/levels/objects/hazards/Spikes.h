#pragma once

#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

// A strip of spikes, as long as its record says. What it does to those who fall on it is in its template's components.
class Spikes final : public PhysicalLevelObject {
public:
    static constexpr float TileWidth = 13.4f;

    Engine::Event<PhysicalLevelObject*> OnShouldConnectObject;  // with what carries them

    // That of the walls, for spikes which belong to them.
    const std::optional<Engine::Color>& Color() const { return color; }
    float Width() const;
    int TilesCount() const;
    // The middle of a tile, along the strip from its own middle.
    float TilePosition(int tile) const;

    void ChangeSpriteColor();
    // Once on each tile.
    void PlayFx(const std::string& fxKey);

    void SetData(const DataRef& data) override;
    void SetLinks(const LevelObjects& linkedObjects) override;

private:
    std::optional<Engine::Color> color;
};

}  // namespace Trazzle
