#pragma once

#include "engine/base/Tracked.h"
#include "game/EventInterfaces.h"
#include "game/content/CommonMechanicAvailability.h"

namespace Trazzle {

// Whether the mansion is open to the player, and when its button calls him. Unlike an event it never ends.
class MansionProposeController final : public Engine::Tracked, public ICurrencyEvent {
public:
    static inline CommonMechanicAvailability uaAbTestMechanic{"dev_mansion_enabled"};

    bool IsAvailable() const;
    bool IsEnoughLevelsFinished() const;
    // Once, before he has been there.
    bool CanForcePropose() const;
    void MarkForceProposed();
    // An income is waiting, or there are hammers for an unfinished room.
    bool ShouldShowAlert() const;

    // Hammers.
    CurrencyType EventCurrency() const override;
    // Nobody needs them once all rooms are complete.
    bool IsShown() const override { return IsAvailable() && !IsEveryRoomCompleted(); }
    bool IsCollected() const override { return IsShown(); }

private:
    static bool IsEveryRoomCompleted();
};

}  // namespace Trazzle
