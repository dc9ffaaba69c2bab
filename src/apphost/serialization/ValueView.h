#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"

namespace Modules::Vantor::Serialization {

// Any value that can be a field, seen without its type. It must outlive this view of it.
class ValueView {
public:
    template <class T>
    requires(!std::is_same_v<T, ValueView>) explicit ValueView(const T& value)
        : type(&typeid(T)), write([&value] { return Engine::JsonWriter::Write(value); }) {}
    template <class T>
    requires(!std::is_const_v<T> && !std::is_same_v<T, ValueView>) explicit ValueView(T& value)
        : ValueView(std::as_const(value)) {
        read = [&value](std::string_view json) { return Engine::JsonReader::ReadStrictly(json, value); };
    }

    const std::type_info& Type() const { return *type; }
    std::string Json() const { return write(); }
    // Members that the value lacks are ignored, and those that the text lacks keep what they have. Throws when one
    // does not fit.
    void SetJson(std::string_view json) const;

private:
    const std::type_info* type;
    std::function<std::string()> write;
    std::function<bool(std::string_view)> read;
};

}  // namespace Modules::Vantor::Serialization
