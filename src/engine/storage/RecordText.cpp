/*
 * Turns records into their text form and back. Writing passes the caller's fields to a text
 * writer. Reading first parses the whole text into a tree, by recursive descent over one shared
 * position, and only then lets a tree reader fill the fields. So a text that is broken near its
 * end is refused before a field is touched. A parser method that meets a fault returns false, and
 * its callers pass that up to the top.
 */
#include "engine/storage/RecordText.h"

#include <charconv>

#include "engine/base/Utf8.h"
#include "engine/storage/JsonTree.h"
#include "engine/storage/TextWriter.h"

namespace Engine {

namespace {

// Reads the text into the same tree that ordinary JSON gives.
class Parser {
public:
    explicit Parser(std::string_view text) : text(text) {}

    // Nothing for a text that breaks the form anywhere.
    std::optional<Json> Parse() {
        Json value;
        if (!ReadValue(value, 0)) return std::nullopt;
        SkipBlanks();
        // Anything but blanks behind the value refuses the text: "{} x" gives nothing.
        return place == text.size() ? std::optional<Json>(std::move(value)) : std::nullopt;
    }

private:
    static constexpr int deepest = 200;

    bool ReadValue(Json& value, int depth) {
        // Bounds the recursion, so that a long run of "[" cannot exhaust the stack.
        if (depth > deepest) return false;
        if (Take('{')) return ReadMembers(value = Json::object(), depth);
        if (Take('[')) return ReadElements(value = Json::array(), depth);
        if (Take('"')) return ReadText(value = std::string());
        return ReadWord(value);
    }

    bool ReadMembers(Json& value, int depth) {
        auto& members = value.get_ref<Json::object_t&>();
        if (Take('}')) return true;
        do {
            Json key = std::string();
            if (Take('"')) {
                if (!ReadText(key)) return false;
            } else {
                // A key without quotes runs up to the next delimiter: {3:"a"} gives the key "3".
                key = std::string(Word());
            }
            Json member;
            if (!Take(':') || !ReadValue(member, depth + 1)) return false;
            // Appended without a search for the same key, so a repeated key stands twice.
            members.emplace_back(std::move(key.get_ref<std::string&>()), std::move(member));
        } while (Take(','));
        return Take('}');
    }

    bool ReadElements(Json& value, int depth) {
        if (Take(']')) return true;
        do {
            Json element;
            // After a comma another element must come: in [1,] the empty word before the bracket
            // is no number, so the text is refused.
            if (!ReadValue(element, depth + 1)) return false;
            value.push_back(std::move(element));
        } while (Take(','));
        return Take(']');
    }

    bool ReadText(Json& value) {
        auto& result = value.get_ref<std::string&>();
        while (place < text.size()) {
            const char c = text[place++];
            if (c == '"') return true;
            if (c != '\\') {
                result += c;
            } else if (!ReadEscape(result)) {
                return false;
            }
        }
        return false;
    }

    bool ReadEscape(std::string& result) {
        // A letter and its meaning stand at the same index in the two lists: n is at 5, and so is
        // the line feed. At the end of the text a blank stands in for the letter; it is not in the
        // list and fails.
        static constexpr std::string_view letters = "\"\\/bfnrt";
        static constexpr std::string_view meanings = "\"\\/\b\f\n\r\t";
        const char letter = place < text.size() ? text[place++] : ' ';
        if (letter != 'u') {
            const size_t meaning = letters.find(letter);
            if (meaning != std::string_view::npos) result += meanings[meaning];
            return meaning != std::string_view::npos;
        }
        char32_t unit = 0;
        if (!ReadUnit(unit)) return false;
        // Two units of 16 bits make one character; half of a pair is none.
        if (unit >= 0xd800 && unit < 0xdc00 && text.substr(place, 2) == "\\u") {
            const size_t behindFirst = place;
            char32_t second = 0;
            place += 2;
            if (!ReadUnit(second)) return false;
            if (second >= 0xdc00 && second < 0xe000) {
                unit = 0x10000 + ((unit - 0xd800) << 10) + (second - 0xdc00);
            } else {
                // The second unit is no partner, so it is read again as an escape of its own, and
                // the first becomes U+FFFD.
                place = behindFirst;
            }
        }
        AppendCharacter(result, unit >= 0xd800 && unit < 0xe000 ? 0xfffd : unit);
        return true;
    }

    bool ReadUnit(char32_t& unit) {
        const std::string_view digits = text.substr(place, 4);
        uint32_t number = 0;
        const char* end = digits.data() + digits.size();
        // from_chars stops at the first character that is no hex digit, so it must have reached
        // the end of all four.
        if (digits.size() < 4 || std::from_chars(digits.data(), end, number, 16).ptr != end) return false;
        place += 4;
        unit = number;
        return true;
    }

    // A number, or null, true, false.
    bool ReadWord(Json& value) {
        const std::string_view word = Word();
        if (word == "null" || word == "true" || word == "false") {
            if (word != "null") value = word == "true";
            return true;
        }
        const auto isNumber = [&](auto number) {
            const char* end = word.data() + word.size();
            const auto result = std::from_chars(word.data(), end, number);
            if (result.ec != std::errc() || result.ptr != end) return false;
            value = number;
            return true;
        };
        // Whole numbers are tried first to keep all their digits: 18446744073709551615 is too
        // large for int64_t but fits uint64_t, while 1.5 leaves a rest behind the 1 and becomes a
        // double. -0 goes straight to double, as an integer would lose its sign.
        return (word != "-0" && (isNumber(int64_t()) || isNumber(uint64_t()))) || isNumber(double());
    }

    std::string_view Word() {
        SkipBlanks();
        const size_t end = std::min(text.find_first_of(" \t\r\n,:]}", place), text.size());
        const std::string_view word = text.substr(place, end - place);
        place = end;
        return word;
    }

    void SkipBlanks() { place = std::min(text.find_first_not_of(" \t\r\n", place), text.size()); }
    bool Take(char c) {
        SkipBlanks();
        if (place == text.size() || text[place] != c) return false;
        ++place;
        return true;
    }

    std::string_view text;
    size_t place = 0;
};

}  // namespace

std::string RecordText::WriteFields(const std::function<void(FieldVisitor&)>& write) {
    TextWriter writer({.isRecordText = true});
    write(writer);
    return writer.Take();
}

bool RecordText::ReadFields(std::string_view text, const std::function<void(FieldVisitor&)>& read) {
    const std::optional<Json> tree = Parser(text).Parse();
    if (!tree) return false;
    TreeReader reader(*tree);
    read(reader);
    return !reader.IsRefused();
}

}  // namespace Engine
