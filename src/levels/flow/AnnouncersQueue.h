#pragma once

#include <deque>

#include "engine/base/OrderedMap.h"
#include "levels/flow/AnnouncerSettings.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Pictures that wait for their turn: those of one target follow each other, those of several run side by side.
class AnnouncersQueue {
public:
    struct DelayData {
        PerfectType perfectType = PerfectType::None;
        float delay = 0;  // counted from when it is the first one
        Engine::Vector3 position;
    };

    void Add(LevelTarget* target, DelayData data) { queues[target].push_back(data); }
    bool IsEmpty(LevelTarget* target) const {
        const auto* queue = queues.Find(target);
        return !queue || queue->empty();
    }
    void Clear() { queues.Clear(); }

    // Gives at most one for each target.
    template <class F>
    void Advance(float deltaTime, F play) {
        due.clear();
        for (auto& [target, queue] : queues) {
            if (queue.empty() || (queue.front().delay -= deltaTime) > 0) continue;
            due.push_back(queue.front());
            queue.pop_front();
        }
        for (const DelayData& data : due) play(data);
    }

private:
    Engine::OrderedMap<Engine::Ref<LevelTarget>, std::deque<DelayData>> queues;
    std::vector<DelayData> due;
};

}  // namespace Trazzle
