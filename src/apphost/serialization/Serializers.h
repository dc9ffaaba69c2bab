#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "apphost/io/Stream.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"

// Objects as bytes or text, and back, for those who need not know the form.
namespace Modules::Vantor::Serialization {

// Any value that can be a field, seen without its type. It must outlive this view of it.
class ValueView {
public:
    template <class T>
    requires(!std::is_same_v<T, ValueView>) explicit ValueView(const T& value)
        : write([&value] { return Engine::JsonWriter::Write(value); }) {}
    template <class T>
    requires(!std::is_const_v<T> && !std::is_same_v<T, ValueView>) explicit ValueView(T& value)
        : ValueView(std::as_const(value)) {
        read = [&value](std::string_view json) { return Engine::JsonReader::ReadStrictly(json, value); };
    }

    std::string Json() const { return write(); }
    // Members that the value lacks are ignored, and those that the text lacks keep what they have. Throws when one
    // does not fit.
    void SetJson(std::string_view json) const;

private:
    std::function<std::string()> write;
    std::function<bool(std::string_view)> read;
};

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

// Compact JSON. A stream may go on after the object, a text may not.
class JsonkitJsonSerializer final : public IStreamSerializer, public IStringSerializer {
public:
    void Serialize(Io::Stream& stream, const ValueView& value) const override;
    bool Deserialize(Io::Stream& stream, const ValueView& value) const override;
    std::string Serialize(const ValueView& value) const override;
    bool Deserialize(std::string_view text, const ValueView& value) const override;
};

// BSON; as text in Base64. Its values are objects with members.
class JsonkitBsonSerializer final : public IStreamSerializer, public IStringSerializer {
public:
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
