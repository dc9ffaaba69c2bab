#include "apphost/interop/PInvoke.h"

#include <mutex>
#include <unordered_map>

namespace Modules::Vantor::InteropServices::PInvoke {

namespace {

// What keeps the wrappers alive that native code may call.
struct Handles {
    std::mutex lock;
    std::unordered_map<intptr_t, std::shared_ptr<CallbackWrapper>> targets;
    intptr_t last = 0;
};
Handles& All() {
    static Handles handles;
    return handles;
}

}  // namespace

intptr_t CallbackWrapper::ToIntPtr() {
    Handles& all = All();
    std::lock_guard hold(all.lock);
    if (!all.targets.contains(handle)) {
        handle = ++all.last;
        all.targets[handle] = shared_from_this();
    }
    return handle;
}

void CallbackWrapper::Dispose() {
    std::shared_ptr<CallbackWrapper> freed;
    std::lock_guard hold(All().lock);
    if (const auto found = All().targets.extract(handle)) freed = found.mapped();
}

std::shared_ptr<CallbackWrapper> CallbackWrapper::Take(intptr_t ptr, bool (*isKept)(CallbackWrapper&)) {
    Handles& all = All();
    std::lock_guard hold(all.lock);
    const auto found = all.targets.find(ptr);
    if (found == all.targets.end()) return nullptr;
    std::shared_ptr<CallbackWrapper> target = found->second;
    if (!isKept(*target)) all.targets.erase(found);
    return target;
}

}  // namespace Modules::Vantor::InteropServices::PInvoke
