#pragma once

#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

// PROVISIONAL: they hurt nobody yet.
class Spikes : public PhysicalLevelObject {};

}  // namespace Trazzle
