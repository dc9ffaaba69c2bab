#pragma once

#include <source_location>
#include <string>
#include <tuple>

#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Qe {

// Writes to the log where a message comes from: "Shop.Refresh:12 the message".
class MyLog {
public:
    // A message, or a template for one, that knows its place in the code.
    struct Message {
        template <class T>
        Message(const T& message, std::source_location place = std::source_location::current())
            : text(Engine::Format("{0}", message)), place(place) {}

        std::string text;
        std::source_location place;
    };

    template <class... Args>
    static void Log(const Message& message, const Args&... args) {
        Write(Engine::LogType::Info, message, args...);
    }
    template <class... Args>
    static void LogWarning(const Message& message, const Args&... args) {
        Write(Engine::LogType::Warning, message, args...);
    }
    template <class... Args>
    static void LogError(const Message& message, const Args&... args) {
        Write(Engine::LogType::Error, message, args...);
    }

    // The names of class and method, and the line.
    static std::tuple<std::string, std::string, int> GetCodeFileNameAndLineNum(
        std::source_location place = std::source_location::current());
    static int GetCodeLineNum(std::source_location place = std::source_location::current()) {
        return static_cast<int>(place.line());
    }

private:
    static std::string GetLogHead(const std::source_location& place);

    template <class... Args>
    static void Write(Engine::LogType type, const Message& message, const Args&... args) {
        const std::string text = sizeof...(Args) == 0 ? message.text : Engine::Format(message.text, args...);
        Engine::Log::Write(type, GetLogHead(message.place) + " " + text);
    }
};

}  // namespace Qe
