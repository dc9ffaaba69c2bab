#pragma once

#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

// PROVISIONAL: they hurt nobody yet.
class Spikes : public PhysicalLevelObject {
public:
    Engine::Event<PhysicalLevelObject*> OnShouldConnectObject;  // with what carries them
};

}  // namespace Trazzle
