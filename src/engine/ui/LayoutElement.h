/*
 * Declares two components that influence the size of their node from different ends: one states a
 * wish, the other carries wishes out. Both keep separate values for each axis, and their setters
 * only mark the rectangle, so the new size comes with the next layout run.
 */
#pragma once

#include "engine/ui/Layout.h"

namespace Engine {

// Overrules what the other components on its node say about their size. Values below zero say nothing.
class LayoutElement final : public Component, public ILayoutElement {
public:
    // The value set here, or -1 if there is none, not the size that the layout arrives at.
    float PreferredWidth() const { return preferredWidth; }
    float PreferredHeight() const { return preferredHeight; }
    void SetMinWidth(float value) { Set(minWidth, value); }
    void SetMinHeight(float value) { Set(minHeight, value); }
    void SetPreferredWidth(float value) { Set(preferredWidth, value); }
    void SetPreferredHeight(float value) { Set(preferredHeight, value); }
    void SetFlexible(float width, float height);
    bool IgnoresLayout() const override { return ignoresLayout; }
    void SetIgnoresLayout(bool value) { Set(ignoresLayout, value); }

    LayoutSize SizeAlong(Axis axis) override;
    // Above the default of 0, so a value set here wins even over a larger one from a component
    // with default priority.
    int LayoutPriority() const override { return 1; }
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    template <class T>
    void Set(T& field, T value) {
        // An unchanged value causes no rebuild, so setters may be called over and over.
        if (field == value) return;
        field = value;
        MarkForRebuild();
    }
    void MarkForRebuild();

    bool ignoresLayout = false;
    float minWidth = -1;
    float minHeight = -1;
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = -1;
    float flexibleHeight = -1;
};

// Gives its own rectangle the size that the content asks for.
class ContentSizeFitter final : public Component, public ILayoutController {
public:
    enum class Fit { Unconstrained = 0, MinSize = 1, PreferredSize = 2 };

    void SetFit(Fit horizontal, Fit vertical);

    // Layout therefore arranges it before the groups on the same node, which need the final size.
    bool PlacesChildren() const override { return false; }
    void Arrange(Axis axis) override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Fit horizontal = Fit::Unconstrained;
    Fit vertical = Fit::Unconstrained;
};
ENUM_NAMES(ContentSizeFitter::Fit, Unconstrained, MinSize, PreferredSize)

}  // namespace Engine
