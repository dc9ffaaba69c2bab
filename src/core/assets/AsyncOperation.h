#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <vector>

#include "core/assets/AssetLink.h"
#include "core/ext/CollectionExtensions.h"
#include "engine/scene/Routine.h"

namespace Modules::General {

// Waits for something frame by frame, for objects that live in no scene, and then calls back.
class AsyncOperationExtension {
public:
    // Calls back before it returns when the thing is done already.
    static Engine::RoutineHandle StartFiberlet(std::function<bool()> isDone, Engine::Action<> finishCallback);
    static Engine::RoutineHandle StartFiberlet(std::shared_ptr<Engine::WebRequest> request,
                                               Engine::Action<> finishCallback);
    // Routines that others have started go on.
    static void StopFiberlet(Engine::RoutineHandle handle);
};

// Loadables in their order. It hands out the first one once that is loaded, and starts no load itself.
class AssetQueue {
public:
    AssetQueue() = default;
    explicit AssetQueue(int capacity) {
        if (capacity < 0) throw std::out_of_range("capacity");
        queue.reserve(static_cast<size_t>(capacity));
    }

    int Count() const { return static_cast<int>(queue.size()); }
    bool IsEmpty() const { return queue.empty(); }
    bool IsReady() const { return !queue.empty() && queue.front()->IsLoaded(); }
    void Clear() { queue.clear(); }
    void Enqueue(std::shared_ptr<Asset> asset) { queue.push_back(std::move(asset)); }
    std::shared_ptr<Asset> Dequeue() {
        if (!IsReady()) return nullptr;
        return ListExtensions::Dequeue(queue);
    }

private:
    std::vector<std::shared_ptr<Asset>> queue;
};

}  // namespace Modules::General
