/*
 * Checks what players type, loosely during typing and strictly for a finished name. TryGetName
 * trims and joins white space before it checks, so stray blanks are repaired and not reported.
 * Both ways share AreWords and keep no state.
 */
#include "screens/popups/FeedbackValidator.h"

namespace Trazzle::Ui {

namespace {

constexpr size_t longestInput = 1000;
constexpr size_t shortestName = 3;

bool IsSpace(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }
bool IsLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '_';
}

// Words with one blank between them, and perhaps one behind.
bool AreWords(const std::string& text) {
    // Starting as if after a blank refuses a leading one: "ab " passes, " ab" and "a  b" do not.
    // An empty text passes.
    char before = ' ';
    for (const char c : text) {
        if (!IsLetter(c) && (c != ' ' || before == ' ')) return false;
        before = c;
    }
    return true;
}

}  // namespace

bool FeedbackValidator::IsInputValid(const std::string& input) {
    return input.size() <= longestInput && AreWords(input);
}

bool FeedbackValidator::TryDeleteMultipleSpaces(const std::string& input, std::string& output) {
    std::string result;
    bool hasFound = false;
    for (size_t i = 0; i < input.size();) {
        size_t end = i;
        while (end < input.size() && IsSpace(input[end])) ++end;
        // A single tab is no run and stays, so AreWords refuses it later.
        const bool isRun = end - i > 1;
        result += isRun ? ' ' : input[i];
        hasFound |= isRun;
        i = isRun ? end : i + 1;
    }
    // Written only at the end, so input and output may be the same string.
    output = std::move(result);
    return hasFound;
}

FeedbackValidator::Error FeedbackValidator::TryGetName(const std::string& input, std::string& name) {
    name.clear();
    size_t begin = 0;
    size_t end = input.size();
    while (begin < end && IsSpace(input[begin])) ++begin;
    while (end > begin && IsSpace(input[end - 1])) --end;
    std::string cleaned;
    TryDeleteMultipleSpaces(input.substr(begin, end - begin), cleaned);
    if (cleaned.empty()) return Error::IsEmpty;
    // Checked before the length: "a!" is BadFormat, not TooShort.
    if (!AreWords(cleaned)) return Error::BadFormat;
    if (cleaned.size() < shortestName) return Error::TooShort;
    name = std::move(cleaned);
    return Error::None;
}

}  // namespace Trazzle::Ui
