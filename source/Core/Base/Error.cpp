/*
 * Builds the errors of the Fail functions and throws them from one place, Raise, which first shows
 * each to the watcher if one is set. The watcher is a single process-wide pointer. An Error that
 * is constructed and thrown directly doesn't pass it.
 */
#include "Core/Base/Error.h"

#include "Core/Base/Guard.h"

#include <atomic>

namespace Core {

namespace {

std::atomic<void (*)(const Error&)> watcher = nullptr;

[[noreturn]] void Raise(Error error) {
    // Loaded once into a local, so that another thread setting null between the test and the call
    // can't lead to a call through null.
    if (auto* watch = watcher.load(std::memory_order_relaxed)) watch(error);
    throw error;
}

} // namespace

void SetErrorWatcher(void (*watch)(const Error& error)) {
    watcher = watch;
}

Error::Error(ErrorKind kind, std::string message) : _kind(kind), _message(std::move(message)) {}

Error::Error(ErrorKind kind, std::string message, std::string parameter)
    : _kind(kind)
    , _message(std::move(message))
    , _parameter(std::move(parameter)) {}

void Fail(ErrorKind kind, std::string message) {
    Raise({kind, std::move(message)});
}

void FailArgumentNull(std::string parameter) {
    Raise({ErrorKind::ArgumentNull, "Value cannot be null: " + parameter, parameter});
}

void FailOutOfRange(std::string parameter, std::string message) {
    // Reads the parameter before the next line moves it away.
    if (message.empty()) message = "Argument is out of range: " + parameter;
    Raise({ErrorKind::ArgumentOutOfRange, std::move(message), std::move(parameter)});
}

void FailNullReference(std::string_view typeName) {
    Raise({ErrorKind::NullReference, Format("An empty reference to {0} was used", typeName)});
}

} // namespace Core
