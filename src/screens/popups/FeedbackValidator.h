#pragma once

#include <string>

#include "engine/base/Enum.h"

namespace Trazzle::Ui {

// What players may type: Latin letters, digits, hyphens and underscores, with single blanks between them.
struct FeedbackValidator {
    enum class Error { None = 0, TooShort = 1, IsEmpty = 2, BadFormat = 3 };

    // Whether a text may stand in the field while it is typed; the last blank may still wait for its word.
    static bool IsInputValid(const std::string& input);
    // Makes one blank of each run of white space. False when there was none.
    static bool TryDeleteMultipleSpaces(const std::string& input, std::string& output);
    // A name without blanks around it; empty after an error.
    static Error TryGetName(const std::string& input, std::string& name);
};
ENUM_NAMES(FeedbackValidator::Error, None, TooShort, IsEmpty, BadFormat)

}  // namespace Trazzle::Ui
