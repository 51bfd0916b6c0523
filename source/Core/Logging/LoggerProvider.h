#pragma once

#include "Core/Logging/LogManager.h"

#include <filesystem>

namespace spdlog::sinks {
class sink;
}

namespace Core {

/// The program's loggers. They write to the console or anew to a file, each under its type's name:
/// Core_Coroutines_ICoroutineManager.
class LoggerProvider : public ILoggerProvider {
public:
    explicit LoggerProvider(LogLevel level, const std::filesystem::path& file = {});

    Ref<ILogger> GetLogger(std::string_view typeName) override;

private:
    LogLevel _level;
    std::shared_ptr<spdlog::sinks::sink> _sink;
};

} // namespace Core
