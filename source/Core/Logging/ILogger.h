#pragma once

#include "Core/Base/Enum.h"

#include <atomic>
#include <exception>
#include <fmt/format.h>
#include <string>
#include <string_view>
#include <type_traits>

namespace Core {

ENUM(LogLevel, uint8_t, Trace, Debug, Info, Warn, Error, Fatal, None);

namespace Detail {

template <class... Args> inline constexpr bool AreLogged = sizeof...(Args) > 0;
template <class Arg>
inline constexpr bool AreLogged<Arg> =
    !std::is_same_v<Arg, std::exception_ptr> && !std::is_base_of_v<std::exception, Arg>;

/// A text that is checked against its arguments when it is compiled. A message without arguments stands as it
/// is.
template <class... Args> struct LogText {
    LogText(const char* text)
        requires(!AreLogged<Args...>)
        : Text(text) {}
    LogText(std::string_view text)
        requires(!AreLogged<Args...>)
        : Text(text) {}
    LogText(const std::string& text)
        requires(!AreLogged<Args...>)
        : Text(text) {}
    consteval LogText(const char* text)
        requires AreLogged<Args...>
        : Text(text) {
        fmt::format_string<const Args&...> check(text);
        static_cast<void>(check);
    }

    std::string_view Text;
};

} // namespace Detail

/// Writes for one component; see LogManager. Safe from every thread. A call takes a text with its arguments,
/// or a finished message with the error that it is about:
///
///     _log->Debug("GS API => [{0}]: {1}", id, message);
///     _log->Error("Can't open the archive", error);
///
/// While its level is switched off, a call neither formats nor allocates.
class ILogger {
public:
    ILogger(std::string name, LogLevel level) : _name(std::move(name)), _level(level) {}
    virtual ~ILogger() = default;

    const std::string& Name() const { return _name; }
    /// For callers whose arguments are costly to make.
    bool IsEnabled(LogLevel level) const {
        return level >= _level.load(std::memory_order_relaxed) && level != LogLevel::None;
    }
    /// From this level on messages are written.
    void SetLevel(LogLevel level) { _level = level; }

    template <class... Args>
    void Trace(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Trace, text, args...);
    }
    template <class... Args>
    void Debug(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Debug, text, args...);
    }
    template <class... Args>
    void Info(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Info, text, args...);
    }
    template <class... Args>
    void Warn(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Warn, text, args...);
    }
    template <class... Args>
    void Error(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Error, text, args...);
    }
    template <class... Args>
    void Fatal(Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        Log(LogLevel::Fatal, text, args...);
    }
    template <class... Args>
    void Log(LogLevel level, Detail::LogText<std::type_identity_t<Args>...> text, const Args&... args) {
        if (!IsEnabled(level)) return;
        if constexpr (Detail::AreLogged<Args...>)
            WriteFormatted(level, text.Text, fmt::make_format_args(args...));
        else
            WriteWithError(level, text.Text, args...);
    }

protected:
    /// `error` describes the error that the message is about; empty when there is none.
    virtual void Write(LogLevel level, std::string_view message, std::string_view error) = 0;

private:
    void WriteFormatted(LogLevel level, std::string_view text, fmt::format_args args);
    void WriteWithError(LogLevel level, std::string_view message) { Write(level, message, {}); }
    void WriteWithError(LogLevel level, std::string_view message, const std::exception& error) {
        Write(level, message, error.what());
    }
    void WriteWithError(LogLevel level, std::string_view message, const std::exception_ptr& error);

    std::string _name;
    std::atomic<LogLevel> _level;
};

} // namespace Core
