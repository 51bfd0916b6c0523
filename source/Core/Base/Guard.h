#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/FunctionRef.h"

#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Core {

/// Gets what a guarded call raised: where it happened, and the error.
using ErrorHandler = std::function<void(std::string_view context, std::exception_ptr error)>;

/// The program logs such errors; tests install a handler that fails them. Gives back the handler of before.
ErrorHandler SetErrorHandler(ErrorHandler handler);

void ReportError(std::string_view context, std::exception_ptr error);

/// The message of any exception.
std::string Describe(std::exception_ptr error);

/// Sees every Error that is raised, before anybody catches it. For the whole program and all threads; null
/// ends it.
void SetErrorWatcher(void (*watch)(const Error& error));

/// Runs a call whose failure must not stop its caller. False when it raised.
bool Guarded(std::string_view context, FunctionRef<void()> call);

/// For calls that all have to run, whatever one of them raises: `Raise` passes on the first error afterwards.
class FirstError {
public:
    void Try(FunctionRef<void()> call);
    void Raise() const;

private:
    std::exception_ptr _error;
};

} // namespace Core
