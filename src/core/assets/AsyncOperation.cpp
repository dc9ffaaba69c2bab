#include "core/assets/AsyncOperation.h"

#include "engine/net/WebRequest.h"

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

Engine::RoutineHandle AsyncOperationExtension::StartFiberlet(std::shared_ptr<Engine::WebRequest> request,
                                                             Engine::Action<> finishCallback) {
    return StartFiberlet([request] { return request->IsDone(); }, std::move(finishCallback));
}

}  // namespace Modules::General
