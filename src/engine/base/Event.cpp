/*
 * Keeps lists of handlers that are copied before a change when somebody else still holds them, and
 * lets a listener take back by number just what it added.
 */
#include "engine/base/Event.h"

#include <algorithm>

#include "engine/base/Listening.h"

namespace Engine {

bool AnyAction::IsEqual(const AnyAction& other) const {
    return invoke == other.invoke && key == other.key && life.Identity() == other.life.Identity() &&
           closure == other.closure && std::memcmp(stored, other.stored, sizeof stored) == 0;
}

HandlerList::List& HandlerList::Changeable() {
    // The other owner may be a running raise or a copied Event, which shares the list until one
    // side changes it.
    if (list.use_count() > 1) list = std::make_shared<List>(*list);
    return *list;
}

void HandlerList::Add(AnyAction handler, uint64_t id) { Changeable().push_back({std::move(handler), id}); }

template <class Condition>
void HandlerList::RemoveLatest(Condition isWanted) {
    const auto found = std::find_if(list->rbegin(), list->rend(), isWanted);
    if (found == list->rend()) return;
    // An index outlives the copy that Changeable may make; an iterator would point into the old
    // list. For a match at the last of three entries, base() is the end and this gives 2.
    const auto place = std::prev(found.base()) - list->begin();
    List& entries = Changeable();
    entries.erase(entries.begin() + place);
}

void HandlerList::Remove(const AnyAction& handler) {
    RemoveLatest([&](const Entry& entry) { return entry.handler.IsEqual(handler); });
}

void HandlerList::Remove(uint64_t id) {
    RemoveLatest([id](const Entry& entry) { return entry.id == id; });
}

bool HandlerList::Has(const AnyAction& handler) const {
    return std::any_of(list->begin(), list->end(), [&](const Entry& entry) { return entry.handler.IsEqual(handler); });
}

void Listening::Add(const std::shared_ptr<HandlerList>& event, AnyAction handler) {
    if (event->Has(handler)) return;
    // Numbers start at 1, as 0 marks handlers added by hand.
    static uint64_t lastEntry = 0;
    event->Add(std::move(handler), ++lastEntry);
    if (entries.empty()) entries.reserve(4);  // hardly anybody listens to one event alone
    entries.push_back({event, lastEntry});
}

void Listening::Remove(const std::shared_ptr<HandlerList>& event) {
    std::erase_if(entries, [&](const Entry& entry) {
        // Entries of vanished events lock to null, so a null argument drops exactly those.
        if (entry.event.lock() != event) return false;
        if (event) event->Remove(entry.id);
        return true;
    });
}

void Listening::End() {
    for (const Entry& entry : std::exchange(entries, {})) {
        if (const auto event = entry.event.lock()) event->Remove(entry.id);
    }
}

}  // namespace Engine
