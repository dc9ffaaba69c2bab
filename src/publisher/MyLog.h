#pragma once

#include <concepts>
#include <source_location>
#include <string>
#include <tuple>

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Tracked.h"

namespace Qe {

// Writes to the log where a message comes from: "Shop.Refresh:12 the message".
class MyLog {
public:
    // A message, or a template for one, that knows its place in the code.
    struct Message {
        template <class T>
        requires std::constructible_from<Engine::FormatValue, const T&> Message(
            const T& message, std::source_location place = std::source_location::current())
            : text(Engine::Format("{0}", message)), place(place) {}

        std::string text;
        std::source_location place;
    };
    // Numbers are written in the same way for everybody.
    enum class NumberFormat { Invariant };

    template <Engine::LogType type>
    struct Writer {
        template <class... Args>
        void operator()(const Message& message, const Args&... args) const {
            Write(type, message, " ", args...);
        }
        // Nothing stands between place and text.
        template <class... Args>
        void operator()(NumberFormat, const Message& message, const Args&... args) const {
            Write(type, message, "", args...);
        }
        // The object makes no difference, but for the blank that is there again.
        template <class... Args>
        void operator()(const Engine::Tracked&, const Message& message, const Args&... args) const {
            Write(type, message, " ", args...);
        }
        template <class... Args>
        void operator()(const Engine::Tracked&, NumberFormat, const Message& message, const Args&... args) const {
            Write(type, message, " ", args...);
        }
    };
    static constexpr Writer<Engine::LogType::Info> Log{};
    static constexpr Writer<Engine::LogType::Warning> LogWarning{};
    static constexpr Writer<Engine::LogType::Error> LogError{};

    // The names of class and method, and the line.
    static std::tuple<std::string, std::string, int> GetCodeFileNameAndLineNum(
        std::source_location place = std::source_location::current());
    static int GetCodeLineNum(std::source_location place = std::source_location::current()) {
        return static_cast<int>(place.line());
    }

private:
    static std::string GetLogHead(const std::source_location& place);

    template <class... Args>
    static void Write(Engine::LogType type, const Message& message, const char* blank, const Args&... args) {
        const std::string text = sizeof...(Args) == 0 ? message.text : Engine::Format(message.text, args...);
        Engine::Log::Write(type, GetLogHead(message.place) + blank + text);
    }
};

}  // namespace Qe
