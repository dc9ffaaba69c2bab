#include "engine/storage/TextWriter.h"

#include <fmt/format.h>

#include "engine/base/Format.h"
#include "engine/base/Utf8.h"

namespace Engine {

namespace {

// In units of 16 bits: a character beyond them takes two escapes.
void AppendEscape(std::string& text, char32_t character) {
    if (character >= 0x10000) {
        AppendEscape(text, 0xd800 + ((character - 0x10000) >> 10));
        AppendEscape(text, 0xdc00 + (character & 0x3ff));
    } else {
        text += fmt::format("\\u{:04x}", static_cast<uint32_t>(character));
    }
}

}  // namespace

bool TextWriter::BeginField(std::string_view name) {
    fieldStarts.push_back(text.size());
    if (text.back() != '{') text += ',';
    Quote(name);
    text += ':';
    return true;
}

void TextWriter::EndField() {
    const bool isNull = std::string_view(text).ends_with(":null");
    if (isNull && style.isRecordText) text.resize(fieldStarts.back());
    fieldStarts.pop_back();
}

bool TextWriter::Present(bool isPresent) {
    if (!isPresent) text += "null";
    return isPresent;
}

void TextWriter::Value(float& value) {
    text += std::isfinite(value) || style.isRecordText ? NumberText(value) : "null";
}

void TextWriter::Value(double& value) {
    text += std::isfinite(value) || style.isRecordText ? NumberText(value) : "null";
}

void TextWriter::Value(DateTime& value) {
    if (!style.isRecordText) return Quote(value.IsoText());
    text += "{\"__type\":\"DateTime\",\"iso\":\"" + value.ToUtc().IsoText() + "\"}";
}

void TextWriter::Value(Color& value) {
    if (style.isRecordText) return FieldVisitor::Value(value);
    BeginRecord({});
    (*this)("a", value.a);
    (*this)("r", value.r);
    (*this)("g", value.g);
    (*this)("b", value.b);
    EndRecord();
}

bool TextWriter::BeginRecord(std::string_view tag) {
    text += '{';
    const auto mark = [this](std::string_view name, std::string value) {
        if (!value.empty()) (*this)(name, value);
    };
    mark("type", std::exchange(className, {}));
    if (style.isRecordText) mark("__type", std::string(tag));
    return true;
}

size_t TextWriter::BeginList(size_t size) {
    text += '[';
    return size;
}

size_t TextWriter::BeginMap(size_t size) {
    text += '{';
    return size;
}

bool TextWriter::BeginElement(size_t index) {
    if (index > 0) text += ',';
    return true;
}

bool TextWriter::Key(std::string& key) {
    Quote(key);
    text += ':';
    return true;
}

bool TextWriter::Key(int64_t& key, const EnumTable* names) {
    if (style.isRecordText) {
        text += std::to_string(key) + ":";
        return true;
    }
    std::string name = names ? names->NameOf(key) : std::to_string(key);
    return Key(name);
}

void TextWriter::Quote(std::string_view value) {
    static constexpr std::string_view special = "\"\\\b\f\n\r\t";
    static constexpr std::string_view letters = "\"\\bfnrt";
    text += '"';
    for (size_t i = 0; i < value.size();) {
        const char c = value[i];
        if (const size_t place = special.find(c); place != std::string_view::npos) {
            text += '\\';
            text += letters[place];
            ++i;
        } else if (c >= 32 && c < 127) {
            text += c;
            ++i;
        } else {
            const char32_t character = NextCharacter(value, i);
            if (character < 32 || character == 127 || style.isRecordText) {
                AppendEscape(text, character);
            } else {
                AppendCharacter(text, character);
            }
        }
    }
    text += '"';
}

}  // namespace Engine
