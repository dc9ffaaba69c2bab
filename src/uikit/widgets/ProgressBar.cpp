#include "uikit/widgets/ProgressBar.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/base/Format.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<ProgressBar> component("ProgressBar");

void ProgressBar::Fields(Engine::FieldVisitor& visit) {
    FIELDS(fillTransform, minAnchor, maxAnchor, progressValueLabel, minProgressValue, maxProgressValue,
           isWholeProgressValue, progressValueFloatFormat, shouldDisableFillOnZeroProgress, fillImage);
}

void ProgressBar::RequireLabel(const char* message) const {
    if (!progressValueLabel) throw std::logic_error(message);
}

void ProgressBar::SetProgress(float value) {
    progress = std::clamp(value, 0.0f, 1.0f);
    Rebuild();
}

float ProgressBar::MinProgressValue() const {
    RequireLabel("Can't get min progress value without value label");
    return minProgressValue;
}
void ProgressBar::SetMinProgressValue(float value) {
    RequireLabel("Can't set min progress value without value label");
    minProgressValue = value;
    Rebuild();
}
float ProgressBar::MaxProgressValue() const {
    RequireLabel("Can't get max progress value without value label");
    return maxProgressValue;
}
void ProgressBar::SetMaxProgressValue(float value) {
    RequireLabel("Can't set max progress value without value label");
    maxProgressValue = value;
    Rebuild();
}

void ProgressBar::Rebuild() {
    fillTransform->SetAnchorMax({std::lerp(minAnchor, maxAnchor, progress), fillTransform->AnchorMax().y});
    if (progressValueLabel) {
        const float value = std::lerp(minProgressValue, maxProgressValue, progress);
        progressValueLabel->SetText(isWholeProgressValue ? std::to_string(static_cast<int>(value))
                                                         : Engine::FormatValue(value).Text(progressValueFloatFormat));
    }
    if (fillImage) fillImage->SetEnabled(!shouldDisableFillOnZeroProgress || progress > 0);
}

}  // namespace Modules::UiKit
