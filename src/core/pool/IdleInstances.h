#pragma once

#include <algorithm>
#include <unordered_set>
#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle::Pool {

// What waits in a pool to be lent again; every kind of pool keeps its instances in one of these.
// An instance that somebody destroyed meanwhile is neither counted nor given out.
template <class T>
class IdleInstances {
public:
    // False when it waits here already.
    bool Add(T& instance) {
        if (!ids.insert(instance.InstanceId()).second) return false;
        waiting.push_back({&instance, instance.InstanceId()});
        return true;
    }
    bool Contains(const T& instance) const { return ids.contains(instance.InstanceId()); }
    int Count() const {
        return static_cast<int>(
            std::ranges::count_if(waiting, [](const Entry& entry) { return bool(entry.instance); }));
    }

    // Nothing when none is left.
    T* TakeLatest() {
        return Take([this] {
            const Entry latest = waiting.back();
            waiting.pop_back();
            return latest;
        });
    }
    T* TakeOldest() {
        return Take([this] {
            const Entry oldest = waiting.front();
            waiting.erase(waiting.begin());
            return oldest;
        });
    }

private:
    struct Entry {
        Engine::Ref<T> instance;
        uint64_t id;
    };

    template <class Next>
    T* Take(Next next) {
        while (!waiting.empty()) {
            const Entry entry = next();
            ids.erase(entry.id);
            if (T* instance = entry.instance.Get()) return instance;
        }
        return nullptr;
    }

    std::vector<Entry> waiting;  // in the order in which they came
    std::unordered_set<uint64_t> ids;
};

}  // namespace Trazzle::Pool
