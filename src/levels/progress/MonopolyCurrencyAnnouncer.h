#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// Shows what was won on the board, where it was won.
// PROVISIONAL: shows nothing.
class MonopolyCurrencyAnnouncer final : public Engine::Component {};

}  // namespace Trazzle
