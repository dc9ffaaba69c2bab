#include "engine/ui/CanvasGroup.h"

#include "engine/ui/CanvasContent.h"

namespace Engine {

static const ComponentClass<CanvasGroup> canvasGroup("CanvasGroup");

void CanvasGroup::SetInteractable(bool value) { isInteractable = value; }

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
    visit("alpha", alpha);
    visit("interactable", isInteractable);
    visit("blocksRaycasts", blocksRaycasts);
}

}  // namespace Engine
