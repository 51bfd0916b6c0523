/*
 * Keeps failures from spreading. Guarded hands whatever a call throws to the one process-wide
 * handler, while FirstError holds an exception back until Raise.
 */
#include "Core/Base/Guard.h"

#include <cstdio>
#include <fmt/format.h>

namespace Core {

namespace {

// A static inside a function is made at first use, so errors reported during static initialization
// find a handler too.
ErrorHandler& Handler() {
    static ErrorHandler handler = [](std::string_view context, std::exception_ptr error) {
        fmt::print(stderr, "{}: {}\n", context, Describe(error));
    };
    return handler;
}

} // namespace

ErrorHandler SetErrorHandler(ErrorHandler handler) {
    return std::exchange(Handler(), std::move(handler));
}

void ReportError(std::string_view context, std::exception_ptr error) {
    Handler()(context, error);
}

std::string Describe(std::exception_ptr error) {
    try {
        // Throwing it again lets the catch clauses sort it by type; the pointer must not be null.
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        return exception.what();
    } catch (...) {
        return "unknown error";
    }
}

bool Guarded(std::string_view context, FunctionRef<void()> call) {
    try {
        call();
        return true;
    } catch (...) {
        ReportError(context, std::current_exception());
        return false;
    }
}

void FirstError::Try(FunctionRef<void()> call) {
    try {
        call();
    } catch (...) {
        // Later errors are dropped.
        if (!_error) _error = std::current_exception();
    }
}

void FirstError::Raise() const {
    // Keeps the error, so a second Raise throws it again.
    if (_error) std::rethrow_exception(_error);
}

} // namespace Core
