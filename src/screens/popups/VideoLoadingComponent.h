#pragma once

#include "engine/ui/UiText.h"

namespace Trazzle::Ui {

// Turns and counts the seconds down while a video is loading. Each time it is shown, it begins anew.
class VideoLoadingComponent final : public Engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Turn(float degrees) { loadingCircle->SetLocalEuler({0, 0, degrees}); }
    void Count(float seconds) { counterText->SetText(std::to_string(static_cast<int>(seconds))); }
    void Empty() { counterText->SetText({}); }

    Engine::Ref<Engine::Node> loadingCircle;
    Engine::Ref<Engine::UiText> counterText;
};

}  // namespace Trazzle::Ui
