#pragma once

#include "engine/base/Event.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"

namespace Trazzle::Ua {

// What the game hears of its pages in the developer menu, and asks of them, whether or not there is a menu.
class MazewickDevContentBase {
public:
    // Walls were given the look of another weapon.
    static inline Engine::Event<WeaponType> OnShouldChangeMonolith;
    static inline Engine::Event<> OnDecalsShowChanged;
    // Everything in a level gets back the look that it was authored with.
    static inline Engine::Event<> OnShouldResetLevelVisual;
    static inline Engine::Event<bool> OnSettedPortraitOrientationEnabled;

    // Looks made for advertising films, which nobody else wears.
    static bool IsUaSkinType(ShooterSkinType skin) {
        return skin == ShooterSkinType::Unicorn || skin == ShooterSkinType::Planet;
    }
};

}  // namespace Trazzle::Ua
