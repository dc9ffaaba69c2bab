#include "engine/scene/ComponentMethods.h"

#include "engine/base/Log.h"

namespace Engine {

std::vector<Methods::Entry>& Methods::Table() {
    static std::vector<Entry> table;
    return table;
}

const Methods::Entry* Methods::Find(const Component& component, std::string_view name) {
    for (const Entry& entry : Table()) {
        if (entry.name == name && entry.fits(component)) return &entry;
    }
    return nullptr;
}

bool Methods::Has(const Component& component, std::string_view name) { return Find(component, name) != nullptr; }

bool Methods::Call(Component& component, std::string_view name, const std::string& argument) {
    const Entry* entry = Find(component, name);
    if (entry) Guarded(name, [&] { entry->call(component, argument); });
    return entry != nullptr;
}

}  // namespace Engine
