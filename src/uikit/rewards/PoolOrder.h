/*
 * Picks the next prize for a place from authored lists and remembers the choice. PoolOrder does
 * the choosing and holds no state of its own; it reads and changes the record that PoolMemory
 * loads and saves. A choice first looks at what the place has reserved, then walks a list for the
 * first prize that is neither received, passed over nor held elsewhere. Given several lists, it
 * also remembers which one served last, so that the next choice starts with the one after it.
 */
#pragma once

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Format.h"
#include "engine/base/OrderedMap.h"
#include "uikit/data/DataStateService.h"

namespace Modules::UiKit {

// What each place on offer holds, and what the player has got or passed over. Saved under names of its own.
struct RewardsPoolSavedData {
    Engine::OrderedMap<std::string, std::string> reserved;  // by place
    std::vector<std::string> received;                      // in their order; one may stand there twice
    // Ids in here are out of the running until a search through their list finds nothing else.
    std::vector<std::string> skipped;
    Engine::OrderedMap<std::string, int> loops;  // by place: from which of its lists the last one came

    std::string GetReservedReward(const std::string& meta) const;
    // The first place that holds it; empty for none.
    std::string GetReservedMeta(const std::string& rewardId) const;
    int GetCurrentLoop(const std::string& meta) const;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(reserved, received, skipped, loops); }
};
using PrizePoolSavedData = RewardsPoolSavedData;

// Remembers the record above in every run.
class PoolMemory {
public:
    static constexpr const char* DataMainLeaf = "prize_pool";
    static constexpr const char* SavedDataLeaf = "saved_data";

    RewardsPoolSavedData& Data();
    void Save();

    bool IsReceived(const std::string& id);
    void Receive(const std::string& id);
    // Once, if it stands there twice.
    void ForgetReceived(const std::string& id);
    void ForgetAllReceived();
    void Reserve(const std::string& meta, const std::string& id);
    void Release(const std::string& id);

private:
    // Set once, by the first Data(), and not replaced after that, so references into the record
    // stay good while this object lives.
    std::shared_ptr<RewardsPoolSavedData> data;
};

// Chooses what comes next at a place: without chance, in the order of authored lists, and from one list after the
// other. What was passed over comes again when all else is gone.
template <class List, class Prize>
class PoolOrder {
public:
    using Prizes = std::vector<Prize>;
    using Lists = Engine::OrderedMap<List, Prizes>;
    // Says what happens to a newly found prize. Even with Nothing a search can change the record:
    // it may drop a reservation, release skipped prizes or move the loop.
    enum class Taking { Nothing, Reserve, Receive };

    PoolOrder(const Lists& lists, PoolMemory& memory) : lists(lists), memory(memory) {}

    // Throws std::out_of_range for an unknown list.
    const Prizes& Find(const List& name) const {
        if (const Prizes* found = lists.Find(name)) return *found;
        throw std::out_of_range(Engine::Format("List {0} not found in prizes pool.", name));
    }

    bool CanBeReceived(const Prize& prize) const {
        // A prize type without IsActive() compiles too and counts as active.
        if constexpr (requires { prize.IsActive(); }) {
            if (!prize.IsActive()) return false;
        }
        const RewardsPoolSavedData& data = memory.Data();
        return !Holds(data.received, prize.Id()) && !Holds(data.skipped, prize.Id());
    }

    // The result points into the authored lists, so it is good only until those lists are changed
    // or replaced.
    const Prize* Next(const std::string& meta, const List& fromList, bool skipReserved, Taking taking) {
        const Prizes& prizes = Find(fromList);
        RewardsPoolSavedData& data = memory.Data();
        // A copy of the id, so it is still valid after the reservation is removed below. A
        // reservation that is not in this list is dropped, and the search goes on as if there were
        // none.
        if (const std::string reserved = data.GetReservedReward(meta); !reserved.empty()) {
            const auto kept = std::ranges::find_if(prizes, [&](const Prize& prize) { return prize.Id() == reserved; });
            if (skipReserved) {
                data.skipped.push_back(reserved);
            } else if (kept != prizes.end()) {
                return &*kept;
            }
            data.reserved.Remove(meta);
            memory.Save();
        }
        while (true) {
            for (const Prize& prize : prizes) {
                const std::string holder = data.GetReservedMeta(prize.Id());
                // A prize held for another place is left out, so that two places do not offer the
                // same one.
                if (!CanBeReceived(prize) || (!holder.empty() && holder != meta)) continue;
                if (taking == Taking::Reserve) memory.Reserve(meta, prize.Id());
                if (taking == Taking::Receive) memory.Receive(prize.Id());
                return &prize;
            }
            // Runs per list: with a received and b skipped in {a, b}, the first pass finds
            // nothing, b is released and the second pass returns it. Each further pass needs at
            // least one id to have left skipped, so the loop ends.
            if (!ReleaseSkipped(prizes)) return nullptr;
        }
    }

    const Prize* Next(const std::string& meta, const std::vector<List>& fromLists, bool skipReserved, Taking taking) {
        // Also keeps the clamp below valid, as its upper bound would be -1 for no lists.
        if (fromLists.empty()) return nullptr;
        RewardsPoolSavedData& data = memory.Data();
        const int count = static_cast<int>(fromLists.size());
        const auto list = [&](int index) { return fromLists[static_cast<size_t>(index)]; };
        const int loop = data.GetCurrentLoop(meta);
        if (!data.GetReservedReward(meta).empty()) {
            // Looks in the list that served last, or in the first one when none did. Passing over
            // a prize therefore stays in the same list while that has more to give, and the loop
            // does not move. If this gives null, the reservation is already gone.
            if (const Prize* kept = Next(meta, list(std::clamp(loop, 0, count - 1)), skipReserved, taking)) return kept;
        }
        const int start = loop < count - 1 ? loop + 1 : 0;
        for (int step = 0; step < count; ++step) {
            // Goes forward to the end and then back down from just before the start, so each list
            // is tried once. With three lists, loop 0 gives 1, 2, 0; loop 1 gives 2, 1, 0; loop 2
            // starts afresh with 0, 1, 2.
            const int index = start + step < count ? start + step : count - 1 - step;
            const Prize* found = Next(meta, list(index), skipReserved, taking);
            if (!found) continue;
            data.loops.Set(meta, index);
            memory.Save();
            return found;
        }
        return nullptr;
    }

    // Gives copies in the order of the lists, not in the order of receiving. An id recorded twice
    // adds nothing, but a prize that stands in two of the lists comes twice.
    Prizes Received(const std::vector<List>& fromLists) const {
        Prizes received;
        for (const List& name : fromLists) {
            for (const Prize& prize : Find(name)) {
                if (Holds(memory.Data().received, prize.Id())) received.push_back(prize);
            }
        }
        return received;
    }

private:
    static bool Holds(const std::vector<std::string>& ids, const std::string& id) {
        return std::ranges::find(ids, id) != ids.end();
    }

    bool ReleaseSkipped(const Prizes& prizes) {
        std::vector<std::string>& skipped = memory.Data().skipped;
        const size_t before = skipped.size();
        for (const Prize& prize : prizes) {
            const auto found = std::ranges::find(skipped, prize.Id());
            if (found != skipped.end()) skipped.erase(found);
        }
        // The size tells whether anything was released; false is what ends the search in Next.
        if (skipped.size() == before) return false;
        memory.Save();
        return true;
    }

    // Both are references, so the lists and the memory must outlive this object.
    const Lists& lists;
    PoolMemory& memory;
};

}  // namespace Modules::UiKit
