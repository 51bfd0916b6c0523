#pragma once

#include <exception>
#include <fmt/format.h>
#include <string>
#include <string_view>

namespace Core {

enum class ErrorKind {
    Plain,
    Argument,
    ArgumentNull,
    ArgumentOutOfRange,
    InvalidOperation,
    InvalidData,
    InvalidCast,
    KeyNotFound,
    DuplicateKey,
    FileNotFound,
    NotSupported,
    NotImplemented,
    NullReference,
    Index,
    Format,
    Overflow,
    Disposed,
    LockRecursion,
    Cancelled,
    TimeOut,
};

/// Fills the numbered places {0}, {1} … of a text.
template <class... Args> std::string Format(std::string_view text, const Args&... args) {
    return fmt::vformat(text, fmt::make_format_args(args...));
}

/// The one exception type. Callers tell errors apart by kind; the message is exact.
class Error : public std::exception {
public:
    Error(ErrorKind kind, std::string message);
    Error(ErrorKind kind, std::string message, std::string parameter);

    ErrorKind Kind() const { return _kind; }
    const std::string& Message() const { return _message; }
    /// The name of the argument that was refused; empty for other kinds.
    const std::string& Parameter() const { return _parameter; }
    const char* what() const noexcept override { return _message.c_str(); }

private:
    ErrorKind _kind;
    std::string _message;
    std::string _parameter;
};

[[noreturn]] void Fail(ErrorKind kind, std::string message);

template <class... Args>
    requires(sizeof...(Args) > 0)
[[noreturn]] void Fail(ErrorKind kind, std::string_view text, const Args&... args) {
    Fail(kind, Format(text, args...));
}

[[noreturn]] void FailArgumentNull(std::string parameter);
[[noreturn]] void FailOutOfRange(std::string parameter, std::string message = "");
/// What every empty reference raises when it is used.
[[noreturn]] void FailNullReference(std::string_view typeName);

} // namespace Core
