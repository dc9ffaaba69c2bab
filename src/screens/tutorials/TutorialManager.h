#pragma once

#include "engine/base/Event.h"
#include "levels/order/GameMode.h"
#include "screens/core/ScreenType.h"

namespace Trazzle::Tutorial {

enum class TutorialType {
    None = 0,
    Sniper = 1,
    Shotgun = 2,
    AcidBottle = 3,
    Gravitygun = 4,
    SaveHostage = 5,
    SelfKill = 6,
    Portalgun = 7,
    DrawBonus = 8,
    Draw = 9,
    Monopoly = 10,
    BoltwingSniper = 11,
    MansionHammers = 12
};
ENUM_NAMES(TutorialType, None, Sniper, Shotgun, AcidBottle, Gravitygun, SaveHostage, SelfKill, Portalgun, DrawBonus,
           Draw, Monopoly, BoltwingSniper, MansionHammers)

// Teaches each thing once.
// PROVISIONAL: there are no tutorials, and the player knows everything.
class TutorialManager {
public:
    static inline Engine::Event<TutorialType> OnTutorEnded;

    static TutorialType FindGameTutorial(GameMode) { return TutorialType::None; }
    static bool WasTutorialCompleted(TutorialType) { return true; }
    static void StartTurorial(TutorialType, ScreenType, Engine::Action<> = nullptr) {}
};

}  // namespace Trazzle::Tutorial

namespace Trazzle {
using Tutorial::TutorialManager;
using Tutorial::TutorialType;
}  // namespace Trazzle
