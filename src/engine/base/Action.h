#pragma once

#include <cstddef>
#include <cstring>
#include <memory>
#include <new>
#include <type_traits>

#include "engine/base/Key.h"

namespace Engine {

// What an action holds, whatever arguments it takes. Only an Action can call it.
class AnyAction {
private:
    template <class...>
    friend class Action;
    friend class HandlerList;

    AnyAction() = default;
    bool IsEqual(const AnyAction& other) const;
    bool IsExpired() const { return life.IsGone(); }

    template <class S>
    void Store(const S& value) {
        static_assert(sizeof(S) <= sizeof stored && std::is_trivially_copyable_v<S>);
        std::memcpy(stored, &value, sizeof value);
    }
    template <class S>
    const S& Stored() const {
        return *std::launder(reinterpret_cast<const S*>(stored));
    }

    void (*invoke)() = nullptr;
    Life life;
    Key key;
    alignas(void*) std::byte stored[3 * sizeof(void*)] = {};
    std::shared_ptr<void> closure;
};

// What a lambda holds is compared byte by byte, and gaps between its captures must not count.
#ifdef __clang__
// It is compared only where it fills its place. A gap behind the last capture is harmless: nothing of it is stored.
template <class F>
constexpr size_t CapturedSize() {
    struct Followed {
        [[no_unique_address]] F lambda;
        char next;
    };
    return offsetof(Followed, next);
}
template <class F>
constexpr bool HasNoGaps() {
    constexpr size_t end = sizeof(F) - CapturedSize<F>();
    if constexpr (std::is_empty_v<F>) {
        return true;
    } else if constexpr (end == 0) {
        return std::has_unique_object_representations_v<F>;
    } else {
        struct Filled : F {
            char rest[end];
        };
        return std::has_unique_object_representations_v<Filled>;
    }
}
template <class F>
void ClearGaps(F&) {}
#else
template <class F>
constexpr size_t CapturedSize() {
    return sizeof(F);
}
template <class F>
constexpr bool HasNoGaps() {
    return true;
}
template <class F>
void ClearGaps(F& lambda) {
    __builtin_clear_padding(&lambda);
}
#endif

// A comparable callback: a target with its method, a plain function, or a lambda with a key.
//
//   Action<int>(this, &Level::HandleStage)      equal when target and method are equal
//   Action<int>(this, [this](int) { ... })      equal when target, lambda expression and captures are equal;
//                                               dies with its target
//   Action<int>([](int) { ... })                equal to its own copies only
template <class... Args>
class Action : public AnyAction {
public:
    // Captures are compared when they are few whole numbers and pointers, the wider ones first. Any other lambda equals
    // its own copies only.
    template <class F>
    static constexpr bool IsComparable = std::is_trivially_copyable_v<F>&& std::is_invocable_v<const F&, Args...> &&
                                         sizeof(F) <= sizeof stored && HasNoGaps<F>();

    Action() = default;
    Action(std::nullptr_t) {}

    template <class T, class U, class R, class... P>
    requires std::is_base_of_v<U, T> && std::is_invocable_v<R (U::*)(P...), T*, Args...> Action(T* target,
                                                                                                R (U::*method)(P...)) {
        BindMethod(target, method);
    }
    template <class T, class U, class R, class... P>
    requires std::is_base_of_v<U, T> && std::is_invocable_v<R (U::*)(P...) const, const T*, Args...> Action(
        T* target, R (U::*method)(P...) const) {
        BindMethod(target, method);
    }
    template <class R, class... P>
    requires std::is_invocable_v<R (*)(P...), Args...> Action(R (*function)(P...)) {
        if (!function) return;
        Store(function);
        CallBy(&CallStored<R (*)(P...)>);
    }
    template <class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> &&(!std::is_same_v<F, Action>)Action(F lambda)
        : Action(Engine::Key::Fresh(), std::move(lambda)) {}
    template <class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> Action(Engine::Key owner, F lambda) {
        key = owner;
        if constexpr (IsComparable<F>) {
            ClearGaps(lambda);
            if constexpr (!std::is_empty_v<F>) std::memcpy(stored, &lambda, CapturedSize<F>());
            CallBy(&CallStored<F>);
        } else {
            closure = std::make_shared<F>(std::move(lambda));
            CallBy(&CallClosure<F>);
        }
    }
    template <class T, class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> && std::is_class_v<T> Action(T* target, F lambda)
        : Action(Engine::Key(target), std::move(lambda)) {
        life = Life(AsTracked(target));
    }

    explicit operator bool() const { return invoke != nullptr; }
    // False once the target is gone. An action without a target never expires.
    using AnyAction::IsExpired;
    // Whose action it is; empty for functions and lambdas without a target.
    Tracked* Target() const { return life.Object(); }

    // Does nothing when empty or when the target is gone.
    void operator()(Args... args) const { Call(*this, args...); }

    bool operator==(const Action& other) const { return IsEqual(other); }

private:
    template <class...>
    friend class Event;

    using Function = void (*)(const AnyAction&, Args...);

    static void Call(const AnyAction& action, Args... args) {
        if (action.invoke && !action.IsExpired()) reinterpret_cast<Function>(action.invoke)(action, args...);
    }
    void CallBy(Function function) { invoke = reinterpret_cast<void (*)()>(function); }

    template <class T, class M>
    void BindMethod(T* target, M method) {
        if (!target) return;
        struct Bound {
            T* target;
            M method;
        };
        life = Life(AsTracked(target));
        Store(Bound{target, method});
        CallBy([](const AnyAction& self, Args... args) {
            const auto& bound = self.template Stored<Bound>();
            (bound.target->*bound.method)(args...);
        });
    }
    template <class F>
    static void CallStored(const AnyAction& self, Args... args) {
        const F function = self.template Stored<F>();  // the call may drop the action it runs in
        function(args...);
    }
    template <class F>
    static void CallClosure(const AnyAction& self, Args... args) {
        const std::shared_ptr<void> hold = self.closure;
        (*static_cast<F*>(hold.get()))(args...);
    }
};

}  // namespace Engine
