#pragma once

#include <string>

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The authored settings of a class: those of LaserSettings stand in content/settings/LaserSettings.settings.json.
template <class T>
T& Settings() {
    static Engine::Ref<T> settings;
    if (!settings) {
        const std::string name = Engine::Classes<Engine::SettingsAsset>::NameOf(typeid(T));
        settings = Engine::Assets::Load<T>("settings/" + name);
    }
    return *settings;
}

// One of several files for the same class, or of a class that derives from it.
template <class T>
T& Settings(const std::string& name) {
    return *Engine::Ref<T>(Engine::Assets::Load<T>("settings/" + name));
}

}  // namespace Trazzle
