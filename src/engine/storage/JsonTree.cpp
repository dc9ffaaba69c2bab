/*
 * Walks a parsed JSON tree in step with the fields that a record visits. A stack of frames marks
 * the way from the root to the current value: BeginField and BeginElement push one, EndField and
 * EndElement pop it, and the Value methods read the top one. A misfit goes through Mismatch to the
 * virtual Problem, and the derived reader decides whether it is dropped, thrown or reported.
 */
#include "engine/storage/JsonTree.h"

#include <charconv>

namespace Engine {

const Json* TreeReader::Member(std::string_view name) {
    Frame& frame = frames.back();
    const auto* members = frame.value->get_ptr<const Json::object_t*>();
    if (!members) return nullptr;
    const size_t count = members->size();
    for (size_t i = 0; i < count; ++i) {
        // The search starts behind the last hit and wraps round. With 4 members and next at 3, the
        // places tried are 3, 0, 1, 2.
        const size_t place = (frame.next + i) % count;
        const auto& [key, value] = *(members->begin() + static_cast<std::ptrdiff_t>(place));
        if (key != name) continue;
        frame.next = place + 1;
        if (notesUse) {
            frame.used.resize(count);
            frame.used[place] = true;
        }
        return &value;
    }
    return nullptr;
}

bool TreeReader::BeginField(std::string_view name) {
    const Json* value = Member(name);
    // A missing member pushes no frame, so EndField may follow only a true result.
    if (value) frames.push_back({value, name});
    return value != nullptr;
}

void TreeReader::Value(bool& value) {
    if (!Current().is_boolean()) return Mismatch("true or false");
    value = Current().get<bool>();
}

void TreeReader::Value(int64_t& value) {
    const Json& json = Current();
    if (const auto* number = json.get_ptr<const Json::number_float_t*>()) {
        // 1e3 is taken as 1000, 1.5 is refused. The limit lies just below 2^53, up to which a
        // double holds each whole number exactly.
        if (*number != std::trunc(*number) || std::abs(*number) > 9e15) return Mismatch("a whole number");
        value = static_cast<int64_t>(*number);
    } else if (!json.is_number_integer() || (json.is_number_unsigned() && json.get<uint64_t>() > INT64_MAX)) {
        Mismatch("a whole number");
    } else {
        value = json.get<int64_t>();
    }
}

// A large one was once written as a negative number with the same bits.
void TreeReader::Unsigned(uint64_t& value) {
    if (!Current().is_number_integer()) return FieldVisitor::Unsigned(value);
    // A negative one wraps round: -1 becomes 18446744073709551615.
    value = Current().get<uint64_t>();
}

void TreeReader::Value(float& value) {
    double wide = value;
    // When this refuses the value, wide still holds the old float, and the rest writes it back
    // unchanged.
    Value(wide);
    // The largest float is written a little rounded, which may be above it.
    constexpr double largest = std::numeric_limits<float>::max();
    // 3.4028235e38 is slightly above the largest float but within the margin, and the clamp brings
    // it back into range before the cast.
    if (std::isfinite(wide) && std::abs(wide) > largest * (1 + 1e-7)) return Mismatch("a smaller number");
    value = static_cast<float>(std::isfinite(wide) ? std::clamp(wide, -largest, largest) : wide);
}

void TreeReader::Value(double& value) {
    if (!Current().is_number()) return Mismatch("a number");
    value = Current().get<double>();
}

void TreeReader::Value(std::string& value) {
    const auto* text = Current().get_ptr<const std::string*>();
    if (!text) return Mismatch("a text");
    value = *text;
}

void TreeReader::Value(DateTime& value) {
    // Saved records mark their dates, and mean them in the player's own time.
    const bool isMarked = Current().is_object();
    const Json* iso = isMarked ? Member("iso") : &Current();
    const auto* text = iso ? iso->get_ptr<const std::string*>() : nullptr;
    const std::optional<DateTime> time = text ? DateTime::Parse(*text) : std::nullopt;
    if (!time) return Mismatch("a date such as \"2026-12-31T10:15:30Z\"");
    // Zero ticks are kept away from ToLocal, since a shift by the time zone could make them differ
    // from MinValue.
    const bool isNever = time->Ticks() == 0;
    value = isNever ? DateTime::MinValue() : isMarked ? time->ToLocal() : *time;
}

void TreeReader::Value(Guid& value) {
    const auto* text = Current().get_ptr<const std::string*>();
    const Guid guid = text ? Guid::Parse(*text) : Guid();
    // An empty result means a failed parse, unless the text is empty or spells the empty
    // identifier itself.
    if (!text || (guid.IsEmpty() && !text->empty() && *text != Guid().Text())) return Mismatch("an identifier");
    value = guid;
}

void TreeReader::Value(Color& value) {
    if (Current().is_null()) {
        value = Color(0, 0, 0, 0);
        return;
    }
    // The channels are gathered first, so a colour that lacks one leaves the old value whole.
    std::array<float, 4> channels{};
    for (size_t i = 0; i < channels.size(); ++i) {
        const Json* channel = Member(std::string_view("rgba").substr(i, 1));
        if (!channel || !channel->is_number()) return Mismatch("a colour with r, g, b and a");
        channels[i] = channel->get<float>();
    }
    value = Color(channels[0], channels[1], channels[2], channels[3]);
}

void TreeReader::Enum(int64_t& value, const EnumTable& names) {
    const auto* text = Current().get_ptr<const std::string*>();
    // What is no text is read as the number of the member.
    if (!text) return Value(value);
    const std::optional<int64_t> known = names.Parse(*text);
    if (!known) return Mismatch("the name of a member");
    value = *known;
}

bool TreeReader::BeginRecord(std::string_view) {
    if (Current().is_object()) return true;
    Mismatch("a record in braces");
    return false;
}

size_t TreeReader::BeginList(size_t) {
    if (Current().is_array()) return Current().size();
    Mismatch("a list");
    // Not 0, which is the answer for an empty list.
    return Keep;
}

size_t TreeReader::BeginMap(size_t) {
    if (Current().is_object()) return Current().size();
    Mismatch("a map in braces");
    return Keep;
}

bool TreeReader::BeginElement(size_t index) {
    if (Current().is_array()) {
        frames.push_back({&Current()[index], {}, index});
    } else {
        // An ordered object keeps its members in a vector, so the index leads straight to the
        // entry. Its key becomes the name of the frame, where Key finds it.
        const auto& [key, value] =
            *(Current().get_ref<const Json::object_t&>().begin() + static_cast<std::ptrdiff_t>(index));
        frames.push_back({&value, key});
    }
    return true;
}

bool TreeReader::Key(std::string& key) {
    key = frames.back().name;
    return true;
}

bool TreeReader::Key(int64_t& key, const EnumTable* names) {
    const std::string_view text = frames.back().name;
    if (names) {
        const std::optional<int64_t> known = names->Parse(text);
        if (known) return key = *known, true;
    } else {
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
        // The whole text must be used up: "12" is a key, "12a" is not.
        if (error == std::errc() && end == text.data() + text.size()) return true;
    }
    Mismatch(names ? "the name of a member as the key" : "a whole number as the key");
    return false;
}

void TreeReader::ClassName(std::string& name) {
    const Json* given = Member("type");
    // A missing type, or one that is no text, gives an empty name without a Problem.
    name = given && given->is_string() ? given->get<std::string>() : std::string();
}

}  // namespace Engine
