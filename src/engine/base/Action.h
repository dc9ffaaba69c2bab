#pragma once

#include <cstring>
#include <memory>
#include <new>
#include <type_traits>

#include "engine/base/Key.h"

namespace Engine {

// A comparable callback: a target with its method, a plain function, or a lambda with a key.
//
//   Action<int>(this, &Level::HandleStage)      equal when target and method are equal
//   Action<int>(this, [this](int) { ... })      equal when target and lambda expression are equal; dies with its target
//   Action<int>([](int) { ... })                equal to its own copies only
template <class... Args>
class Action {
public:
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
        invoke = &CallStored<R (*)(P...)>;
    }
    template <class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> &&(!std::is_same_v<F, Action>)Action(F lambda)
        : Action(Key::Fresh(), std::move(lambda)) {}
    template <class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> Action(Key key, F lambda)
        : key(key), closure(std::make_shared<F>(std::move(lambda))) {
        invoke = &CallClosure<F>;
    }
    template <class T, class F>
    requires std::is_class_v<F> && std::is_invocable_v<F&, Args...> && std::is_class_v<T> Action(T* target, F lambda)
        : Action(Key(target), std::move(lambda)) {
        life = Life(AsTracked(target));
    }

    explicit operator bool() const { return invoke != nullptr; }
    // False once the target is gone. An action without a target never expires.
    bool IsExpired() const { return life.IsGone(); }
    // Whose action it is; empty for functions and lambdas without a target.
    Tracked* Target() const { return life.Object(); }

    // Does nothing when empty or when the target is gone.
    void operator()(Args... args) const {
        if (invoke && !IsExpired()) invoke(*this, args...);
    }

    friend bool operator==(const Action& a, const Action& b) {
        return a.invoke == b.invoke && a.key == b.key && a.life.Identity() == b.life.Identity() &&
               std::memcmp(a.stored, b.stored, sizeof stored) == 0;
    }

private:
    template <class T, class M>
    void BindMethod(T* target, M method) {
        if (!target) return;
        struct Bound {
            T* target;
            M method;
        };
        life = Life(AsTracked(target));
        Store(Bound{target, method});
        invoke = [](const Action& self, Args... args) {
            const auto& bound = self.template Stored<Bound>();
            (bound.target->*bound.method)(args...);
        };
    }
    template <class S>
    void Store(const S& value) {
        static_assert(sizeof(S) <= sizeof stored && std::is_trivially_copyable_v<S>);
        std::memcpy(stored, &value, sizeof value);
    }
    template <class S>
    const S& Stored() const {
        return *std::launder(reinterpret_cast<const S*>(stored));
    }
    template <class F>
    static void CallStored(const Action& self, Args... args) {
        self.template Stored<F>()(args...);
    }
    template <class F>
    static void CallClosure(const Action& self, Args... args) {
        const std::shared_ptr<void> hold = self.closure;  // the call may drop the action it runs in
        (*static_cast<F*>(hold.get()))(args...);
    }

    void (*invoke)(const Action&, Args...) = nullptr;
    Life life;
    Key key;
    alignas(void*) std::byte stored[24] = {};
    std::shared_ptr<void> closure;
};

}  // namespace Engine
