#pragma once

#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"

namespace Modules::UiKit {

// Fills from left to right, and may say how much that is.
class ProgressBar final : public Engine::Component {
public:
    float Progress() const { return progress; }
    void SetProgress(float value);
    // What stands at both ends. These four throw std::logic_error for a bar without a label.
    float MinProgressValue() const;
    void SetMinProgressValue(float value);
    float MaxProgressValue() const;
    void SetMaxProgressValue(float value);
    float MinAnchor() const { return minAnchor; }
    float MaxAnchor() const { return maxAnchor; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void RequireLabel(const char* message) const;
    void Rebuild();

    Engine::Ref<Engine::RectTransform> fillTransform;
    float minAnchor = 0;
    float maxAnchor = 1;
    Engine::Ref<Engine::UiText> progressValueLabel;
    float minProgressValue = 0;
    float maxProgressValue = 1;
    bool isWholeProgressValue = false;
    std::string progressValueFloatFormat;  // such as "F1" or "0.0"
    bool shouldDisableFillOnZeroProgress = false;
    Engine::Ref<Engine::UiImage> fillImage;
    float progress = 0;
};

}  // namespace Modules::UiKit
