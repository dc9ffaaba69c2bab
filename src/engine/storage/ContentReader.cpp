/*
 * Reads authored JSON through the calls of a field visitor and reports what does not fit, with
 * file and place. ReadFields parses the text, hands a ContentTree to the caller's function and
 * answers whether it went without problems. ContentTree adds the forms people write by hand to
 * TreeReader: records as arrays, colours as hex text, enums by name and references by path. Its
 * stack of frames follows the value being read, and Place turns that stack into the position named
 * in a report.
 */
#include "engine/storage/ContentReader.h"

#include <cxxabi.h>

#include <charconv>

#include "engine/base/Log.h"
#include "engine/storage/ContentTree.h"

namespace Engine {

namespace {

// Engine::Node becomes Node. Without a colon rfind gives npos, and npos + 1 wraps to 0, so the
// whole text is kept. The demangled text comes from malloc and must go back through free.
std::string ShortNameOf(const std::type_info& type) {
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                      std::free);
    const std::string text = name ? name.get() : type.name();
    return text.substr(text.rfind(':') + 1);
}

// Gives nothing both for a value that is no text and for an unknown name, so callers report the
// two alike.
std::optional<int64_t> NamedMember(const Json& json, const EnumTable& names) {
    const auto* text = json.get_ptr<const std::string*>();
    if (!text) return std::nullopt;
    for (const EnumTable::Entry& entry : names.Entries()) {
        if (entry.name == *text) return entry.value;
    }
    return std::nullopt;
}

std::string Expected(const EnumTable& names) {
    std::string text = "expected one of";
    for (const EnumTable::Entry& entry : names.Entries()) text += (text.back() == 'f' ? " " : ", ") + entry.name;
    return text;
}

}  // namespace

void ContentReader::Report(const std::string& file, const std::string& field, const std::string& problem) {
    const std::string text = file + ": " + (field.empty() ? "" : field + ": ") + problem;
    Log::Once(LogType::Error, text);
    OnProblem.Raise(text);
}

// When the text does not parse, read is never called. False after read has run means that problems
// were reported on the way.
bool ContentReader::ReadFields(const std::string& file, const std::string& json,
                               const std::function<void(FieldVisitor&)>& read) {
    const std::optional<Json> tree = ParseContent(file, json);
    if (!tree) return false;
    ContentTree reader(*tree, file);
    read(reader);
    return !reader.HasProblems();
}

std::optional<Json> ParseContent(const std::string& file, const std::string& json) {
    try {
        return Json::parse(json);
    } catch (const Json::exception& error) {
        const std::string text = error.what();  // "[json.exception...] parse error at line 3, column 5: ..."
        ContentReader::Report(file, {}, text.substr(std::min(text.find("] ") + 2, text.size())));
        return std::nullopt;
    }
}

ContentTree::ContentTree(const Json& json, std::string file, std::string place, Node* root)
    : TreeReader(json), file(std::move(file)), place(std::move(place)), root(root) {
    notesUse = true;
}

void ContentTree::Allow(std::initializer_list<std::string_view> names) {
    for (std::string_view name : names) Member(name);
}

// A record may also be an array, whose values go to the fields in the order they are asked for:
// with [1, 2] the first field gets 1, the second 2, and a third gets false. Changing the order of
// the visits therefore changes what such content means.
bool ContentTree::BeginField(std::string_view name) {
    Frame& frame = frames.back();
    if (!frame.value->is_array()) return TreeReader::BeginField(name);
    if (frame.next >= frame.value->size()) return false;
    // Fetched before push_back, which may move the frames and leave the reference to the current
    // one dangling.
    const Json& value = (*frame.value)[frame.next++];
    frames.push_back({&value, name});
    return true;
}

// An array has no place for a tag, so it is accepted without comparing one.
bool ContentTree::BeginRecord(std::string_view tag) { return Current().is_array() || TreeReader::BeginRecord(tag); }

void ContentTree::CheckUnused() {
    const Frame& frame = frames.back();
    // If two fields were read from [1, 2, 3], next stands at 2 and the third value is reported.
    if (frame.value->is_array() && frame.next < frame.value->size())
        Problem("expected only " + std::to_string(frame.next) + " values");
    if (!frame.value->is_structured()) Mismatch("a record in braces");
    if (!frame.value->is_object()) return;
    size_t index = 0;
    for (const auto& [name, value] : frame.value->items()) {
        // The marks run parallel to the members in the order of items(). They may be fewer than
        // the members, and a member beyond their end counts as unused.
        const bool isUsed = index < frame.used.size() && frame.used[index];
        if (!isUsed) Problem("there is no field \"" + name + "\"");
        ++index;
    }
}

