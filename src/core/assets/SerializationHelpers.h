#pragma once

#include <algorithm>
#include <any>
#include <string>
#include <variant>
#include <vector>

#include "core/ioc/ServiceType.h"
#include "engine/base/Fields.h"
#include "engine/base/Format.h"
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
    std::vector<TKey> Keys() const {
        std::vector<TKey> keys;
        for (const auto& [key, value] : dictionary) keys.push_back(key);
        return keys;
    }
    std::vector<TValue> Values() const {
        std::vector<TValue> values;
        for (const auto& [key, value] : dictionary) values.push_back(value);
        return values;
    }
    bool ContainsKey(const TKey& key) const { return dictionary.Contains(key); }
    bool ContainsValue(const TValue& value) const {
        return std::any_of(begin(), end(), [&value](const auto& entry) { return entry.second == value; });
    }
    // Throws for an absent key.
    const TValue& operator[](const TKey& key) const { return dictionary.At(key); }
    TValue Get(const TKey& key, TValue defaultValue) const { return dictionary.GetOr(key, std::move(defaultValue)); }
    bool TryGetValue(const TKey& key, TValue& value) const {
        const TValue* found = dictionary.Find(key);
        if (found) value = *found;
        return found != nullptr;
    }
    void Set(const TKey& key, TValue value) { dictionary.Set(key, std::move(value)); }
    // Throws for a key that is there already.
    void Add(const TKey& key, TValue value) {
        if (ContainsKey(key)) throw std::invalid_argument("The key is in the dictionary already");
        Set(key, std::move(value));
    }
    bool Remove(const TKey& key) { return dictionary.Remove(key); }
    void Clear() { dictionary.Clear(); }
    auto begin() const { return dictionary.begin(); }
    auto end() const { return dictionary.end(); }

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(keysList, valuesList);
        if (!visit.IsReading()) return;
        if (keysList.size() != valuesList.size())
            visit.Problem(
                Engine::Format("keysList has {0} entries, and valuesList {1}", keysList.size(), valuesList.size()));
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
    Vector3 = 7,
    Vector4 = 8,
    Rect = 9,
    AnimationCurve = 10,
    Bounds = 11,
    Gradient = 12,
    Quaternion = 13,
    Generic = 14
};
ENUM_NAMES(SerializedType, Boolean, Integer, Float, String, ObjectReference, Vector2, Vector3, Vector4, Rect,
           AnimationCurve, Bounds, Gradient, Quaternion, Generic)

// A named value of one of a few simple types. The types after Vector3 are names alone and carry no value.
class SerializedValue {
public:
    // In the order of the types.
    using Value = std::variant<bool, int, float, std::string, Engine::Ref<Engine::Object>, Engine::Vector2,
                               Engine::Vector3, std::monostate>;

    std::string parameterName;

    SerializedValue() = default;
    SerializedValue(Value given, std::string name)
        : parameterName(std::move(name)),
          parameterType(static_cast<SerializedType>(given.index() + 1)),
          value(std::move(given)) {}
    // As its number.
    template <class E>
    requires std::is_enum_v<E> SerializedValue(E value, std::string name)
        : SerializedValue(Value(static_cast<int>(value)), std::move(name)) {}
    // Of a type, with nothing in it yet.
    SerializedValue(SerializedType type, std::string name) : parameterName(std::move(name)) { SetParameterType(type); }

    SerializedType ParameterType() const { return parameterType; }
    // With an empty value of the type.
    void SetParameterType(SerializedType type);
    const Value& Get() const { return value; }
    // Throws when the value is of another type.
    void Set(Value newValue) {
        if (std::holds_alternative<std::monostate>(value)) return;
        if (newValue.index() != value.index())
            throw std::invalid_argument("The value is of another type: " + parameterName);
        value = std::move(newValue);
    }
    void Fields(Engine::FieldVisitor& visit);

private:
    SerializedType parameterType = SerializedType::Boolean;
    Value value;
};

// A value of any type that has a text form, stored as that text beside the name of its type.
class JSONSerializedValue {
public:
    template <class T>
    void SetValue(T newValue) {
        type = Foundation::Ioc::TypeDisplayName<T>();
        value = std::move(newValue);
        write = [](const std::any& live) { return Engine::JsonWriter::Write(*std::any_cast<T>(&live)); };
        json = write(value);
    }
    void SetValue(std::nullptr_t) { *this = {}; }
    // The live value, whose changes are stored too. Nothing when there is none, or one of another type.
    template <class T>
    T* Value() {
        T stored{};
        if (!value.has_value() && type == Foundation::Ioc::TypeDisplayName<T>() &&
            Engine::JsonReader::Read(json, stored))
            SetValue(std::move(stored));
        return std::any_cast<T>(&value);
    }
    void Fields(Engine::FieldVisitor& visit);

private:
    std::string json;
    std::string type;
    std::any value;
    std::string (*write)(const std::any& live) = nullptr;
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

class SerializeUtility {
public:
    // The fields of a record by name, each with its value as text.
    template <class T>
    static Engine::OrderedMap<std::string, std::string> FindFields(const T& record) {
        return Split(Engine::JsonWriter::Write(record));
    }
    // The fields, in order, in which the second record differs from the first.
    template <class T>
    static std::vector<SerializedField> DiffFields(const T& original, const T& instance) {
        return Diff(FindFields(original), FindFields(instance));
    }

private:
    using Texts = Engine::OrderedMap<std::string, std::string>;
    static Texts Split(const std::string& json);
    static std::vector<SerializedField> Diff(const Texts& original, const Texts& instance);
};

}  // namespace Modules::General::Serialization
