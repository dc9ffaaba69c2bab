#pragma once

namespace Trazzle {

enum class CurrencyType;
enum class GameMode;
class ILevelOrderService;

// What levels and rewards ask the events of the game, without knowing which there are. An event's controller implements
// what concerns it.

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
};

}  // namespace Trazzle