// Curves have steps, which are slopes without an end.
void ContentTree::Value(float& value) {
    // JSON has no number for infinity, so it is written as text.
    if (Current() == "Infinity") {
        value = std::numeric_limits<float>::infinity();
    } else {
        TreeReader::Value(value);
    }
}

void ContentTree::Value(Color& value) {
    const auto* text = Current().get_ptr<const std::string*>();
    uint32_t digits = 0;
    const bool hasLength = text && text->starts_with('#') && (text->size() == 7 || text->size() == 9);
    const char* end = hasLength ? text->data() + text->size() : nullptr;
    // The parse must stop exactly at the end, which refuses "#ffcc0g" although its first five
    // digits are good. The length test comes first because text may be null.
    if (!hasLength || std::from_chars(text->data() + 1, end, digits, 16).ptr != end)
        return Mismatch("a colour such as \"#ffcc00\" or \"#ffcc0080\"");
    const bool hasAlpha = text->size() == 9;
    // With eight digits the last two are the alpha: "#ffcc0080" gives the colour ffcc00 and 128 /
    // 255, about 0.5. With six the alpha is 1.
    value = Color::Hex(hasAlpha ? digits >> 8 : digits, hasAlpha ? float(digits & 255) / 255 : 1);
}

// Takes one name or a list of names, whose values are joined bit by bit: members 1 and 4 give 5,
// an empty list gives 0. The value is written only when every name is known.
void ContentTree::Enum(int64_t& value, const EnumTable& names) {
    int64_t flags = 0;
    const Json single = Json::array({Current()});
    for (const Json& name : Current().is_array() ? Current() : single) {
        const std::optional<int64_t> member = NamedMember(name, names);
        if (!member) return Problem(Expected(names) + ", not " + name.dump());
        flags |= *member;
    }
    value = flags;
}

bool ContentTree::Key(int64_t& key, const EnumTable* names) {
    if (!names) return TreeReader::Key(key, names);
    // The key is the name under which the current frame was entered, not the value it holds. An
    // unknown name leaves the key as it was.
    const std::string name(frames.back().name);
    const std::optional<int64_t> member = NamedMember(name, *names);
    if (!member) return Problem(Expected(*names) + ", not \"" + name + "\""), false;
    key = *member;
    return true;
}

void ContentTree::Reference(ReferenceSlot& slot) {
    if (Current().is_null()) {
        slot.Set(nullptr);
        return;
    }
    const auto* path = Current().get_ptr<const std::string*>();
    if (!path) return Mismatch("the path of an asset, or of a node after \"@\"");
    Object* target = Find(*path);
    // An empty target has already been reported by Find, so only a target that the slot refuses is
    // reported here.
    if (target && !slot.Set(target)) Problem(*path + " is no " + ShortNameOf(slot.Type()));
}

Object* ContentTree::Find(const std::string& path) {
    // The rest after "@" is a path from the root, and "@" alone is the root itself. A reader made
    // without a root finds nothing for such paths.
    if (path.starts_with('@')) {
        Object* part = root ? FindPart(*root, std::string_view(path).substr(1)) : nullptr;
        if (!part) Problem("there is nothing at " + path);
        return part;
    }
    Asset* asset = Assets::Find(path);
    if (!asset) Problem((Assets::Exists(path) ? "cannot load " : "there is no asset ") + path);
    return asset;
}

void ContentTree::Problem(const std::string& text) {
    hasProblems = true;
    ContentReader::Report(file, Place(), text);
}

std::string ContentTree::Place() const {
    std::string text = place;
    // The outermost frame is the whole content and adds nothing. An element of a list shows its
    // index and a field its name, as in "points[2].x"; a field read from an array record has a
    // name and so is shown by it.
    for (size_t i = 1; i < frames.size(); ++i) {
        const bool isInList = frames[i - 1].value->is_array() && frames[i].name.empty();
        if (isInList) {
            text += "[" + std::to_string(frames[i].index) + "]";
        } else {
            text += (text.empty() ? "" : ".") + std::string(frames[i].name);
        }
    }
    return text;
}

}  // namespace Engine
