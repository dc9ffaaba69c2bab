#pragma once

#include <memory>

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class CanvasContent;

// Draws the graphics below its node, as one thing in the order of everything drawn. The topmost canvas is fitted to
// the window: the reference size always shows whole, and the longer side of the window gives more room.
// A canvas below another one draws with it, in hierarchy order, unless it has a sorting of its own.
class Canvas final : public Renderer {
public:
    static constexpr Vector2 DefaultReferenceSize{1242, 2208};

    Canvas();
    ~Canvas() override;

    // The nearest one on the node or above it.
    static Canvas* Of(const Node& node) { return node.GetAbove<Canvas>(); }
    bool IsRoot() const;
    Canvas& Root() const;
    RectTransform& Box() const { return RectTransform::Of(Owner()); }

    // The camera whose view it fills; nothing: it lies over all cameras. The answer for a nested one is its root's.
    Camera* ViewCamera() const;
    void SetViewCamera(Camera* value);
    bool OverridesSorting() const { return overridesSorting; }
    void SetOverridesSorting(bool value);
    // False for one that draws with the canvas above it.
    bool DrawsItself() const { return overridesSorting || IsRoot(); }

    void SetReferenceSize(Vector2 value);
    // Pixels of the window to one unit of the canvas.
    float ScaleFactor() const;
    // Units of the canvas to one unit of a sprite or skeleton.
    float ReferencePixelsPerUnit() const { return referencePixelsPerUnit; }

    // A point of the window, in the world of this canvas.
    Vector3 ScreenToWorld(Vector2 point) const;
    Vector2 WorldToScreen(Vector3 point) const;

    CanvasContent& Content() const { return *content; }

    Rect Bounds() const override { return Box().WorldRect(); }
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnHierarchyChanged() override;

    // The running ones.
    static const std::vector<Canvas*>& All();
    // Called by the frame loop.
    static void FitAll();
    static void DrawOverlays(DrawList& list);

private:
    void Fit();

    Ref<Camera> viewCamera;
    bool overridesSorting = false;
    Vector2 referenceSize = DefaultReferenceSize;
    float referencePixelsPerUnit = 10;
    float scaleFactor = 1;
    std::unique_ptr<CanvasContent> content;
};

}  // namespace Engine
