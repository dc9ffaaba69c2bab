#include "core/assets/AsyncOperation.h"

namespace Modules::General {

namespace {

Engine::Routine Wait(std::function<bool()> isDone, Engine::Action<> finishCallback) {
    while (!isDone()) {
        co_await Engine::NextFrame();
    }
    finishCallback();
}

}  // namespace

Engine::RoutineHandle AsyncOperationExtension::StartFiberlet(std::function<bool()> isDone,
                                                             Engine::Action<> finishCallback) {
    return Engine::Routines::Start(Wait(std::move(isDone), std::move(finishCallback)));
}

}  // namespace Modules::General
