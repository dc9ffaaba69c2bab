#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/ShapeStrip.h"
#include "engine/render/Triangulation.h"

namespace Engine {

// An outline with a textured filling and a strip of sprites along it: ground, ledges, liquids. Outlines run clockwise.
// Changes of the outline show in the next frame; after changes of the profile call Refresh.
class SpriteShape final : public Renderer {
public:
    Spline& Outline() { return outline; }
    const Spline& Outline() const { return outline; }

    // This shape's own copy of the authored profile.
    ShapeProfile& Profile();
    void SetProfile(const ShapeProfile& value);
    void Refresh() { builtVersion = 0; }

    // The material of the renderer colours the filling, this one the strip.
    Material* SharedEdgeMaterial() const { return edgeMaterial.Get(); }

    // Around the outline, without the strip.
    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    void Build();
    void BuildFill();
    void Place();
    void PlaceFill();

    Spline outline;
    Ref<ShapeProfile> sharedProfile;
    std::unique_ptr<ShapeProfile> profile;
    Ref<Material> edgeMaterial;

    // In the node's space
    std::vector<Spline::Sample> samples;
    std::vector<Vector2> fill;
    std::vector<uint16_t> fillIndices;
    Triangulation triangulation;
    ShapeStrip strip;
    uint32_t builtVersion = 0;  // 0: anew, whatever the outline says

    // In the world
    std::vector<Vertex> placedFill;
    std::vector<std::vector<Vertex>> placedParts;
    uint32_t placedVersion = 0;
};

}  // namespace Engine
