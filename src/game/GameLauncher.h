#pragma once

#include <memory>

#include "engine/base/Event.h"

namespace Trazzle {

namespace Interfaces {

class IGameLauncher {
public:
    virtual ~IGameLauncher() = default;
    // Calls back when the game counts as launched.
    virtual void Launch(Engine::Action<> onGameLaunched) = 0;
};

}  // namespace Interfaces

// The very first launch drops the player straight into the first level.
class FirstEnterLauncher final : public Interfaces::IGameLauncher {
public:
    static inline Engine::Event<> OnShouldPauseAnalyticsTimer;
    static inline Engine::Event<> OnShouldResumeAnalyticsTimer;

    void Launch(Engine::Action<> onGameLaunched) override;
};

// Every other launch opens the menu over the mode played last.
class CommonLauncher final : public Interfaces::IGameLauncher {
public:
    void Launch(Engine::Action<> onGameLaunched) override;
};

struct GameLauncherExtension {
    static std::unique_ptr<Interfaces::IGameLauncher> Define();
};

}  // namespace Trazzle
