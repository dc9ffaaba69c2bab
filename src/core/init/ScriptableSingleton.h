#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "engine/storage/SettingsAsset.h"

namespace Modules::General {

// Base of the settings that exist once. They are found by their class name, in "settings/" unless the class says
// another SettingsFolder.
template <class T>
class ScriptableSingleton : public Engine::SettingsAsset {
public:
    // The authored asset, or one with default values and a warning when there is none.
    static T& Instance() {
        if (!DoesInstanceExist()) {
            CustomDebug::LogWarning("No instance of " + FileName() + " found, using default values");
            static std::unique_ptr<T> standard;
            standard = std::make_unique<T>();
            cachedInstance = standard.get();
        }
        return *cachedInstance;
    }
    // Looks for the authored one while there is none.
    static bool DoesInstanceExist() {
        if (!cachedInstance) cachedInstance = dynamic_cast<T*>(Engine::Assets::Find(Folder() + FileName()));
        return static_cast<bool>(cachedInstance);
    }

protected:
    static std::string FileName() { return SimpleClassName<T>(); }

private:
    static std::string Folder() {
        if constexpr (requires { T::SettingsFolder; }) {
            return T::SettingsFolder;
        } else {
            return "settings/";
        }
    }

    static inline Engine::Ref<T> cachedInstance;
};

}  // namespace Modules::General
