#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

namespace Engine {

enum class LogType { Info = 0, Warning = 1, Error = 2, Exception = 3 };
ENUM_NAMES(LogType, Info, Warning, Error, Exception)

// The engine's log, there in every build. Any thread may write; handlers are told on the main thread, at the latest
// when the next frame begins.
class Log {
public:
    static inline Event<LogType, const std::string&> OnMessage;

    static void Info(std::string_view text) { Write(LogType::Info, text); }
    static void Warning(std::string_view text) { Write(LogType::Warning, text); }
    static void Error(std::string_view text) { Write(LogType::Error, text); }
    static void Write(LogType type, std::string_view text);
    // For what may happen every frame: each text is written once in a run.
    static void Once(LogType type, std::string_view text);
    // An error that escaped from the named callback.
    static void Exception(std::string_view callback, const std::exception& error);

    // Whether the calling thread is the one that runs the game.
    static bool IsMainThread();
    // Delivers what other threads have written.
    static void DeliverPending();
    // How many messages of the type were written so far; tests rely on it.
    static int Count(LogType type);
    // The last message of the type, empty when there was none.
    static std::string Last(LogType type);
};

// Runs a callback of the game from the engine. An error is logged with the callback's name and goes no further.
template <class F>
bool Guarded(std::string_view callback, F&& call) {
    try {
        call();
        return true;
    } catch (const std::exception& error) {
        Log::Exception(callback, error);
    }
    return false;
}

}  // namespace Engine
