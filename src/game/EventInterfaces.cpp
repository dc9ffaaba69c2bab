/*
 * Finds the event responsible for a currency or a mode by asking the registered features in turn;
 * the first that matches is taken.
 */
#include "game/EventInterfaces.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"

namespace Trazzle {

namespace {

class NoCurrencyEvent final : public ICurrencyEvent {
    CurrencyType EventCurrency() const override { return {}; }
    bool IsShown() const override { return false; }
    bool IsCollected() const override { return false; }
};

// They stay as long as the program.
template <class T>
const std::vector<T*>& All() {
    // Filled at the first call for each T and never again, so nobody may ask before all features
    // have been made.
    static const std::vector<T*> events = Proposals().GetAll<T>();
    return events;
}

}  // namespace

const ICurrencyEvent& ICurrencyEvent::Of(CurrencyType type) {
    for (const ICurrencyEvent* event : All<ICurrencyEvent>()) {
        if (event->EventCurrency() == type) return *event;
    }
    // Callers get a reference and needn't check for null, unlike those who ask for a levels event.
    static const NoCurrencyEvent none;
    return none;
}

ILevelsEvent* ILevelsEvent::Of(GameMode mode) {
    for (ILevelsEvent* event : All<ILevelsEvent>()) {
        if (event->HasMode(mode)) return event;
    }
    return nullptr;
}

}  // namespace Trazzle
