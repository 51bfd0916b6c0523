#include "Core/Logging/LogManager.h"

#include <algorithm>

namespace Core {

namespace {

Ref<ILoggerProvider>& Provider() {
    static Ref<ILoggerProvider> provider;
    return provider;
}

} // namespace

std::string LoggerName(std::string_view typeName) {
    std::string name(typeName);
    std::ranges::replace(name, '.', '_');
    return name;
}

void LogManager::Initialize(Ref<ILoggerProvider> loggerProvider) {
    Provider() = std::move(loggerProvider);
}

bool LogManager::IsInitialized() {
    return static_cast<bool>(Provider());
}

Ref<ILogger> LogManager::GetLogger(std::string_view typeName) {
    if (!IsInitialized()) Fail(ErrorKind::Plain, "LogManager is not initialized!");
    return Provider()->GetLogger(typeName);
}

} // namespace Core
