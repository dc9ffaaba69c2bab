#pragma once

#include <vector>

#include "engine/base/Event.h"

namespace Trazzle {

// A place where a banner may stand.
class IBannerPlacement : public Engine::Tracked {
public:
    Engine::Event<IBannerPlacement&> OnPlacementReady;
    Engine::Event<IBannerPlacement&> OnPlacementShouldHide;
};

// Passes on what any of its placements reports.
class PlacementGroup final : public Engine::Tracked {
public:
    Engine::Event<IBannerPlacement&> OnPlacementReady;
    Engine::Event<IBannerPlacement&> OnPlacementShouldHide;

    explicit PlacementGroup(std::vector<Engine::Ref<IBannerPlacement>> given) : placements(std::move(given)) {
        for (const auto& placement : placements) {
            placement->OnPlacementReady.Add(this, &PlacementGroup::Placement_OnReady);
            placement->OnPlacementShouldHide.Add(this, &PlacementGroup::Placement_OnShouldHide);
        }
    }
    void Deinitialize() {
        for (const auto& placement : placements) {
            placement->OnPlacementReady.Remove(this, &PlacementGroup::Placement_OnReady);
            placement->OnPlacementShouldHide.Remove(this, &PlacementGroup::Placement_OnShouldHide);
        }
    }

private:
    void Placement_OnReady(IBannerPlacement& placement) { OnPlacementReady.Raise(placement); }
    void Placement_OnShouldHide(IBannerPlacement& placement) { OnPlacementShouldHide.Raise(placement); }

    std::vector<Engine::Ref<IBannerPlacement>> placements;
};

}  // namespace Trazzle
