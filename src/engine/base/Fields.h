#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/Classes.h"
#include "engine/base/DateTime.h"
#include "engine/base/Enum.h"
#include "engine/base/Guid.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Tracked.h"

namespace Engine {

class Object;

// A field that refers to a node, a component or an asset, seen without its type.
class ReferenceSlot {
public:
    virtual ~ReferenceSlot() = default;
    virtual Object* Get() const = 0;
    // Takes the object itself or, from a node or template, its first component of the wanted type.
    // False, and nothing changed, when neither fits.
    virtual bool Set(Object* object) = 0;
    virtual const std::type_info& Type() const = 0;
};

// One pass over the fields of a record, in order. Loading, saving, copying and editing are all such passes.
//
//     void Fields(FieldVisitor& visit) {
//         FIELDS(speed, targets);
//         visit("type", kind);  // in content under another name
//     }
//
// Fields may be numbers, texts, enumerations, vectors, colours, dates, identifiers, references, records with Fields
// of their own, and lists, maps, optionals and pointers of these. A pointer owns its record; a pointer to a base with
// registered classes may hold any of them.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    // True when values flow into the fields, false when they are read out of them.
    virtual bool IsReading() const = 0;

    template <class T>
    void operator()(std::string_view name, T& value) {
        if (!BeginField(name)) return;
        Visit(value);
        EndField();
    }
    // A number that has names of its own, or a mask of such numbers.
    template <class I>
    void operator()(std::string_view name, I& number, const EnumTable& names) {
        if (!BeginField(name)) return;
        int64_t wide = number;
        Enum(wide, names);
        number = static_cast<I>(wide);
        EndField();
    }

    // Some fields under the names that they have in the code; FIELDS writes the names.
    template <class... T>
    void Each(std::string_view names, T&... values) {
        (operator()(TakeName(names), values), ...);
    }

    template <class T>
    void Visit(T& value);

    // False skips the field, which keeps what it has.
    virtual bool BeginField(std::string_view name) = 0;
    virtual void EndField() {}

    virtual void Value(bool& value) = 0;
    virtual void Value(int64_t& value) = 0;
    // For those numbers alone that can be larger than any other; who doesn't write them down keeps their bits.
    virtual void Unsigned(uint64_t& value);
    virtual void Value(float& value) = 0;
    virtual void Value(double& value) = 0;
    virtual void Value(std::string& value) = 0;
    virtual void Value(DateTime& value) = 0;
    virtual void Value(Guid& value) = 0;
    virtual void Value(Color& value);
    virtual void Enum(int64_t& value, const EnumTable& names) = 0;
    virtual void Reference(ReferenceSlot& slot) = 0;

    // The tag names a few record types that saved texts mark; it is empty for all others.
    // False skips the record.
    virtual bool BeginRecord(std::string_view tag) = 0;
    virtual void EndRecord() = 0;
    // Whether a record held by value is set back to its defaults before it is read.
    virtual bool RenewsRecords() const { return false; }
    // Both get the present size and return the one to use, or Keep to leave the whole as it is, without an end.
    static constexpr size_t Keep = SIZE_MAX;
    virtual size_t BeginList(size_t size) = 0;
    virtual void EndList() = 0;
    virtual size_t BeginMap(size_t size) = 0;
    // False drops the entry.
    virtual bool Key(std::string& key) = 0;
    virtual bool Key(int64_t& key, const EnumTable* names) = 0;
    virtual void EndMap() = 0;
    // Before each element of a list or value of a map. False skips it; a list then keeps its default element.
    virtual bool BeginElement(size_t) { return true; }
    virtual void EndElement() {}
    // Whether an optional value is there.
    virtual bool Present(bool isPresent) = 0;
    // The class of a pointed-to record whose base has registered classes.
    virtual void ClassName(std::string& name) = 0;
    // Something in the input does not fit; the pass goes on.
    virtual void Problem(const std::string& text) = 0;

private:
    // The first of some names with commas between them; the others stay.
    static std::string_view TakeName(std::string_view& names) {
        const std::string_view name = names.substr(0, names.find(','));
        names.remove_prefix(std::min(names.size(), name.size() + 2));
        return name;
    }
};

