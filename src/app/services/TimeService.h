#pragma once

#include <memory>

#include "engine/base/Tracked.h"

namespace Trazzle {

enum class LevelState;
class IBackgroundService;

// How long the running level has been played.
class ITimeServices {
public:
    virtual ~ITimeServices() = default;
    virtual int LevelTimeInSeconds() const = 0;
};

class TimeService final : public Engine::Tracked, public ITimeServices {
public:
    explicit TimeService(IBackgroundService& backgroundService);
    ~TimeService() override;

    int LevelTimeInSeconds() const override;

private:
    struct Timers;
    void Level_OnLevelStateChanged(LevelState state);

    std::unique_ptr<Timers> timers;
};

}  // namespace Trazzle
