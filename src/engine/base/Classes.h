#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace Engine {

// How an object of a registered class comes to be. Components have a way of their own.
template <class Base>
struct ClassFactory {
    template <class T>
    static std::unique_ptr<Base> Make() {
        return std::make_unique<T>();
    }
};

// The closed table of classes below one base that content and saved texts may name.
template <class Base>
class Classes {
public:
    struct Entry {
        std::string name;
        std::type_index type;
        std::unique_ptr<Base> (*make)();
    };

    static const std::vector<Entry>& All() { return Table(); }
    // Nothing for an unknown name.
    static std::unique_ptr<Base> Make(std::string_view name) {
        for (const Entry& entry : Table()) {
            if (entry.name == name) return entry.make();
        }
        return nullptr;
    }
    // The registered name of the object's own class; empty for a class that is not in the table.
    static std::string NameOf(const Base& object) { return NameOf(std::type_index(typeid(object))); }
    static std::string NameOf(std::type_index type) {
        for (const Entry& entry : Table()) {
            if (entry.type == type) return entry.name;
        }
        return {};
    }

private:
    template <class, class>
    friend struct ClassEntry;
    static std::vector<Entry>& Table() {
        static std::vector<Entry> table;
        return table;
    }
};

// The one registration line in a class's .cpp:
//     static const ClassEntry<Component, Coin> entry("Coin");
template <class Base, class T>
struct ClassEntry {
    explicit ClassEntry(const char* name) {
        Classes<Base>::Table().push_back({name, typeid(T), &ClassFactory<Base>::template Make<T>});
    }
};

}  // namespace Engine
