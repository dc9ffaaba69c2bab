/*
 * Prints a message to stderr at once, counts it, keeps it as the last of its type and queues it
 * when OnMessage has handlers. DeliverPending calls the handlers with the lock free: Write runs it
 * on the main thread, while messages from other threads wait for its next call there. All of this
 * shares one State behind its lock.
 */
#include "engine/base/Log.h"

#include <array>
#include <cstdio>
#include <mutex>
#include <thread>
#include <unordered_set>
#include <vector>

#include "engine/base/Clock.h"

namespace Engine {

namespace {

struct Message {
    LogType type;
    std::string text;
};

struct State {
    std::recursive_mutex lock;
    std::thread::id mainThread = std::this_thread::get_id();
    std::vector<Message> pending;
    std::unordered_set<std::string> once;
    // counts and last are indexed by the value of LogType, so a new type needs both to grow.
    std::array<int, 4> counts{};
    std::array<std::string, 4> last;
    bool isDelivering = false;
};

State& TheState() {
    static State state;
    return state;
}

// Made before main, so that the thread that runs main is the main thread.
[[maybe_unused]] const State& madeEarly = TheState();

}  // namespace

void Log::Write(LogType type, std::string_view text) {
    State& state = TheState();
    {
        std::lock_guard hold(state.lock);
        std::fprintf(stderr, "[%9.3f] %s: %.*s\n", Clock::RealTime(), NameOf(type).c_str(), int(text.size()), text.data());
        ++state.counts[static_cast<size_t>(type)];
        state.last[static_cast<size_t>(type)] = text;
        // Without a handler nothing is queued, so one added later does not hear of earlier
        // messages.
        if (!OnMessage.IsEmpty()) state.pending.push_back({type, std::string(text)});
    }
    if (IsMainThread()) DeliverPending();
}

bool Log::IsMainThread() { return std::this_thread::get_id() == TheState().mainThread; }

void Log::DeliverPending() {
    State& state = TheState();
    std::vector<Message> messages;
    {
        std::lock_guard hold(state.lock);
        if (state.isDelivering || state.pending.empty()) return;  // a handler that logs is told of it afterwards
        state.isDelivering = true;
        messages.swap(state.pending);
    }
    for (const Message& message : messages) {
        // A handler's error must not end the loop: isDelivering would stay set and later calls
        // would return early.
        try {
            OnMessage.Raise(message.type, message.text);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "A log handler failed: %s\n", error.what());
        }
    }
    std::lock_guard hold(state.lock);
    state.isDelivering = false;
}

void Log::Once(LogType type, std::string_view text) {
    {
        std::lock_guard hold(TheState().lock);
        // The text alone is the key: the same text under another type is not written again.
        if (!TheState().once.emplace(text).second) return;
    }
    Write(type, text);
}

void Log::Exception(std::string_view callback, const std::exception& error) {
    Write(LogType::Exception, std::string(callback) + ": " + error.what());
}

int Log::Count(LogType type) {
    std::lock_guard hold(TheState().lock);
    return TheState().counts[static_cast<size_t>(type)];
}

std::string Log::Last(LogType type) {
    std::lock_guard hold(TheState().lock);
    return TheState().last[static_cast<size_t>(type)];
}

}  // namespace Engine
