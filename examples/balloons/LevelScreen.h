#pragma once

#include "engine/ui/UiText.h"
#include "uikit/core/UiBaseItem.h"

namespace Balloons {

// Balloons rise, and a finger pops them. When enough have popped, the screen closes.
class LevelScreen final : public Modules::UiKit::UiScreen {
public:
    void Initialize(Settings settings, StateEvents stateEvents) override;
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void LetOneRise();
    void Pop(Engine::Node& popped);

    Engine::Ref<Engine::Node> balloon;
    Engine::Ref<Engine::Node> sky;
    Engine::Ref<Engine::UiText> counter;
    int left = 0;
    float secondsToNext = 0;
};

}  // namespace Balloons
