#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "game/modes/GameMode.h"
#include "game/types/ScreenType.h"

namespace Trazzle::Tutorial {

// The player's record keeps these numbers.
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

// Teaches each thing once, and remembers what the player has learned.
class TutorialManager {
public:
    static inline Engine::Event<TutorialType> OnTutorEnded;

    // None for a mode without one.
    static TutorialType FindGameTutorial(GameMode mode);
    static bool WasTutorialCompleted(TutorialType type);
    // Learned in an earlier edition of the game.
    static bool WasDrawTutorial();

    // Shows the screen of the tutorial. The callback runs once, with the next tutorial that is completed.
    static void StartTurorial(TutorialType type, ScreenType screenType, Engine::Action<> finishCallback = nullptr);
    static void CompleteTutorial(TutorialType type);

private:
    struct Data {
        std::vector<TutorialType> completedTutorials;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(completedTutorials); }
    };

    static Data& Saved();
    static Data Load();
    static void Save(const Data& data);

    static inline Engine::Action<> finishTutorialCallback;
};

// What every screen of a tutorial can do.
class ITutorialScreen {
public:
    virtual ~ITutorialScreen() = default;
    virtual void Initialize(TutorialType type, Engine::Action<> completeTutorialCallback) = 0;
};

// One that shows a movement, and ends with a touch of its zone.
class ITutorialGuide : public ITutorialScreen {
public:
    // For whoever shows it over something else.
    virtual void SetCanvasSortingOrder(int order) = 0;
    // A touch ends it, too.
    virtual void MarkShouldCloseOnDown() = 0;
    virtual void RepositionInputCheckZone(Engine::Vector3 position) = 0;
    virtual void ResizeInputCheckZone(Engine::Vector2 size, Engine::Vector2 anchorMin, Engine::Vector2 anchorMax) = 0;
};

}  // namespace Trazzle::Tutorial

namespace Trazzle {
using Tutorial::TutorialManager;
using Tutorial::TutorialType;
}  // namespace Trazzle
