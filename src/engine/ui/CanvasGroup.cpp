#include "engine/ui/CanvasGroup.h"

#include "engine/ui/CanvasContent.h"
#include "engine/ui/Selectable.h"

namespace Engine {

static const ComponentClass<CanvasGroup> canvasGroup("CanvasGroup");

void CanvasGroup::SetInteractable(bool value) {
    if (value == isInteractable) return;
    isInteractable = value;
    RefreshControls();
}

void CanvasGroup::RefreshControls() {
    for (Selectable* control : Owner().GetAllBelow<Selectable>()) control->Refresh();
}

bool CanvasGroup::IsInteractable(const Node& node) {
    for (const Node* at = &node; at; at = at->Parent()) {
        const auto* group = at->Get<CanvasGroup>();
        if (group && group->IsEnabled() && !group->isInteractable) return false;
    }
    return true;
}

void CanvasGroup::OnEnabled() { CanvasContent::Invalidate(); }
void CanvasGroup::OnDisabled() { CanvasContent::Invalidate(); }

void CanvasGroup::Fields(FieldVisitor& visit) {
    const bool wasInteractable = isInteractable;
    FIELDS(alpha);
    visit("interactable", isInteractable);
    FIELDS(blocksRaycasts);
    if (isInteractable != wasInteractable && IsRunning()) RefreshControls();
}

}  // namespace Engine
