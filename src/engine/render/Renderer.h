#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/MaterialSlot.h"
#include "engine/scene/Component.h"

namespace Engine {

// Base of every component that draws something by itself: sprites, lines, trails, shapes, particles, skeletons,
// canvases.
class Renderer : public Component {
public:
    // The running ones in order of creation, which is also the order of what has equal keys.
    static const std::vector<Renderer*>& All();

    int SortingLayer() const { return sortingLayer; }
    void SetSortingLayer(int value) { sortingLayer = value; }
    int SortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int value) { sortingOrder = value; }
    // By the layer and order above, and by the node's z; for a camera that is turned, by the depth in its view.
    SortKey Key() const { return {sortingLayer, sortingOrder, Dot(Owner().Position(), viewDirection)}; }
    static void SetViewDirection(Vector3 value) { viewDirection = value; }

    // Shared with others; a missing one stands for the default.
    Material* SharedMaterial() const { return material.Get(); }
    void SetSharedMaterial(Material* value) { material.Share(value); }
    // This renderer's own copy, made on first use.
    Material& OwnMaterial() { return material.Own(PlainMaterial()); }

    // The smallest rectangle in the world around what it draws.
    virtual Rect Bounds() const = 0;
    // Called once for each camera that sees the node's layer.
    virtual void Draw(DrawList& list) = 0;

    // Overrides of these call them first.
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    // What a missing material stands for.
    virtual const Material& PlainMaterial() const { return Material::Default(); }

private:
    static inline Vector3 viewDirection{0, 0, 1};

    int sortingLayer = 0;
    int sortingOrder = 0;
    MaterialSlot material;
};

}  // namespace Engine
