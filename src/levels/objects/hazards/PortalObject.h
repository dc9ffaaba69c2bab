#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

enum class PortalObjectType { None = 0, First = 1, Second = 2 };
ENUM_NAMES(PortalObjectType, None, First, Second)

// One of two doors: what goes in here comes out there.
// PROVISIONAL: nothing goes through.
class PortalObject final : public Engine::Component {
public:
    using Type = PortalObjectType;

    void Initialize(Type value) { type = value; }
    Type CurrentType() const { return type; }

private:
    Type type = Type::None;
};

}  // namespace Trazzle
