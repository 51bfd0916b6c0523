#pragma once

#include "Core/Logging/LogManager.h"

namespace spdlog::sinks {
class sink;
}

namespace Core {

/// The program's loggers. They write to the console, each under its type's name:
/// Core_Coroutines_ICoroutineManager.
class LoggerProvider : public ILoggerProvider {
public:
    explicit LoggerProvider(LogLevel level);

    Ref<ILogger> GetLogger(std::string_view typeName) override;

private:
    LogLevel _level;
    std::shared_ptr<spdlog::sinks::sink> _console;
};

} // namespace Core
