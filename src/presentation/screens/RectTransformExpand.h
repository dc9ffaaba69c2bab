#pragma once

#include "engine/ui/UiText.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// Keeps a frame as large as the text in it.
class RectTransformExpand final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    void Initialize() override;
    void Deinitialize() override;
    void Refresh();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void TextToCheck_OnPreRender();

    Engine::Ref<Engine::RectTransform> currentRectTransform;
    Engine::Ref<Engine::UiText> textToCheck;
    Engine::Vector2 expandFactor{1, 1};
};

}  // namespace Trazzle
