#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"

namespace Modules::General {

// A dictionary that is authored as two lists, side by side. A later entry of the same key counts; what has no partner
// is left out. Changes at run time are not written back to the lists.
template <class TKey, class TValue>
class SerializableDictionary {
public:
    int Count() const { return static_cast<int>(dictionary.Count()); }
    bool ContainsKey(const TKey& key) const { return dictionary.Contains(key); }
    // Throws for an absent key.
    const TValue& operator[](const TKey& key) const { return dictionary.At(key); }
    TValue Get(const TKey& key, TValue defaultValue) const { return dictionary.GetOr(key, std::move(defaultValue)); }
    bool TryGetValue(const TKey& key, TValue& value) const {
        const TValue* found = dictionary.Find(key);
        if (found) value = *found;
        return found != nullptr;
    }
    void Set(const TKey& key, TValue value) { dictionary.Set(key, std::move(value)); }
    bool Remove(const TKey& key) { return dictionary.Remove(key); }
    void Clear() { dictionary.Clear(); }
    auto begin() const { return dictionary.begin(); }
    auto end() const { return dictionary.end(); }

    void Fields(Engine::FieldVisitor& visit) {
        visit("keysList", keysList);
        visit("valuesList", valuesList);
        if (!visit.IsReading()) return;
        dictionary.Clear();
        for (size_t i = 0; i < std::min(keysList.size(), valuesList.size()); ++i)
            dictionary.Set(keysList[i], valuesList[i]);
    }

private:
    std::vector<TKey> keysList;
    std::vector<TValue> valuesList;
    Engine::OrderedMap<TKey, TValue> dictionary;
};

}  // namespace Modules::General

namespace Modules::General::Serialization {

enum class SerializedType {
    Boolean = 1,
    Integer = 2,
    Float = 3,
    String = 4,
    ObjectReference = 5,
    Vector2 = 6,
    Vector3 = 7
};
ENUM_NAMES(SerializedType, Boolean, Integer, Float, String, ObjectReference, Vector2, Vector3)

// A named value of one of a few simple types.
class SerializedValue {
public:
    using Value =
        std::variant<bool, int, float, std::string, Engine::Ref<Engine::Object>, Engine::Vector2, Engine::Vector3>;

    std::string parameterName;

    SerializedValue() = default;
    SerializedValue(Value value, std::string name) : parameterName(std::move(name)), value(std::move(value)) {}

    SerializedType ParameterType() const { return static_cast<SerializedType>(value.index() + 1); }
    const Value& Get() const { return value; }
    // Throws when the value is of another type.
    void Set(Value newValue) {
        if (newValue.index() != value.index())
            throw std::invalid_argument("The value is of another type: " + parameterName);
        value = std::move(newValue);
    }
    void Fields(Engine::FieldVisitor& visit);

private:
    Value value;
};

// One field of a record and its value as text.
struct SerializedField {
    std::string field;
    std::string jsonValue;

    // Writes the value into the field of that name. Nothing happens where there is none.
    template <class T>
    void ApplyValue(T& record) const {
        Engine::JsonReader::Read("{\"" + field + "\":" + jsonValue + "}", record);
    }
};

// The fields, in order, in which the second record differs from the first.
std::vector<SerializedField> DiffTexts(const std::string& original, const std::string& instance);
template <class T>
std::vector<SerializedField> DiffFields(const T& original, const T& instance) {
    return DiffTexts(Engine::JsonWriter::Write(original), Engine::JsonWriter::Write(instance));
}

}  // namespace Modules::General::Serialization
