#include "Core/Logging/AppDomainExceptionHandler.h"

#include "Core/Base/Guard.h"
#include "Core/Logging/LogManager.h"

#include <cerrno>
#include <cstdlib>
#include <exception>

namespace Core {

namespace {

const Ref<ILogger>& Log() {
    static const auto log = LogManager::GetLogger<AppDomainExceptionHandler>();
    return log;
}

void LogUnhandledError() {
    Log()->Error("CurrentDomain_UnhandledException IsTerminating: True", std::current_exception());
    std::abort();
}

void LogExit() {
    Log()->Info("CurrentDomainOnProcessExit. Sender: {0} EventArgs: ", program_invocation_short_name);
}

void LogFirstChance(const Error& error) {
    Log()->Error("CurrentDomainOnFirstChanceException " + error.Message());
}

} // namespace

void AppDomainExceptionHandler::Initialize(bool firstChanceHandle) {
    Log();
    if (firstChanceHandle) SetErrorWatcher(&LogFirstChance);
    std::set_terminate(&LogUnhandledError);
    std::atexit(&LogExit);
}

} // namespace Core
