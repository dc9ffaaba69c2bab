#pragma once

#include "engine/base/Tracked.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

enum class LevelResult;
enum class LevelState;
class ILevelEnvironment;
class ITimeServices;

struct AnalyticTrackerUtil {
    static Modules::General::CommonEvents::LevelResult ConvertForAnalytic(LevelResult result);
};

// Tells the analytics when a level begins and ends.
class IAnalyticTracker {
public:
    virtual ~IAnalyticTracker() = default;
    virtual void SendLevelStartEvent() = 0;
    virtual void SendLevelFinishEvent() = 0;
};

class AnalyticTracker final : public Engine::Tracked, public IAnalyticTracker {
public:
    AnalyticTracker(ILevelEnvironment& levelEnvironment, ITimeServices& timeService);

    void SendLevelStartEvent() override;
    void SendLevelFinishEvent() override;

private:
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
    ITimeServices& timeService;
};

}  // namespace Trazzle
