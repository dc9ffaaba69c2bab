/*
 * Turns values into JSON or BSON and back, on streams or as text. JsonSerializer picks the first
 * converter that takes the type, or else lets the ValueView write and read itself. The other
 * serializers parse their input into a tree and hand it on as compact JSON, so both formats share
 * the same rules for converters and null. The stream methods do their work inside ThenClose.
 */
#include "apphost/serialization/Serializers.h"

#include <nlohmann/json.hpp>
#include <sstream>

#include "apphost/Errors.h"
#include "apphost/io/Base64.h"
#include "engine/base/Log.h"

namespace Modules::Vantor::Serialization {

namespace {

using Json = nlohmann::ordered_json;

// Closes the stream after the work. What the close itself has to say counts only when all went well until then.
template <class Work>
auto ThenClose(Io::Stream& stream, Work work) {
    try {
        // The result is kept until the stream is closed, so the work must return something; the
        // writers return true just for that.
        auto result = work();
        stream.Close();
        return result;
    } catch (...) {
        Engine::Guarded("closing a stream", [&stream] { stream.Close(); });
        throw;
    }
}

// BSON has no unsigned numbers: a large one is kept as the negative one with the same bits, and read as it was.
Json WithoutUnsigned(Json json) {
    // The largest 64-bit number, 18446744073709551615, becomes -1; a small one such as 5 stays 5.
    if (json.is_number_unsigned()) return static_cast<int64_t>(json.get<uint64_t>());
    if (json.is_structured()) {
        for (Json& value : json) value = WithoutUnsigned(std::move(value));
    }
    return json;
}

}  // namespace

void ValueView::SetJson(std::string_view json) const {
    // A view of a const value has no reader.
    if (!read) throw InvalidOperation("The value is only for reading.");
    if (!read(json)) throw FormatError("This is no JSON.");
}

const JsonkitJson::JsonConverter* JsonSerializer::ConverterOf(const ValueView& value) const {
    // The order of the list matters when two converters take the same type. The pointer returned
    // belongs to the settings, which this serializer keeps alive.
    for (const auto& converter : settings->Converters) {
        if (converter->CanConvert(value.Type())) return converter.get();
    }
    return nullptr;
}

std::string JsonSerializer::Serialize(const ValueView& value) const {
    const JsonkitJson::JsonConverter* converter = ConverterOf(value);
    return converter ? converter->WriteJson(value) : value.Json();
}

bool JsonSerializer::Deserialize(std::string_view json, const ValueView& value) const {
    // Converters come before the test for null: null makes a colour of zeros and gives true, while
    // a value without a converter stays untouched and gives false.
    if (const JsonkitJson::JsonConverter* converter = ConverterOf(value)) {
        converter->ReadJson(json, value);
        return true;
    }
    // Compares the exact text, without regard for spaces around it. The serializers below pass the
    // output of dump(), which has none.
    if (json == "null") return false;
    value.SetJson(json);
    return true;
}

JsonSettingsPointer JsonkitJsonSerializerBase::CreateDefaultSettings() {
    return std::make_shared<const JsonSerializerSettings>(
        JsonSerializerSettings{{std::make_shared<const JsonkitJson::ColorConverter>()}});
}

std::unique_ptr<JsonSerializer> JsonkitJsonSerializerBase::CreateDefaultSerializer() const {
    return std::make_unique<JsonSerializer>(serializerSettings);
}

// JSON

void JsonkitJsonSerializer::Serialize(Io::Stream& stream, const ValueView& value) const {
    ThenClose(stream, [&] {
        stream.WriteText(CreateDefaultSerializer()->Serialize(value));
        return true;
    });
}

bool JsonkitJsonSerializer::Deserialize(Io::Stream& stream, const ValueView& value) const {
    return ThenClose(stream, [&] {
        std::istringstream text(stream.ReadToEnd());
        Json tree;
        // Reads one JSON value and stops there, which is why more may follow in the stream.
        // Json::parse in the text version throws on anything but whitespace after the value.
        text >> tree;
        return CreateDefaultSerializer()->Deserialize(tree.dump(), value);
    });
}

std::string JsonkitJsonSerializer::Serialize(const ValueView& value) const {
    // Does not go through CreateDefaultSerializer, so a subclass that overrides it changes the
    // stream methods only. The BSON text methods do follow it, as they work through a stream.
    return JsonSerializer(serializerSettings).Serialize(value);
}

bool JsonkitJsonSerializer::Deserialize(std::string_view text, const ValueView& value) const {
    return JsonSerializer(serializerSettings).Deserialize(Json::parse(text).dump(), value);
}

// BSON

void JsonkitBsonSerializer::Serialize(Io::Stream& stream, const ValueView& value) const {
    ThenClose(stream, [&] {
        // BSON needs an object at the top: a list, a plain number or null makes to_bson throw, and
        // nothing is written.
        stream.Write(Json::to_bson(WithoutUnsigned(Json::parse(CreateDefaultSerializer()->Serialize(value)))));
        return true;
    });
}

bool JsonkitBsonSerializer::Deserialize(Io::Stream& stream, const ValueView& value) const {
    return ThenClose(stream, [&] {
        // With false, from_bson accepts bytes after the document.
        return CreateDefaultSerializer()->Deserialize(Json::from_bson(stream.ReadToEnd(), false).dump(), value);
    });
}

std::string JsonkitBsonSerializer::Serialize(const ValueView& value) const {
    Io::MemoryStream bytes;
    Serialize(bytes, value);
    // The stream is closed by now, but a MemoryStream keeps its bytes.
    return Io::Base64::ToBase64(bytes.Bytes());
}

bool JsonkitBsonSerializer::Deserialize(std::string_view text, const ValueView& value) const {
    Io::MemoryStream bytes(Io::Base64::FromBase64(text));
    return Deserialize(bytes, value);
}

}  // namespace Modules::Vantor::Serialization
