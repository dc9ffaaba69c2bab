#pragma once

#include <memory>

#include "engine/base/Tracked.h"

namespace Trazzle {

enum class LevelState;
class IBackgroundService;
class StatisticsTimer;
class Timer;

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
    void Level_OnLevelStateChanged(LevelState state);

    std::unique_ptr<Timer> levelTimer;
    std::unique_ptr<StatisticsTimer> statisticsTimer;  // of all play, for the analytics
};

}  // namespace Trazzle
