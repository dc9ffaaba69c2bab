#pragma once

#include <stdexcept>
#include <string>

#include "engine/base/Format.h"

namespace Assertions {

struct AssertionException : std::logic_error {
    using std::logic_error::logic_error;
};

// Each check throws when it fails, with its own text when none is given.
struct Assert {
    static void IsTrue(bool condition, const std::string& message = {}) {
        if (!condition) Fail(message, "Assertion exception.\nExpected: 'true'\nBut was: 'false'");
    }
    static void IsNull(const void* object, const std::string& message = {}) {
        if (object) Fail(message, "Assertion exception.\nExpected: 'null'\nBut was: 'an object'");
    }
    static void IsNotNull(const void* object, const std::string& message = {}) {
        if (!object) Fail(message, "Assertion exception.\nExpected: 'not null'\nBut was: 'null'");
    }
    static void AreEquals(int actual, int expected, const std::string& message = {}) {
        if (actual != expected)
            Fail(message, Engine::Format("Assertion exception.\nExpected: '{0}'\nBut was: '{1}'", expected, actual));
    }
    [[noreturn]] static void Throw(const std::string& message = {}) {
        Fail(message, "Assertion exception was thrown explicitly.");
    }

private:
    [[noreturn]] static void Fail(const std::string& message, const std::string& standard) {
        throw AssertionException(message.empty() ? standard : message);
    }
};

}  // namespace Assertions
