#pragma once

#include <functional>

#include "engine/scene/Node.h"
#include "uikit/core/ScreenSettings.h"

namespace Modules::UiKit::Builder {

// What the application gives the builder. The builder's states are set up with it.
struct BuilderSettings final : IScreenSettings {
    Engine::Ref<Engine::Node> Root;  // the base is made below it
    std::function<bool(int)> IsEnoughCurrency = [](int) { return false; };
    Engine::Action<int> SpendMoney;
    std::string BuildingPreviewSoundKey;
    std::string BuildingUnlockSoundKey;
    std::string DecorUnlockSoundKey;
};

}  // namespace Modules::UiKit::Builder
