/*
 * Decides by exact type which colours and vectors a converter takes, and reads them strictly. Both
 * converters read through ReadNumbers, which checks each wanted member and hands the value a JSON
 * object of just those.
 */
#include "apphost/serialization/JsonConverters.h"

#include <nlohmann/json.hpp>

#include "apphost/Errors.h"

namespace Modules::Vantor::Serialization::JsonkitJson {

using Engine::Color;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Each number has a name of one letter.
void ReadNumbers(std::string_view json, std::string_view names, const ValueView& value) {
    const auto given = nlohmann::json::parse(json);
    nlohmann::json numbers;
    for (const char letter : names) {
        const std::string name(1, letter);
        // A missing member throws and extra ones are dropped: for "xy", {"x":1,"y":2,"z":3}
        // becomes {"x":1,"y":2}.
        numbers[name] = given.is_null() ? nlohmann::json(0) : given.at(name);
        if (!numbers[name].is_number()) throw FormatError(name + " is no number.");
    }
    // Reached only when all members are numbers, so input refused above leaves the value as it
    // was.
    value.SetJson(numbers.dump());
}

}  // namespace

bool ColorConverter::CanConvert(const std::type_info& type) const {
    return type == typeid(Color) || type == typeid(Color32);
}

void ColorConverter::ReadJson(std::string_view json, const ValueView& value) const { ReadNumbers(json, "rgba", value); }

bool VectorConverter::CanConvert(const std::type_info& type) const {
    return (EnableVector2 && type == typeid(Vector2)) || (EnableVector3 && type == typeid(Vector3)) ||
           (EnableVector4 && type == typeid(Vector4));
}

std::string VectorConverter::WriteJson(const ValueView& value) const {
    // A new converter has all three kinds enabled, so this asks whether the value is a vector at
    // all, whatever this converter's own switches say.
    return VectorConverter().CanConvert(value.Type()) ? value.Json() : "null";
}

void VectorConverter::ReadJson(std::string_view json, const ValueView& value) const {
    // A Vector3 takes "xyz"; a type that is neither Vector2 nor Vector3 is read with four letters.
    const size_t count = value.Type() == typeid(Vector2) ? 2 : value.Type() == typeid(Vector3) ? 3 : 4;
    ReadNumbers(json, std::string_view("xyzw").substr(0, count), value);
}

}  // namespace Modules::Vantor::Serialization::JsonkitJson
