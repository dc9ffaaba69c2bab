#pragma once

#include <string_view>

#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Modules::General {

// The game's own log, written in development builds only. Everything goes on to the engine's log.
class CustomDebug {
public:
    static bool Enable();

    static void Log(std::string_view message) { Write(Engine::LogType::Info, message); }
    static void LogWarning(std::string_view message) { Write(Engine::LogType::Warning, message); }
    static void LogError(std::string_view message) { Write(Engine::LogType::Error, message); }

    template <class... Args>
    static void LogFormat(std::string_view format, const Args&... args) {
        if (Enable()) Log(Engine::Format(format, args...));
    }
    template <class... Args>
    static void LogWarningFormat(std::string_view format, const Args&... args) {
        if (Enable()) LogWarning(Engine::Format(format, args...));
    }
    template <class... Args>
    static void LogErrorFormat(std::string_view format, const Args&... args) {
        if (Enable()) LogError(Engine::Format(format, args...));
    }

private:
    static void Write(Engine::LogType type, std::string_view message) {
        if (Enable()) Engine::Log::Write(type, message);
    }
};

}  // namespace Modules::General