#define FIELDS(...) visit.Each(#__VA_ARGS__, __VA_ARGS__)

template <class T>
concept HasFields = requires(T& value, FieldVisitor& visit) {
    value.Fields(visit);
};

// Bases whose pointers may hold any registered class say so: using IsClassBase = void;
template <class T>
concept IsClassBase = requires {
    typename T::ClassBase;
};

template <class T>
class TypedSlot final : public ReferenceSlot {
public:
    explicit TypedSlot(Ref<T>& ref) : ref(ref) {}
    Object* Get() const override;
    bool Set(Object* object) override;
    const std::type_info& Type() const override { return typeid(T); }

private:
    Ref<T>& ref;
};

namespace FieldTypes {

template <class T>
constexpr bool isVector = false;
template <class T, class A>
constexpr bool isVector<std::vector<T, A>> = true;
template <class T>
constexpr bool isArray = false;
template <class T, size_t N>
constexpr bool isArray<std::array<T, N>> = true;
template <class T>
constexpr bool isMap = false;
template <class K, class V>
constexpr bool isMap<OrderedMap<K, V>> = true;
template <class T>
constexpr bool isOptional = false;
template <class T>
constexpr bool isOptional<std::optional<T>> = true;
template <class T>
constexpr bool isPointer = false;
template <class T>
constexpr bool isPointer<std::shared_ptr<T>> = true;
template <class T>
constexpr bool isPointer<std::unique_ptr<T>> = true;
template <class T>
constexpr bool isRef = false;
template <class T>
constexpr bool isRef<Ref<T>> = true;
template <class T>
concept Leaf = std::is_same_v<T, bool> || std::is_same_v<T, int64_t> || std::is_same_v<T, float> ||
    std::is_same_v<T, double> || std::is_same_v<T, std::string> || std::is_same_v<T, DateTime> ||
    std::is_same_v<T, Guid> || std::is_same_v<T, Color>;

template <class T>
std::string_view TagOf() {
    if constexpr (requires { T::Tag; }) return T::Tag;
    return {};
}

template <class T>
void VisitInteger(FieldVisitor& visit, T& value) {
    if constexpr (std::is_unsigned_v<T> && sizeof(T) == sizeof(uint64_t)) {
        uint64_t widest = value;
        visit.Unsigned(widest);
        if (visit.IsReading()) value = widest;
        return;
    }
    int64_t wide = static_cast<int64_t>(value);
    visit.Value(wide);
    if (!visit.IsReading()) return;
    if (wide < static_cast<int64_t>(std::numeric_limits<T>::min()) ||
        (sizeof(T) < 8 && wide > static_cast<int64_t>(std::numeric_limits<T>::max()))) {
        visit.Problem("the number " + std::to_string(wide) + " does not fit");
    } else {
        value = static_cast<T>(wide);
    }
}

template <class T>
void VisitRecord(FieldVisitor& visit, T& value, bool isNew = false) {
    if (!visit.BeginRecord(TagOf<T>())) return;
    if constexpr (std::is_default_constructible_v<T> && std::is_move_assignable_v<T>) {
        if (!isNew && visit.IsReading() && visit.RenewsRecords()) value = T();
    }
    value.Fields(visit);
    visit.EndRecord();
}

template <class K>
bool VisitKey(FieldVisitor& visit, K& key) {
    if constexpr (std::is_same_v<K, std::string>) {
        return visit.Key(key);
    } else {
        const EnumTable* names = nullptr;
        if constexpr (NamedEnum<K>) names = &NamesOf(key);
        int64_t number = static_cast<int64_t>(key);
        if (!visit.Key(number, names)) return false;
        key = static_cast<K>(number);
        return static_cast<int64_t>(key) == number;
    }
}

template <class K, class V>
void VisitMap(FieldVisitor& visit, OrderedMap<K, V>& map) {
    const size_t count = visit.BeginMap(map.Count());
    if (count == FieldVisitor::Keep) return;
    if (visit.IsReading()) {
        map.Clear();
        for (size_t i = 0; i < count; ++i) {
            K key{};
            V value{};
            if (!visit.BeginElement(i)) continue;
            const bool isKept = VisitKey(visit, key);
            if (isKept) visit.Visit(value);
            visit.EndElement();
            if (isKept) map.Set(key, std::move(value));
        }
    } else {
        size_t i = 0;
        for (auto& [key, value] : map) {
            K copy = key;
            if (!visit.BeginElement(i++)) continue;
            if (VisitKey(visit, copy)) visit.Visit(value);
            visit.EndElement();
        }
    }
    visit.EndMap();
}

template <class P>
void VisitPointer(FieldVisitor& visit, P& pointer) {
    using T = std::remove_const_t<typename P::element_type>;
    if (!visit.Present(pointer != nullptr)) {
        pointer = nullptr;
        return;
    }
    if constexpr (IsClassBase<T>) {
        using Base = typename T::ClassBase;
        std::string name = pointer ? Classes<Base>::NameOf(*pointer) : std::string();
        visit.ClassName(name);
        if (visit.IsReading()) {
            std::unique_ptr<Base> made = Classes<Base>::Make(name);
            T* fitting = dynamic_cast<T*>(made.get());
            if (!fitting) {
                visit.Problem(made ? "the class " + name + " does not fit here" : "there is no class \"" + name + "\"");
                pointer = nullptr;
                return;
            }
            made.release();
            pointer = P(fitting);
        }
    } else if (visit.IsReading()) {
        pointer = P(new T());
    }
    if constexpr (HasFields<T>) {
        VisitRecord(visit, const_cast<T&>(*pointer), true);
    } else {
        visit.Visit(const_cast<T&>(*pointer));
    }
}

}  // namespace FieldTypes

