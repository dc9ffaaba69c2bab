#pragma once

#include <cstddef>

#include "engine/base/Tracked.h"

namespace Engine {

// Anything the engine can destroy: nodes, components, assets. Referred to by Ref, compared by identity.
class Object : public Tracked {
public:
    // What can be found through this object: a node's components, a template's root and its components.
    virtual size_t PartCount() const { return 0; }
    virtual Object* Part(size_t) const { return nullptr; }
};

}  // namespace Engine
