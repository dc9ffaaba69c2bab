#include "core/ext/Assert.h"

#include <execinfo.h>

#include <cstdlib>
#include <memory>

#include "engine/base/Format.h"

// Functions of this section are left out of stack traces. The linker marks its ends.
#define HIDDEN_FROM_TRACE __attribute__((noinline, section("hidden_from_trace")))
extern "C" const char __start_hidden_from_trace, __stop_hidden_from_trace;

namespace Assertions {

namespace {

bool IsHidden(const void* frame) {
    const auto* code = static_cast<const char*>(frame) - 1;  // a frame holds where its call returns to
    return code >= &__start_hidden_from_trace && code < &__stop_hidden_from_trace;
}

[[noreturn]] HIDDEN_FROM_TRACE void Fail(const std::string& message, const std::string& standard) {
    throw AssertionException(message.empty() ? standard : message);
}

}  // namespace

HIDDEN_FROM_TRACE AssertionException::AssertionException(const std::string& message)
    : std::logic_error(message), frames(64) {
    frames.resize(static_cast<size_t>(backtrace(frames.data(), static_cast<int>(frames.size()))));
}

const std::string& AssertionException::StackTrace() const {
    if (stacktrace.empty()) stacktrace = ExceptionExtensions::GetStackTraceWithoutHiddenMethods(*this);
    return stacktrace;
}

std::string ExceptionExtensions::GetStackTraceWithoutHiddenMethods(const AssertionException& exception) {
    const std::vector<void*>& frames = exception.frames;
    const std::unique_ptr<char*, decltype(&std::free)> lines(
        backtrace_symbols(frames.data(), static_cast<int>(frames.size())), &std::free);
    std::string trace;
    for (size_t i = 0; lines && i < frames.size(); ++i) {
        if (!IsHidden(frames[i])) trace += Engine::Format("{0}\n", lines.get()[i]);
    }
    return trace;
}

HIDDEN_FROM_TRACE void Assert::IsTrue(bool condition, const std::string& message) {
    if (!condition) Fail(message, "Assertion exception.\nExpected: 'true'\nBut was: 'false'");
}

HIDDEN_FROM_TRACE void Assert::IsNull(const void* object, const std::string& message) {
    if (object) Fail(message, "Assertion exception.\nExpected: 'null'\nBut was: 'an object'");
}

HIDDEN_FROM_TRACE void Assert::IsNotNull(const void* object, const std::string& message) {
    if (!object) Fail(message, "Assertion exception.\nExpected: 'not null'\nBut was: 'null'");
}

HIDDEN_FROM_TRACE void Assert::AreEquals(int actual, int expected, const std::string& message) {
    if (actual != expected)
        Fail(message, Engine::Format("Assertion exception.\nExpected: '{0}'\nBut was: '{1}'", expected, actual));
}

HIDDEN_FROM_TRACE void Assert::Throw(const std::string& message) {
    Fail(message, "Assertion exception was thrown explicitly.");
}

}  // namespace Assertions