template <class T>
void FieldVisitor::Visit(T& value) {
    using namespace FieldTypes;
    if constexpr (Leaf<T>) {
        Value(value);
    } else if constexpr (std::is_enum_v<T>) {
        int64_t number = static_cast<int64_t>(value);
        Enum(number, NamesOf(value));
        if (static_cast<int64_t>(static_cast<T>(number)) == number) value = static_cast<T>(number);
    } else if constexpr (std::is_integral_v<T>) {
        VisitInteger(*this, value);
    } else if constexpr (isRef<T>) {
        TypedSlot<typename T::Type> slot(value);
        Reference(slot);
    } else if constexpr (isVector<T>) {
        const size_t count = BeginList(value.size());
        if (count == Keep) return;
        if (IsReading()) {
            value.clear();
            value.resize(count);
        }
        for (size_t i = 0; i < value.size(); ++i) {
            if (!BeginElement(i)) continue;
            if constexpr (std::is_same_v<T, std::vector<bool>>) {
                bool element = value[i];
                Visit(element);
                value[i] = element;
            } else {
                Visit(value[i]);
            }
            EndElement();
        }
        EndList();
    } else if constexpr (isArray<T>) {
        const size_t count = BeginList(value.size());
        if (count == Keep) return;
        if (count > value.size()) Problem("the list is too long");
        for (size_t i = 0; i < value.size() && i < count; ++i) {
            if (!BeginElement(i)) continue;
            Visit(value[i]);
            EndElement();
        }
        EndList();
    } else if constexpr (isMap<T>) {
        VisitMap(*this, value);
    } else if constexpr (isOptional<T>) {
        if (!Present(value.has_value())) {
            value.reset();
        } else {
            if (!value) value = typename T::value_type{};
            Visit(*value);
        }
    } else if constexpr (isPointer<T>) {
        VisitPointer(*this, value);
    } else if constexpr (HasFields<T>) {
        VisitRecord(*this, value);
    } else {
        static_assert(HasFields<T>, "a field needs a type that can be visited");
    }
}

}  // namespace Engine

#include "engine/base/Object.h"

namespace Engine {

template <class T>
Object* TypedSlot<T>::Get() const {
    return dynamic_cast<Object*>(ref.Get());
}

template <class T>
bool TypedSlot<T>::Set(Object* object) {
    if (!object) {
        ref = nullptr;
        return true;
    }
    T* fitting = dynamic_cast<T*>(object);
    for (size_t i = 0; !fitting && i < object->PartCount(); ++i) fitting = dynamic_cast<T*>(object->Part(i));
    if (fitting) ref = fitting;
    return fitting != nullptr;
}

}  // namespace Engine
