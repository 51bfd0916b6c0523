#pragma once

#include "Core/Logging/LogManager.h"
#include "Core/Logging/LogTarget.h"

#include <filesystem>

namespace Core {

/// The program's loggers. They write to the console or anew to a file, each under its type's name:
/// Core_Coroutines_ICoroutineManager.
class LoggerProvider : public ILoggerProvider {
public:
    explicit LoggerProvider(LogLevel level, const std::filesystem::path& file = {});
    ~LoggerProvider() override;

    Ref<ILogger> GetLogger(std::string_view typeName) override;
    /// From now on it hears all loggers, also those that are there already.
    void Add(Ref<LogTarget> target);

private:
    struct Targets;
    class Logger;

    const std::shared_ptr<Targets> _targets;
};

} // namespace Core
