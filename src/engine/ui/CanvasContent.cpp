/*
 * Gathers the graphics below a canvas into a flat list, then draws or hit-tests it. Groups, clips
 * and masks become scopes, each pointing to the one around it by index, and an item names its
 * innermost scope. Draw and Raycast both call Refresh first, which gathers again only when the
 * shared hierarchy version has moved on. Draw also turns the scopes into effects each time, so
 * changed alphas and moved clips need no new gathering.
 */
#include "engine/ui/CanvasContent.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"

namespace Engine {

namespace {

template <class T>
T* RunningOn(const Node& node) {
    T* found = node.Get<T>();
    return found && found->IsRunning() ? found : nullptr;
}

Rect Intersection(const Rect& a, const Rect& b) {
    const Vector2 min(std::max(a.x, b.x), std::max(a.y, b.y));
    const Vector2 max(std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y));
    // Rectangles that do not meet give a size of 0 rather than a negative one.
    return {min.x, min.y, std::max(0.0f, max.x - min.x), std::max(0.0f, max.y - min.y)};
}

bool Holds(const RectTransform& rect, Vector3 worldPoint) {
    const Matrix& world = rect.Owner().World();
    if (world.Determinant2D() == 0) return false;  // scaled to nothing
    // The point takes the depth of the rectangle, since only its place in the plane matters.
    const Vector3 local = world.Inverse().Point(Vector3(worldPoint.x, worldPoint.y, world.origin.z));
    return rect.LocalRect().Contains(local.XY());
}

}  // namespace

// Gathering

void CanvasContent::Refresh(const Canvas& canvas) {
    if (version == hierarchyVersion) return;
    version = hierarchyVersion;
    scopes.clear();
    items.clear();
    // A canvas with a sorting of its own fades with what is around it, but stands out of its masks.
    std::vector<const Node*> around;
    for (const Node* node = canvas.Owner().Parent(); node; node = node->Parent()) around.push_back(node);
    int scope = -1;
    // Collected from the inside out, so walked in reverse: an outer scope must have its index
    // before an inner one refers to it.
    for (auto node = around.rbegin(); node != around.rend(); ++node) scope = AddGroup(**node, scope);
    Gather(canvas.Owner(), scope);
}

int CanvasContent::AddGroup(const Node& node, int outer) {
    const auto* group = RunningOn<CanvasGroup>(node);
    if (!group) return outer;
    scopes.push_back({outer, group, nullptr, nullptr});
    return static_cast<int>(scopes.size()) - 1;
}

int CanvasContent::AddMask(const Node& node, Graphic* graphic, int outer) {
    const bool isClipping = RunningOn<RectMask>(node);
    const bool isMasking = graphic && RunningOn<Mask>(node);
    if (!isClipping && !isMasking) return outer;
    scopes.push_back({outer, nullptr, isClipping ? node.Get<RectTransform>() : nullptr, isMasking ? graphic : nullptr});
    return static_cast<int>(scopes.size()) - 1;
}

void CanvasContent::Gather(const Node& node, int scope) {
    scope = AddGroup(node, scope);
    auto* graphic = RunningOn<Graphic>(node);
    const auto* mask = RunningOn<Mask>(node);
    // The order matters: the node's group already fades its own graphic, but its mask, added
    // afterwards, acts only on the children. Parents come before children in the list, and so lie
    // below them.
    if (graphic && (!mask || mask->ShowsGraphic())) items.push_back({graphic, node.Get<IRaycastFilter>(), scope});
    scope = AddMask(node, graphic, scope);
    for (const Node* child : node.Children()) {
        if (!child->IsActive()) continue;
        const auto* nested = child->Get<Canvas>();
        // A nested canvas with its own sorting gathers for itself. One that is not running hides
        // everything below it.
        if (!nested || (nested->IsRunning() && !nested->OverridesSorting())) Gather(*child, scope);
    }
}

// Drawing

void CanvasContent::ApplyScopes(DrawList& list) {
    effects.clear();
    for (const Scope& scope : scopes) {
        // Outer scopes stand earlier in the list, so their effect is ready here. Two nested groups
        // of alpha 0.5 give 0.25.
        Effect effect = scope.outer < 0 ? Effect() : effects[static_cast<size_t>(scope.outer)];
        if (scope.group) effect.alpha *= scope.group->Alpha();
        if (scope.clip) {
            const Rect area = scope.clip->WorldRect();
            effect.clip = effect.isClipped ? Intersection(effect.clip, area) : area;
            effect.isClipped = true;
        }
        if (scope.mask) {
            DrawState state;
            state.clip = effect.clip;
            state.mask = effect.mask;
            effect.mask = list.BeginMask();
            // The mask shape is painted within the clip and mask around it, and at full alpha, so
            // that a fading group does not change the shape.
            scope.mask->Paint({list, {}, state, 1});
            list.EndMask();
        }
        effects.push_back(effect);
    }
}

void CanvasContent::Draw(const Canvas& canvas, DrawList& list, const SortKey& key) {
    Refresh(canvas);
    ApplyScopes(list);
    for (const Item& item : items) {
        const Effect effect = item.scope < 0 ? Effect() : effects[static_cast<size_t>(item.scope)];
        if (effect.alpha <= 0) continue;
        const Rect area = item.graphic->Owner().World().Around(item.graphic->PaintedArea());
        // Skips what lies outside the view or its clip before any material is fetched.
        if (!list.Sees(area) || (effect.isClipped && !effect.clip.Overlaps(area))) continue;
        DrawState state;
        state.material = item.graphic->MaterialForDrawing();
        state.clip = effect.clip;
        state.mask = effect.mask;
        item.graphic->Paint({list, key, state, effect.alpha});
    }
}

// Touching

std::vector<Graphic*> CanvasContent::Raycast(const Canvas& canvas, Vector2 screenPoint) {
    Refresh(canvas);
    const Vector3 point = canvas.ScreenToWorld(screenPoint);
    std::vector<Graphic*> hits;
    // Backwards through the drawing order, so the topmost graphic comes first in the result.
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        if (Catches(*item, point) && (!item->filter || item->filter->IsRaycastValid(screenPoint, canvas.ViewCamera())))
            hits.push_back(item->graphic);
    }
    return hits;
}

bool CanvasContent::Catches(const Item& item, Vector3 point) const {
    if (!item.graphic->IsRaycastTarget() || !Holds(item.graphic->Box(), point)) return false;
    // Every scope up to the outermost has a say, so one group that lets touches through frees
    // everything inside it. Masks are tested by their rectangle, not by their painted shape.
    for (int at = item.scope; at >= 0; at = scopes[static_cast<size_t>(at)].outer) {
        const Scope& scope = scopes[static_cast<size_t>(at)];
        if (scope.group && !scope.group->BlocksRaycasts()) return false;
        if (scope.clip && !Holds(*scope.clip, point)) return false;
        if (scope.mask && !Holds(scope.mask->Box(), point)) return false;
    }
    return true;
}

}  // namespace Engine
