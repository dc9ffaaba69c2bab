#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "engine/storage/SettingsAsset.h"

namespace Modules::General {

// Base of the settings that exist once. They are found by their class name.
template <class T>
class ScriptableSingleton : public Engine::SettingsAsset {
public:
    // The authored asset, or one with default values and a warning when there is none.
    static T& Instance() {
        static std::unique_ptr<T> standard;
        if (T* authored = Find()) return *authored;
        if (!standard) {
            CustomDebug::LogWarning("No instance of " + FileName() + " found, using default values");
            standard = std::make_unique<T>();
        }
        return *standard;
    }
    static bool DoesInstanceExist() { return Find() != nullptr; }

protected:
    static std::string FileName() { return SimpleClassName<T>(); }

private:
    static T* Find() {
        static Engine::Ref<T> cachedInstance;
        if (!cachedInstance) cachedInstance = dynamic_cast<T*>(Engine::Assets::Find("settings/" + FileName()));
        return cachedInstance.Get();
    }
};

}  // namespace Modules::General
