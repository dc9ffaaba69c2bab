#pragma once

#include <functional>
#include <optional>

#include "core/async/Task.h"

namespace Foundation {

// Does one thing after the other: asks for the next task when the last is over, until there is none. The first error
// ends it. For the main thread.
Task<> InTurn(std::function<std::optional<Task<>>()> next);

}  // namespace Foundation
