#pragma once

#include <stdexcept>
#include <string>

namespace Foundation {

// What was asked cannot be done in the present state.
struct InvalidOperation : std::logic_error {
    using std::logic_error::logic_error;
};

// The object was used after its disposal.
struct ObjectDisposed : InvalidOperation {
    explicit ObjectDisposed(const std::string& name)
        : InvalidOperation("Cannot access a disposed object: " + name), name(name) {}
    std::string name;
};

}  // namespace Foundation
