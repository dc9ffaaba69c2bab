#pragma once

#include "core/ioc/EventAggregator.h"

namespace Modules::UiKit {

// Counts the hits of one showing.
class PowerMeterService final {
public:
    bool CanHit() const { return hits < maxHits; }
    int MaxHits() const { return maxHits; }
    int Hits() const { return hits; }
    void Reset() { hits = 0; }
    // False, and nothing changed, when all have been made.
    bool TryHit() {
        if (!CanHit()) return false;
        ++hits;
        return true;
    }

private:
    int maxHits = 3;
    int hits = 0;
};

// Sent when a hit is granted, and when the machine has come to rest after it. Both tell how many there were so far.
struct PowerMeterOnHitStart : Foundation::Ioc::IEvent {
    explicit PowerMeterOnHitStart(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};
struct PowerMeterOnHitFinish : Foundation::Ioc::IEvent {
    explicit PowerMeterOnHitFinish(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};

}  // namespace Modules::UiKit
