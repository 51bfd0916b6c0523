#include "Core/Logging/LoggerProvider.h"

#include <algorithm>
#include <mutex>
#include <spdlog/logger.h>
#include <spdlog/sinks/basic_file_sink.h>
#include <spdlog/sinks/stdout_color_sinks.h>

namespace Core {

struct LoggerProvider::Targets {
    std::mutex Guard;
    spdlog::sink_ptr Console;
    LogLevel ConsoleLevel;
    LogLevel Level; // the lowest that anybody wants
    std::vector<Ref<LogTarget>> Others;
    std::vector<std::weak_ptr<ILogger>> Loggers;
};

class LoggerProvider::Logger : public ILogger {
public:
    Logger(std::string name, LogLevel level, std::shared_ptr<Targets> targets)
        : ILogger(name, level)
        , _targets(std::move(targets))
        , _console(std::move(name), _targets->Console) {
        _console.set_level(spdlog::level::trace); // the level was tested before
        _console.flush_on(spdlog::level::trace);
    }

protected:
    void Write(LogLevel level, std::string_view message, std::string_view error) override {
        constexpr size_t LongestText = 64 << 10; // some errors quote what they couldn't read
        message = message.substr(0, LongestText);
        error = error.substr(0, LongestText);
        if (level >= _targets->ConsoleLevel) {
            const auto severity = static_cast<spdlog::level::level_enum>(level); // in the same order
            if (error.empty())
                _console.log(severity, message);
            else
                _console.log(severity, "{}\n{}", message, error);
        }
        std::vector<Ref<LogTarget>> others;
        {
            const std::scoped_lock lock(_targets->Guard);
            others = _targets->Others;
        }
        for (const auto& target : others)
            if (level >= target->Level) target->Write({level, Name(), message, error});
    }

private:
    const std::shared_ptr<Targets> _targets;
    spdlog::logger _console;
};

LoggerProvider::LoggerProvider(LogLevel level, const std::filesystem::path& file)
    : _targets(std::make_shared<Targets>()) {
    _targets->Level = _targets->ConsoleLevel = level;
    if (file.empty())
        _targets->Console = std::make_shared<spdlog::sinks::stderr_color_sink_mt>();
    else
        _targets->Console = std::make_shared<spdlog::sinks::basic_file_sink_mt>(file.string(), true);
    _targets->Console->set_pattern("%H:%M:%S.%e [%l] %n: %v");
}

LoggerProvider::~LoggerProvider() = default;

Ref<ILogger> LoggerProvider::GetLogger(std::string_view typeName) {
    const std::scoped_lock lock(_targets->Guard);
    const Ref<ILogger> logger = Make<Logger>(LoggerName(typeName), _targets->Level, _targets);
    std::erase_if(_targets->Loggers, [](const auto& known) { return known.expired(); });
    _targets->Loggers.push_back(logger.Shared());
    return logger;
}

void LoggerProvider::Add(Ref<LogTarget> target) {
    const std::scoped_lock lock(_targets->Guard);
    _targets->Level = std::min(_targets->Level, target->Level);
    for (const auto& known : _targets->Loggers)
        if (const auto logger = known.lock()) logger->SetLevel(_targets->Level);
    _targets->Others.push_back(std::move(target));
}

} // namespace Core
