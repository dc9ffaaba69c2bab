#pragma once

#include <utility>

#include "engine/base/Action.h"

namespace Trazzle {

enum class CurrencyType;
enum class GameMode;
class ILevelOrderService;

// What the rest of the game asks its events, without knowing which there are. An event implements what concerns it, and
// registers as Feature.h says.

// An event with a currency of its own.
class ICurrencyEvent {
public:
    // For a currency whose event is not there: one that neither shows nor collects it.
    static const ICurrencyEvent& Of(CurrencyType type);

    virtual ~ICurrencyEvent() = default;
    virtual CurrencyType EventCurrency() const = 0;
    // Whether this edition of the game shows the currency at all.
    virtual bool IsShown() const = 0;
    // Whether levels bring it now.
    virtual bool IsCollected() const = 0;
    // What the end of a level adds.
    virtual float PerLevelEnd() const { return 0; }
    // What an amount from the present level is worth in the end.
    virtual float Multiplied(float value) const { return value; }
};

// Special hours of an event, which count for the levels that begin in them.
class IEventHours {
public:
    virtual ~IEventHours() = default;
    virtual bool IsActive() const = 0;
    // The player has been told of them.
    virtual bool WasForceShow() const = 0;
};

// An event with levels of its own, in modes that only it has.
class ILevelsEvent {
public:
    // Nothing for a mode of the game itself.
    static ILevelsEvent* Of(GameMode mode);

    virtual ~ILevelsEvent() = default;
    virtual bool HasMode(GameMode mode) const = 0;
    virtual ILevelOrderService& LevelOrderService() = 0;
    virtual float CurrencyForKilledEnemy() const = 0;
    virtual std::pair<GameMode, int> CurrentModeAndIndexToPlay() const = 0;
    // From which the next level is played.
    virtual void ShowMap() = 0;
};

// A feature that may offer something in a scene of its own, between a won level and its result.
class ISceneProposal {
public:
    virtual ~ISceneProposal() = default;
    virtual bool IsAvailable(GameMode mode) const = 0;
    // Finishes the level, loads the scene, and ends that one like a level when the offer is over.
    virtual void Show(GameMode mode, const Engine::Action<>& onFinished) = 0;
};

// A feature that may call the player to itself when he has finished a level. Their places say who comes first.
class IAfterLevelStop {
public:
    // One thing opens by itself after a level. Who calls always is on the player's way, or has just been earned.
    enum class Call { None, IfNobodyElseDoes, UnlessPlayerWasLed, Always };

    virtual ~IAfterLevelStop() = default;
    // The level is over, but still there.
    virtual void Plan() {}
    // It has gone.
    virtual Call FindCall() = 0;
    // Calls back when the player goes on. The last stop gets nothing to call, and leads to the menu by itself.
    virtual void Show(const Engine::Action<>& next) = 0;
    virtual bool HasMusic() const { return false; }  // of its own
};

}  // namespace Trazzle
