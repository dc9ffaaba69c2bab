#pragma once

#include <memory>
#include <stdexcept>

#include "engine/base/Event.h"

namespace Foundation {

// What a cancelled task carries in place of a result.
struct OperationCanceled : std::runtime_error {
    OperationCanceled() : std::runtime_error("The operation was canceled.") {}

    static std::exception_ptr Error() { return std::make_exception_ptr(OperationCanceled()); }
    static bool Is(const std::exception_ptr& error);
};

// Tells work that takes a while that nobody waits for it any more. An empty one never does. For the main thread.
class CancellationToken {
public:
    CancellationToken() = default;

    bool CanBeCanceled() const { return state != nullptr; }
    bool IsCancellationRequested() const { return state && state->isCanceled; }
    // At once when it is cancelled already.
    void Register(const Engine::Action<>& handler) const;

private:
    friend class CancellationSource;
    struct State {
        bool isCanceled = false;
        Engine::Event<> onCanceled;
    };
    std::shared_ptr<State> state;
};

// The side that cancels.
class CancellationSource {
public:
    CancellationSource() { token.state = std::make_shared<CancellationToken::State>(); }
    const CancellationToken& Token() const { return token; }
    void Cancel();

private:
    CancellationToken token;
};

}  // namespace Foundation
