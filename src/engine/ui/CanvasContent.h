#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace Engine {

class Canvas;
class CanvasGroup;

// What one canvas shows, in the order of drawing, with the groups and masks that apply to each graphic.
// Gathered anew after the hierarchy has changed anywhere.
class CanvasContent {
public:
    // Something was added, removed, switched or moved to another place in the hierarchy.
    static void Invalidate() { ++hierarchyVersion; }

    void Draw(const Canvas& canvas, DrawList& list, const SortKey& key);
    // The touchable graphics under a point of the window, the topmost first.
    std::vector<Graphic*> Raycast(const Canvas& canvas, Vector2 screenPoint);

private:
    // What a node's groups and masks mean for everything below it. Outer ones stand before inner ones.
    struct Scope {
        int outer;
        const CanvasGroup* group;
        const RectTransform* clip;
        Graphic* mask;
    };
    struct Item {
        Graphic* graphic;
        IRaycastFilter* filter;
        int scope;
    };
    // A scope as it is in this frame.
    struct Effect {
        float alpha = 1;
        Rect clip;
        bool isClipped = false;
        int mask = 0;
    };

    void Refresh(const Canvas& canvas);
    void Gather(const Node& node, int scope);
    int AddGroup(const Node& node, int outer);
    int AddMask(const Node& node, Graphic* graphic, int outer);
    void ApplyScopes(DrawList& list);
    bool Catches(const Item& item, Vector3 point) const;

    static inline uint32_t hierarchyVersion = 1;
    uint32_t version = 0;
    std::vector<Scope> scopes;
    std::vector<Item> items;
    std::vector<Effect> effects;
};

}  // namespace Engine
