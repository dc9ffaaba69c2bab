/*
 * Decides after a level whether the player is taken back to the map of the tour, and starts the
 * map's animation there. Plan has to run first, because it notes the mode and whether the tour was
 * active, and FindCall judges by these notes.
 */
#include "game/EventInterfaces.h"
#include "game/Feature.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/aiming/UiBoltwingMapScreen.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

// A level of the tour leads back to its map.
class MapAfterLevel final : public Engine::Tracked, public IAfterLevelStop {
public:
    void Plan() override {
        mode = Context()->Mode();
        wasActive = Tour().IsActive();
    }
    // The prize waits there, even if the tour's time has run out during its last level.
    Call FindCall() override {
        // A level of a mode outside the tour never leads to the map, whatever the tour's state.
        if (!Tour().HasMode(mode)) return Call::None;
        const bool isCompleted = mode == Tour().LiveOpsGameMode() && Tour().IsCurrentLiveOpsCompleted();
        return wasActive || isCompleted ? Call::Always : Call::None;
    }
    void Show(const Engine::Action<>&) override {
        // The counter includes the level just finished, while the animation wants the point it
        // starts from: with 3 levels finished it runs from point 2 to the next.
        const int finishedLevels = Tour().LiveOpsLevelCounter();
        Tour().ShowMap();
        auto* map = Ui::UiScreenManager::Instance()->LoadedScreen<UiBoltwingMapScreen>(ScreenType::BoltwingMap);
        if (map) map->PlayLevelCompleteAnimation(finishedLevels - 1);
    }
    bool HasMusic() const override { return true; }

private:
    static BoltwingProposeController& Tour() { return Proposals().BoltwingProposeController(); }

    GameMode mode{};
    bool wasActive = false;
};

static const Feature<MapAfterLevel> stop(320,
                                         [](const FeatureServices&) { return std::make_shared<MapAfterLevel>(); });

}  // namespace Trazzle
