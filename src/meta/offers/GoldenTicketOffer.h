#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

// The offer of a season pass for a limited time.
// PROVISIONAL: it is never made.
class GoldenTicketOffer final : public Engine::Tracked {
public:
    void Initialize() {}
};

}  // namespace Trazzle
