#pragma once

#include "engine/base/Listening.h"
#include "game/EventInterfaces.h"
#include "game/ManagerInterfaces.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/content/LiveOpsAbSettings.h"
#include "game/player/LoopedInvokeTimer.h"
#include "game/player/RealtimeTimer.h"

namespace Trazzle {

class LiveOpsProposeController;

// Something special that goes on for some hours near the end of a large event, once in each run of it.
class LiveOpsEventController : public Engine::Listener, public IInitializable, public IEventHours {
public:
    Engine::Event<> OnStarted;
    Engine::Event<> OnFinished;

    // After the large events.
    void Initialize() override;
    void AttemptStart();

    // Whether this edition of the game has the event at all.
    bool IsMechanicAvailable() const;
    bool IsActive() const override;
    bool CanStartLiveOps() const;
    // The player has not been told of it.
    bool CanForcePropose() const { return IsActive() && !WasForceShow(); }
    bool WasForceShow() const override;
    void MarkForceProposed();
    std::string UiTimerSkeletonGraphicSkin() const;

    // How much more it gives.
    virtual float PointsMultiplier() const = 0;

protected:
    struct Keys {
        const char* className;
        const char* prefsMainKey;
    };

    LiveOpsEventController(const Keys& keys, LiveOpsProposeController& liveOpsProposeController,
                           const HappyHoursSettings& abSettings, ITimeValidator& timeValidator);

private:
    std::string Key(const char* ending) const { return std::string(keys.prefsMainKey) + ending; }
    std::string LastStartedLiveOpsId() const;
    void FinishWithParent();
    void Start();
    void Finish();

    const Keys keys;
    LiveOpsProposeController& liveOpsProposeController;
    const HappyHoursSettings abSettings;
    const CommonMechanicAvailability uaAbTestMechanic;
    LoopedInvokeTimer startCheckTimer;
    RealtimeTimer durationTimer;
};

}  // namespace Trazzle
