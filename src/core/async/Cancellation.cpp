#include "core/async/Cancellation.h"

namespace Foundation {

bool OperationCanceled::Is(const std::exception_ptr& error) {
    if (!error) return false;
    try {
        std::rethrow_exception(error);
    } catch (const OperationCanceled&) {
        return true;
    } catch (...) {
        return false;
    }
}

void CancellationToken::Register(const Engine::Action<>& handler) const {
    if (!state) return;
    if (state->isCanceled) return handler();
    state->onCanceled.Add(handler);
}

void CancellationSource::Cancel() {
    if (std::exchange(token.state->isCanceled, true)) return;
    std::exchange(token.state->onCanceled, {}).Raise();
}

}  // namespace Foundation
