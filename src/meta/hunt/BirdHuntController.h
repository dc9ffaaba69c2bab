#pragma once

#include "engine/base/Listening.h"
#include "game/EventInterfaces.h"
#include "meta/proposals/RewardController.h"

namespace Trazzle {

// Proposes a hunt once in a while: bandits fly over the level until the time is over, and drop what the player keeps.
// Nobody can lose it, and it counts as no level.
class BirdHuntController final : public RecurringRewardController, public ISceneProposal {
public:
    BirdHuntController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment);

    bool IsAvailable(GameMode mode) const override;
    void Show(GameMode mode, const Engine::Action<>& onFinished) override;

private:
    void Level_OnLevelStateChanged(LevelState state);

    Engine::Listening listening;
};

}  // namespace Trazzle
