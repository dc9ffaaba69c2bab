#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "apphost/io/Stream.h"
#include "apphost/serialization/JsonConverters.h"

// Objects as bytes or text, and back, for those who need not know the form.
namespace Modules::Vantor::Serialization {

class ISerializer {
public:
    virtual ~ISerializer() = default;
};

// Both close the stream, also when they fail.
class IStreamSerializer : public virtual ISerializer {
public:
    virtual void Serialize(Io::Stream& stream, const ValueView& value) const = 0;
    // False when the stream holds no object, but the mark for none.
    virtual bool Deserialize(Io::Stream& stream, const ValueView& value) const = 0;
};

class IStringSerializer : public virtual ISerializer {
public:
    virtual std::string Serialize(const ValueView& value) const = 0;
    virtual bool Deserialize(std::string_view text, const ValueView& value) const = 0;
};

// Who has a say in the JSON form of a value: the first that takes its type. The colours and vectors inside of a record
// have the same form anyway. Lists are replaced, never added to.
struct JsonSerializerSettings {
    std::vector<std::shared_ptr<const JsonkitJson::JsonConverter>> Converters;
};
using JsonSettingsPointer = std::shared_ptr<const JsonSerializerSettings>;

// Values as compact JSON, by the settings.
class JsonSerializer {
public:
    explicit JsonSerializer(JsonSettingsPointer settings) : settings(std::move(settings)) {}
    virtual ~JsonSerializer() = default;
    virtual std::string Serialize(const ValueView& value) const;
    // False for null, unless a converter makes something of it.
    virtual bool Deserialize(std::string_view json, const ValueView& value) const;

private:
    const JsonkitJson::JsonConverter* ConverterOf(const ValueView& value) const;

    JsonSettingsPointer settings;
};

class JsonkitJsonSerializerBase {
public:
    virtual ~JsonkitJsonSerializerBase() = default;
    // With a converter for colours.
    static JsonSettingsPointer CreateDefaultSettings();

protected:
    // The default settings when none are given.
    explicit JsonkitJsonSerializerBase(JsonSettingsPointer settings)
        : serializerSettings(settings ? std::move(settings) : CreateDefaultSettings()) {}
    // What streams are written and read with, a new one for each.
    virtual std::unique_ptr<JsonSerializer> CreateDefaultSerializer() const;

    const JsonSettingsPointer serializerSettings;
};

// Compact JSON. A stream may go on after the object, a text may not.
class JsonkitJsonSerializer : public JsonkitJsonSerializerBase, public IStreamSerializer, public IStringSerializer {
public:
    explicit JsonkitJsonSerializer(JsonSettingsPointer settings = nullptr)
        : JsonkitJsonSerializerBase(std::move(settings)) {}
    void Serialize(Io::Stream& stream, const ValueView& value) const override;
    bool Deserialize(Io::Stream& stream, const ValueView& value) const override;
    std::string Serialize(const ValueView& value) const override;
    bool Deserialize(std::string_view text, const ValueView& value) const override;
};

// BSON; as text in Base64. Its values are objects with members.
class JsonkitBsonSerializer : public JsonkitJsonSerializerBase, public IStreamSerializer, public IStringSerializer {
public:
    explicit JsonkitBsonSerializer(JsonSettingsPointer settings = nullptr)
        : JsonkitJsonSerializerBase(std::move(settings)) {}
    void Serialize(Io::Stream& stream, const ValueView& value) const override;
    bool Deserialize(Io::Stream& stream, const ValueView& value) const override;
    std::string Serialize(const ValueView& value) const override;
    bool Deserialize(std::string_view text, const ValueView& value) const override;
};

// A new object, or nothing for the mark of none.
template <class T, class Serializer, class Source>
std::optional<T> Deserialize(const Serializer& serializer, Source&& source) {
    std::optional<T> value(std::in_place);
    if (!serializer.Deserialize(source, ValueView(*value))) value.reset();
    return value;
}

}  // namespace Modules::Vantor::Serialization
