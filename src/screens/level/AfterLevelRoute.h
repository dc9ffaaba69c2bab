#pragma once

#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle {

class IAfterLevelStop;
enum class GameMode;

// Leads the player on from the result of a level: to the features that call him, to the menu, or to the next level.
class AfterLevelRoute final : public Engine::Tracked {
public:
    // Those that call, in their order. Each leads to the next one when the player closes it. He may have been led to an
    // offer already; then the others wait for the next level.
    static std::vector<IAfterLevelStop*> FindStops(const std::vector<IAfterLevelStop*>& all, bool wasPlayerLed = false);

    // While the level is still there.
    void Plan();
    // When it is gone.
    void Start();

    static void ShowMenu(GameMode mode);
    static void PlayNextLevel();

private:
    void GoOn();

    bool isMenuWanted = false;
    bool wasPlayerLed = false;            // to an offer, before the result
    std::vector<IAfterLevelStop*> stops;  // to come, the next one last
};

}  // namespace Trazzle
