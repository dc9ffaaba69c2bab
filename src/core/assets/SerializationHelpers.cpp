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

void SerializedValue::SetParameterType(SerializedType type) {
    constexpr size_t count = std::variant_size_v<Value>;
    parameterType = type;
    value = MakeOfType(std::min(static_cast<size_t>(type), count) - 1, std::make_index_sequence<count>());
}

void SerializedValue::Fields(Engine::FieldVisitor& visit) {
    FIELDS(parameterName, parameterType);
    if (visit.IsReading()) SetParameterType(parameterType);
    if (std::holds_alternative<std::monostate>(value)) return;
    std::visit(
        [&visit]<class T>(T& held) {
            if constexpr (!std::is_same_v<T, std::monostate>) visit("value", held);
        },
        value);
}

void JSONSerializedValue::Fields(Engine::FieldVisitor& visit) {
    if (visit.IsReading()) *this = {};
    if (write) json = write(value);
    FIELDS(json, type);
}

SerializeUtility::Texts SerializeUtility::Split(const std::string& json) {
    Texts fields;
    const auto tree = nlohmann::ordered_json::parse(json);
    for (const auto& [name, value] : tree.items()) fields.Set(name, value.dump());
    return fields;
}

std::vector<SerializedField> SerializeUtility::Diff(const Texts& original, const Texts& instance) {
    std::vector<SerializedField> fields;
    for (const auto& [name, value] : instance) {
        const std::string* before = original.Find(name);
        if (!before || *before == value) continue;
        fields.push_back({name, value});
        CustomDebug::Log(name + " : " + value);
    }
    return fields;
}

}  // namespace Modules::General::Serialization
