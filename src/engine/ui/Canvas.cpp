/*
 * Fits the topmost canvas to its camera's view or the window, and hands the drawing to its
 * content. Running canvases register themselves in a shared list, which FitAll and DrawOverlays
 * walk. Nested canvases take camera and scale from their root, and draw on their own only with a
 * sorting of their own.
 */
#include "engine/ui/Canvas.h"

#include "engine/render/Graphics.h"
#include "engine/ui/CanvasContent.h"

namespace Engine {

static const ComponentClass<Canvas> canvasClass("Canvas");

namespace {

std::vector<Canvas*>& Running() {
    static std::vector<Canvas*> canvases;
    return canvases;
}

}  // namespace

const std::vector<Canvas*>& Canvas::All() { return Running(); }

Canvas::Canvas() : content(std::make_unique<CanvasContent>()) {}
Canvas::~Canvas() = default;

bool Canvas::IsRoot() const { return &Root() == this; }

Canvas& Canvas::Root() const {
    const Canvas* top = this;
    // Goes on to the top instead of stopping at the first canvas found, as canvases may be nested
    // several deep.
    for (const Node* node = Owner().Parent(); node; node = node->Parent()) {
        if (const auto* outer = node->Get<Canvas>()) top = outer;
    }
    return const_cast<Canvas&>(*top);
}

Camera* Canvas::ViewCamera() const { return Root().viewCamera.Get(); }

void Canvas::SetViewCamera(Camera* value) {
    viewCamera = value;
    Fit();
}

void Canvas::SetOverridesSorting(bool value) {
    overridesSorting = value;
    // The setting decides which canvas gathers these graphics, so gathered content is out of date.
    CanvasContent::Invalidate();
}

void Canvas::SetReferenceSize(Vector2 value) {
    referenceSize = value;
    Fit();
}

float Canvas::ScaleFactor() const { return Root().scaleFactor; }

// Fitting to the window

void Canvas::Fit() {
    if (Owner().IsPrototype() || !IsRoot()) return;
    const Vector2 window(static_cast<float>(Graphics::Width()), static_cast<float>(Graphics::Height()));
    // The smaller ratio lets the reference size show whole: a window of 621 by 1344 against 1242
    // by 2208 gives 0.5, and a canvas of 1242 by 2688.
    scaleFactor = std::min(window.x / referenceSize.x, window.y / referenceSize.y);
    const Vector2 size = window / scaleFactor;
    const Rect view = viewCamera ? viewCamera->View() : Rect(0, 0, window.x, window.y);

    RectTransform& box = Box();
    box.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    box.SetPivot({0.5f, 0.5f});
    box.SetSizeDelta(size);
    Node& node = Owner();
    const Vector3 outer = node.Parent() ? node.Parent()->WorldScale() : Vector3(1, 1, 1);
    const float unit = view.height / size.y;
    // Dividing by the parent's world scale cancels it, so a unit of the canvas has the same size
    // in the view under any scaled parent.
    node.SetLocalScale({unit / outer.x, unit / outer.y, unit / outer.z});
    // Depth is only a place in the order of drawing, and the caller's.
    const Vector3 place = node.Position();
    if (place.XY() != view.Center()) node.SetPosition({view.Center().x, view.Center().y, place.z});
}

void Canvas::FitAll() {
    for (Canvas* canvas : Running()) canvas->Fit();
}

Vector3 Canvas::ScreenToWorld(Vector2 point) const {
    const Camera* camera = ViewCamera();
    const Vector3 place = Owner().Position();
    // Without a camera, a unit of the world is a pixel of the window.
    if (!camera) return {point.x, point.y, place.z};
    const float distance = place.z - camera->Owner().Position().z;
    return camera->ScreenToWorld({point.x, point.y, distance});
}

Vector2 Canvas::WorldToScreen(Vector3 point) const {
    const Camera* camera = ViewCamera();
    return camera ? camera->WorldToScreen(point).XY() : point.XY();
}

// Drawing

void Canvas::Draw(DrawList& list) {
    // A canvas without a camera draws only into a list without an eye, so it does not appear once
    // per camera.
    if (DrawsItself() && ViewCamera() == list.Eye()) content->Draw(*this, list, Key());
}

void Canvas::DrawOverlays(DrawList& list) {
    for (Canvas* canvas : Running()) canvas->Draw(list);
}

void Canvas::OnEnabled() {
    Renderer::OnEnabled();
    Running().push_back(this);
    Fit();
    CanvasContent::Invalidate();
}

void Canvas::OnDisabled() {
    Renderer::OnDisabled();
    std::erase(Running(), this);
    CanvasContent::Invalidate();
}

void Canvas::OnHierarchyChanged() { Fit(); }

void Canvas::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(viewCamera, overridesSorting, referenceSize, referencePixelsPerUnit);
}

}  // namespace Engine
