#pragma once

#include "engine/scene/Component.h"
#include "liveops/season/SeasonEventTypes.h"

namespace Trazzle {

// A level on the map of the season event.
// PROVISIONAL: an empty place.
class UiSeasonEventLevelElement final : public Engine::Component {};

// A reward of one of its tracks.
// PROVISIONAL: an empty place.
class UiSeasonEventRewardElement : public Engine::Component {
public:
    using State = SeasonEventRewardState;

    virtual Trazzle::SeasonEventRewardType SeasonEventRewardType() const = 0;
};
template <SeasonEventRewardType type>
class UiSeasonEventRewardOf final : public UiSeasonEventRewardElement {
public:
    Trazzle::SeasonEventRewardType SeasonEventRewardType() const override { return type; }
};
using UiSeasonEventRewardSimpleElement = UiSeasonEventRewardOf<SeasonEventRewardType::Simple>;
using UiSeasonEventRewardPassElement = UiSeasonEventRewardOf<SeasonEventRewardType::Pass>;
using UiSeasonEventRewardMainElement = UiSeasonEventRewardOf<SeasonEventRewardType::Main>;
using UiSeasonEventRewardBonusElement = UiSeasonEventRewardOf<SeasonEventRewardType::Bonus>;

}  // namespace Trazzle
