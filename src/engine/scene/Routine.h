#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <utility>

#include "engine/base/Key.h"

namespace Engine {

// What a routine waits for. Stands in a statement of its own: co_await Seconds(2);
struct Wait {
    enum class Kind { Frame, Seconds, RealSeconds, PhysicsStep, EndOfFrame };
    Kind kind = Kind::Frame;
    float seconds = 0;
};
constexpr Wait NextFrame() { return {}; }
constexpr Wait Seconds(float scaled) { return {Wait::Kind::Seconds, scaled}; }
constexpr Wait RealSeconds(float unscaled) { return {Wait::Kind::RealSeconds, unscaled}; }
// After the step's simulation and its contacts.
constexpr Wait PhysicsStep() { return {Wait::Kind::PhysicsStep, 0}; }
// After layout and drawing, when all sizes are final.
constexpr Wait EndOfFrame() { return {Wait::Kind::EndOfFrame, 0}; }

// A function that goes on over many frames.
class Routine {
public:
    struct promise_type {
        Wait wait;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always await_transform(Wait next) noexcept {
            wait = next;
            return {};
        }
        void return_void() noexcept {}
        void unhandled_exception() noexcept { error = std::current_exception(); }
    };
    using Frame = std::coroutine_handle<promise_type>;

    explicit Routine(Frame frame) : frame(frame) {}
    Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (frame) frame.destroy();
    }
    Frame Release() { return std::exchange(frame, nullptr); }

private:
    Frame frame;
};

// Names a running routine. Stopping one that has ended, or an empty handle, does nothing.
struct RoutineHandle {
    uint64_t id = 0;
    explicit operator bool() const { return id != 0; }
};

// All running routines, resumed in the order in which they were started.
class Routines {
public:
    // Runs the routine until its first wait before it returns. It ends with its owner; without one it outlives scenes.
    static RoutineHandle Start(Routine routine, const Tracked* owner = nullptr);
    // A routine that stops itself runs on to its next wait and ends there.
    static void Stop(RoutineHandle handle);
    static void StopAllOf(const Tracked* owner);
    static bool IsRunning(RoutineHandle handle);

    // Called by the frame loop.
    static void Resume(Wait::Kind kind);
    static void ResumeFrame();
};

}  // namespace Engine
