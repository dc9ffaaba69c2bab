/*
 * Merges the events of several banner placements into one pair, so that a listener subscribes once
 * and learns from the argument which placement spoke.
 */
#pragma once

#include <vector>

#include "engine/base/Listening.h"

namespace Trazzle {

// A place where a banner may stand.
class IBannerPlacement : public Engine::Tracked {
public:
    Engine::Event<IBannerPlacement&> OnPlacementReady;
    Engine::Event<IBannerPlacement&> OnPlacementShouldHide;
};

// Passes on what any of its placements reports.
class PlacementGroup final : public Engine::Listener {
public:
    Engine::Event<IBannerPlacement&> OnPlacementReady;
    Engine::Event<IBannerPlacement&> OnPlacementShouldHide;

    explicit PlacementGroup(std::vector<Engine::Ref<IBannerPlacement>> given) : placements(std::move(given)) {
        // Goes through the member, since `given` is empty after the move. Every reference must be
        // set, as each is followed at once.
        for (const auto& placement : placements) {
            listening.To(placement->OnPlacementReady, this, &PlacementGroup::Placement_OnReady);
            listening.To(placement->OnPlacementShouldHide, this, &PlacementGroup::Placement_OnShouldHide);
        }
    }
    // Ends the passing on; the references to the placements are kept.
    void Deinitialize() { StopListening(); }

private:
    void Placement_OnReady(IBannerPlacement& placement) { OnPlacementReady.Raise(placement); }
    void Placement_OnShouldHide(IBannerPlacement& placement) { OnPlacementShouldHide.Raise(placement); }

    std::vector<Engine::Ref<IBannerPlacement>> placements;
};

}  // namespace Trazzle
