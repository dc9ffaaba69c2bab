#include "core/assets/SerializationHelpers.h"

#include <nlohmann/json.hpp>

#include "core/store/CustomDebug.h"

namespace Modules::General::Serialization {

namespace {

template <size_t... I>
SerializedValue::Value MakeOfType(size_t type, std::index_sequence<I...>) {
    SerializedValue::Value made;
    (void)((type == I && (made.emplace<I>(), true)) || ...);
    return made;
}

}  // namespace

void SerializedValue::Fields(Engine::FieldVisitor& visit) {
    visit("parameterName", parameterName);
    SerializedType type = ParameterType();
    visit("parameterType", type);
    if (visit.IsReading())
        value = MakeOfType(static_cast<size_t>(type) - 1, std::make_index_sequence<std::variant_size_v<Value>>());
    std::visit([&visit](auto& held) { visit("value", held); }, value);
}

std::vector<SerializedField> DiffTexts(const std::string& original, const std::string& instance) {
    using Json = nlohmann::ordered_json;
    const Json before = Json::parse(original), after = Json::parse(instance);
    std::vector<SerializedField> fields;
    for (const auto& [name, value] : after.items()) {
        if (!before.contains(name) || before[name] == value) continue;
        fields.push_back({name, value.dump()});
        CustomDebug::Log(name + " : " + value.dump());
    }
    return fields;
}

}  // namespace Modules::General::Serialization
