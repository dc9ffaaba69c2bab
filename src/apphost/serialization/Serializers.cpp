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
        auto result = work();
        stream.Close();
        return result;
    } catch (...) {
        Engine::Guarded("closing a stream", [&stream] { stream.Close(); });
        throw;
    }
}

bool Set(const ValueView& value, const Json& tree) {
    if (tree.is_null()) return false;
    value.SetJson(tree.dump());
    return true;
}

std::string BsonOf(const ValueView& value) {
    const std::vector<uint8_t> bytes = Json::to_bson(Json::parse(value.Json()));
    return {bytes.begin(), bytes.end()};
}

bool SetFromBson(const std::string& bytes, const ValueView& value) { return Set(value, Json::from_bson(bytes, false)); }

}  // namespace

void ValueView::SetJson(std::string_view json) const {
    if (!read) throw InvalidOperation("The value is only for reading.");
    if (!read(json)) throw FormatError("This is no JSON.");
}

void JsonkitJsonSerializer::Serialize(Io::Stream& stream, const ValueView& value) const {
    ThenClose(stream, [&] {
        stream.WriteText(value.Json());
        return true;
    });
}

bool JsonkitJsonSerializer::Deserialize(Io::Stream& stream, const ValueView& value) const {
    return ThenClose(stream, [&] {
        std::istringstream text(stream.ReadToEnd());
        Json tree;
        text >> tree;
        return Set(value, tree);
    });
}

std::string JsonkitJsonSerializer::Serialize(const ValueView& value) const { return value.Json(); }

bool JsonkitJsonSerializer::Deserialize(std::string_view text, const ValueView& value) const {
    return Set(value, Json::parse(text));
}

void JsonkitBsonSerializer::Serialize(Io::Stream& stream, const ValueView& value) const {
    ThenClose(stream, [&] {
        stream.WriteText(BsonOf(value));
        return true;
    });
}

bool JsonkitBsonSerializer::Deserialize(Io::Stream& stream, const ValueView& value) const {
    return ThenClose(stream, [&] { return SetFromBson(stream.ReadToEnd(), value); });
}

std::string JsonkitBsonSerializer::Serialize(const ValueView& value) const {
    return Io::Base64::ToBase64(BsonOf(value));
}

bool JsonkitBsonSerializer::Deserialize(std::string_view text, const ValueView& value) const {
    return SetFromBson(Io::Base64::FromBase64(text), value);
}

}  // namespace Modules::Vantor::Serialization
