#pragma once

#include "engine/base/Listening.h"
#include "engine/base/Tracked.h"

namespace Trazzle {

class Pet;

// One concern of a pet.
class PetComponent : public Engine::Listener {
public:
    // Overrides call this first.
    virtual void Initialize(Pet& pet) { mainPet = &pet; }
    virtual void Deinitialize() {}

protected:
    Pet* mainPet = nullptr;
};

}  // namespace Trazzle
