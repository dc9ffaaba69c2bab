#pragma once

#include <optional>

#include "engine/ui/LayoutElement.h"

namespace Trazzle {

// A cell that is larger by a fixed amount on screens with a notch.
class IphoneXCellInfo final : public Engine::Component {
public:
    // Of the same node.
    Engine::LayoutElement& LayoutElement();
    // However often it is called, the cell grows once.
    void RecalculateValues();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool isMonobrowSize = false;  // a note for authors
    float additionalHeight = 0;
    float additionalWidth = 0;
    Engine::Ref<Engine::LayoutElement> layoutElement;
    std::optional<float> initialHeight;
    std::optional<float> initialWidth;
};

}  // namespace Trazzle
