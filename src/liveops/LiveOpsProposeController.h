#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "liveops/LiveOpsEventController.h"

namespace Trazzle {

// Base of the large events, each with a button on the menu.
// PROVISIONAL: none ever begins.
class LiveOpsProposeController : public LiveOpsEventController {
public:
    bool IsCurrentLiveOpsTaskCompleted() const { return false; }
    Engine::TimeSpan TimeLeftLiveOps() const { return {}; }
    // For analytics.
    virtual std::string LiveOpsAnalyticName() const { return {}; }
    virtual std::string LiveOpsAnalyticEventId() const { return {}; }
};

}  // namespace Trazzle
