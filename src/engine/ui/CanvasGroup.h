#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Node.h"

namespace Engine {

// Fades, disables or opens to touches everything below its node at once.
class CanvasGroup final : public Component {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool value);
    bool BlocksRaycasts() const { return blocksRaycasts; }
    void SetBlocksRaycasts(bool value) { blocksRaycasts = value; }

    // False when any group on the node or above it says so.
    static bool IsInteractable(const Node& node);

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void RefreshControls();

    float alpha = 1;
    bool isInteractable = true;
    bool blocksRaycasts = true;
};

}  // namespace Engine
