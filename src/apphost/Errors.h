#pragma once

#include <exception>
#include <stdexcept>
#include <string>

#include "core/async/Task.h"
#include "core/ioc/Errors.h"

namespace Modules::Vantor {

using Foundation::InvalidOperation;
using Foundation::ObjectDisposed;

struct ArgumentNull : std::invalid_argument {
    using std::invalid_argument::invalid_argument;
};
struct InvalidCast : std::logic_error {
    using std::logic_error::logic_error;
};
struct KeyNotFound : std::out_of_range {
    using std::out_of_range::out_of_range;
};
struct NotImplemented : std::logic_error {
    using std::logic_error::logic_error;
};
struct NotSupported : std::logic_error {
    using std::logic_error::logic_error;
};
struct FormatError : std::runtime_error {
    using std::runtime_error::runtime_error;
};
// A file or stream cannot be read or written.
struct IoError : std::runtime_error {
    using std::runtime_error::runtime_error;
};
struct EndOfStream : IoError {
    using IoError::IoError;
};

// Several errors under a text of their own.
class AggregateException final : public Foundation::AggregateError {
public:
    AggregateException(std::string text, std::vector<std::exception_ptr> errors)
        : AggregateError(std::move(errors)), text(std::move(text)) {}
    const char* what() const noexcept override { return text.c_str(); }

private:
    std::string text;
};

// What an error says, and below it what each of several says.
std::string DescribeError(const std::exception_ptr& error);
// Writes it to the log.
void LogException(const std::exception_ptr& error);

}  // namespace Modules::Vantor
