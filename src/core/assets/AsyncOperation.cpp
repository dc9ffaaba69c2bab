#include "core/assets/AsyncOperation.h"

#include "engine/net/WebRequest.h"

namespace Modules::General {

namespace {

std::vector<uint64_t> allFiberlets;

Engine::Routine Wait(std::function<bool()> isDone, Engine::Action<> finishCallback) {
    while (!isDone()) {
        co_await Engine::NextFrame();
    }
    finishCallback();
}

}  // namespace

Engine::RoutineHandle AsyncOperationExtension::StartFiberlet(std::function<bool()> isDone,
                                                             Engine::Action<> finishCallback) {
    std::erase_if(allFiberlets, [](uint64_t id) { return !Engine::Routines::IsRunning({id}); });
    const Engine::RoutineHandle handle = Engine::Routines::Start(Wait(std::move(isDone), std::move(finishCallback)));
    allFiberlets.push_back(handle.id);
    return handle;
}

void AsyncOperationExtension::StopFiberlet(Engine::RoutineHandle handle) {
    if (std::erase(allFiberlets, handle.id) > 0) Engine::Routines::Stop(handle);
}

Engine::RoutineHandle AsyncOperationExtension::StartFiberlet(std::shared_ptr<Engine::WebRequest> request,
                                                             Engine::Action<> finishCallback) {
    return StartFiberlet([request] { return request->IsDone(); }, std::move(finishCallback));
}

}  // namespace Modules::General
