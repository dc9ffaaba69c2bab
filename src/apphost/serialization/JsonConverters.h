#pragma once

#include <cstdint>

#include "apphost/serialization/ValueView.h"

// Values that have a JSON form of their own.
namespace Modules::Vantor::Serialization::JsonkitJson {

// What fails throws.
class JsonConverter {
public:
    virtual ~JsonConverter() = default;
    virtual bool CanConvert(const std::type_info& type) const = 0;
    virtual std::string WriteJson(const ValueView& value) const = 0;
    virtual void ReadJson(std::string_view json, const ValueView& value) const = 0;
};

// Colours of small numbers, from 0 to 255.
struct Color32 {
    uint8_t r = 0, g = 0, b = 0, a = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(r, g, b, a); }
    bool operator==(const Color32&) const = default;
};

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(x, y, z, w); }
    bool operator==(const Vector4&) const = default;
};

// Both kinds of colours, with all of r, g, b and a. Null stands for nothing at all, which is black and unseen.
class ColorConverter final : public JsonConverter {
public:
    bool CanConvert(const std::type_info& type) const override;
    std::string WriteJson(const ValueView& value) const override { return value.Json(); }
    void ReadJson(std::string_view json, const ValueView& value) const override;
};

// Vectors with all of their coordinates. Null stands for zeros.
class VectorConverter final : public JsonConverter {
public:
    // Which vectors it takes. What it is given anyway it writes all the same.
    bool EnableVector2 = true, EnableVector3 = true, EnableVector4 = true;

    VectorConverter() = default;
    VectorConverter(bool enableVector2, bool enableVector3, bool enableVector4)
        : EnableVector2(enableVector2), EnableVector3(enableVector3), EnableVector4(enableVector4) {}

    bool CanConvert(const std::type_info& type) const override;
    // Null for what is no vector.
    std::string WriteJson(const ValueView& value) const override;
    void ReadJson(std::string_view json, const ValueView& value) const override;
};

}  // namespace Modules::Vantor::Serialization::JsonkitJson
