#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// The figure of a pet.
// PROVISIONAL: pets are not there yet.
class PetSkinLink final : public Engine::Component {};

}  // namespace Trazzle
