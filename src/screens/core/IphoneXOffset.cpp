#include "screens/core/IphoneXOffset.h"

#include "engine/base/Fields.h"

namespace Trazzle {

static const Engine::ComponentClass<IphoneXOffset> component("IphoneXOffset");

void IphoneXOffset::Fields(Engine::FieldVisitor& visit) {
    visit("offset", offset);
    visit("targetTransform", targetTransform);
}

Engine::RectTransform& IphoneXOffset::TargetTransform() {
    if (!targetTransform) targetTransform = Get<Engine::RectTransform>();
    return *targetTransform;
}

void IphoneXOffset::ChangeOffset() {}

}  // namespace Trazzle
