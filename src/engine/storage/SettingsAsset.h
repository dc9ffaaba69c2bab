#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Asset.h"

namespace Engine {

// Authored values without a place in a scene. The file, of kind "settings", names the class in "type".
// The same path gives the same object everywhere, so references to one compare equal.
class SettingsAsset : public Asset {
public:
    using ClassBase = SettingsAsset;

    virtual void Fields(FieldVisitor& visit) = 0;
};

// The registration line of a settings class:
//     static const SettingsClass<BowSettings> settings("BowSettings");
template <class T>
using SettingsClass = ClassEntry<SettingsAsset, T>;

}  // namespace Engine
