/*
 * Turns stored wishes, and the fitting of a rectangle to its content, into layout work.
 * LayoutElement answers SizeAlong with its own values and marks the rectangle when they change.
 * ContentSizeFitter attaches itself as a controller, and when Layout arranges an axis it writes
 * the combined wish of its node into that axis of the size.
 */
#include "engine/ui/LayoutElement.h"

namespace Engine {

static const ComponentClass<LayoutElement> layoutElement("LayoutElement");
static const ComponentClass<ContentSizeFitter> contentSizeFitter("ContentSizeFitter");

void LayoutElement::SetFlexible(float width, float height) {
    Set(flexibleWidth, width);
    Set(flexibleHeight, height);
}

LayoutSize LayoutElement::SizeAlong(Axis axis) {
    if (axis == Axis::X) return {minWidth, preferredWidth, flexibleWidth};
    return {minHeight, preferredHeight, flexibleHeight};
}

void LayoutElement::MarkForRebuild() {
    if (auto* rect = Get<RectTransform>()) Layout::MarkForRebuild(*rect);
}
void LayoutElement::OnEnabled() { MarkForRebuild(); }
void LayoutElement::OnDisabled() { MarkForRebuild(); }

void LayoutElement::Fields(FieldVisitor& visit) {
    FIELDS(ignoresLayout, minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight);
}

void ContentSizeFitter::SetFit(Fit newHorizontal, Fit newVertical) {
    horizontal = newHorizontal;
    vertical = newVertical;
    // If it is not running, Attach marks the rectangle once it is enabled.
    if (IsRunning()) Layout::MarkForRebuild(RectTransform::Of(Owner()));
}

void ContentSizeFitter::Arrange(Axis axis) {
    const Fit fit = axis == Axis::X ? horizontal : vertical;
    if (fit == Fit::Unconstrained) return;
    RectTransform& rect = RectTransform::Of(Owner());
    const LayoutSize wish = Layout::SizeAlong(rect, axis);
    // Starts from the current size so that the other axis stays as it is. With a least size of 40
    // and a preferred one of 120, MinSize gives 40.
    Vector2 size = rect.Size();
    Along(size, axis) = fit == Fit::MinSize ? wish.min : wish.preferred;
    rect.SetSize(size);
}

void ContentSizeFitter::OnEnabled() { Layout::Attach(RectTransform::Of(Owner()), *this); }
void ContentSizeFitter::OnDisabled() { Layout::Detach(RectTransform::Of(Owner()), *this); }

void ContentSizeFitter::Fields(FieldVisitor& visit) { FIELDS(horizontal, vertical); }

}  // namespace Engine
