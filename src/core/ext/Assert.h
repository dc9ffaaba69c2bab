#pragma once

#include <stdexcept>
#include <string>
#include <vector>

namespace Assertions {

// Knows where it was thrown.
class AssertionException : public std::logic_error {
public:
    explicit AssertionException(const std::string& message);
    // Put together on the first call.
    const std::string& StackTrace() const;

private:
    friend struct ExceptionExtensions;
    std::vector<void*> frames;
    mutable std::string stacktrace;
};

struct ExceptionExtensions {
    // A line for each function, the innermost first, without the checks themselves.
    static std::string GetStackTraceWithoutHiddenMethods(const AssertionException& exception);
};

// Each check throws when it fails, with its own text when none is given.
struct Assert {
    static void IsTrue(bool condition, const std::string& message = {});
    static void IsNull(const void* object, const std::string& message = {});
    static void IsNotNull(const void* object, const std::string& message = {});
    static void AreEquals(int actual, int expected, const std::string& message = {});
    [[noreturn]] static void Throw(const std::string& message = {});
};

}  // namespace Assertions
