#pragma once

#include "game/ForceMeterEvents.h"
#include "meta/strength/ForcemeterLevelObject.h"
#include "presentation/skeletons/MeterTracks.h"

namespace Trazzle {

class ForceMeterUiSettings;

// Lets the meter rise after a strike: to the next slot or, when the game is itself a reward, past all of them.
class ForcemeterAnimationComponent final : public ForcemeterComponent, public ForcemeterAnimationEvents {
public:
    static inline Engine::Event<int> OnProgressStartFill;
    static inline Engine::Event<int> OnShouldApplyReward;  // a slot is reached

    void Enable() override;
    void Disable() override;

private:
    static constexpr int IdleAnimationIndex = 3;  // what moves all the time

    void ForceMeterScreen_OnShouldPlayHitAnimation(int stage);
    void FillForcemeter(int stage);
    void FillAll(int stage);
    void Reach(int stage);

    Engine::Ref<ForceMeterUiSettings> settings;
    Modules::UiKit::MeterTracks tracks;
};

}  // namespace Trazzle
