#pragma once

#include "engine/ui/RectTransform.h"

namespace Trazzle {

// Shows one reward among several.
// PROVISIONAL: it has its place only.
class UiRewardItem : public Engine::Component {
public:
    Engine::RectTransform* MainTransform() const { return mainTransform.Get(); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(mainTransform); }

private:
    Engine::Ref<Engine::RectTransform> mainTransform;
};

}  // namespace Trazzle
