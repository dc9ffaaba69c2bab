#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

namespace Trazzle {

// A record that is saved with the name of its class and read back into it. Classes register under their full names:
//     static const Engine::ClassEntry<PolymorphicObject, ChestReward> entry("Trazzle.Proposal.ChestReward");
class PolymorphicObject : public Engine::Tracked {
public:
    using ClassBase = PolymorphicObject;

    // The stored form of the class name. Written anew with every text.
    std::string AssemblyQualifiedName;
    void RefreshAssemblyQualifiedName();

    std::string ToJson();
    // Nothing for a text that cannot be read, an unknown class, or one that is no T.
    template <class T>
    static std::shared_ptr<T> FromJson(std::string_view json) {
        return std::dynamic_pointer_cast<T>(FromJson(json));
    }
    static std::shared_ptr<PolymorphicObject> FromJson(std::string_view json);

    // Overrides call this first.
    virtual void Fields(Engine::FieldVisitor& visit);
};

// Moves old whole-number keys to new ones.
struct PrefsUtility {
    // Takes the value away from the key; -1 and false when there is none.
    static bool TryDefineRestoreNeedInt(std::string_view prefsKey, int& previousValue);
    static bool TryRestoreInt(std::string_view oldPrefsKey, std::string_view targetPrefsKey);
};

}  // namespace Trazzle
