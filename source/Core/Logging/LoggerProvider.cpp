#include "Core/Logging/LoggerProvider.h"

#include <spdlog/logger.h>
#include <spdlog/sinks/basic_file_sink.h>
#include <spdlog/sinks/stdout_color_sinks.h>

namespace Core {

namespace {

class Logger : public ILogger {
public:
    Logger(std::string name, LogLevel level, spdlog::sink_ptr sink)
        : ILogger(name, level)
        , _logger(std::move(name), std::move(sink)) {
        _logger.set_level(spdlog::level::trace); // the level was tested before
        _logger.flush_on(spdlog::level::trace);
    }

protected:
    void Write(LogLevel level, std::string_view message, std::string_view error) override {
        // The levels have the same order.
        const auto severity = static_cast<spdlog::level::level_enum>(level);
        if (error.empty())
            _logger.log(severity, message);
        else
            _logger.log(severity, "{}\n{}", message, error);
    }

private:
    spdlog::logger _logger;
};

} // namespace

LoggerProvider::LoggerProvider(LogLevel level, const std::filesystem::path& file)
    : _level(level) {
    if (file.empty())
        _sink = std::make_shared<spdlog::sinks::stderr_color_sink_mt>();
    else
        _sink = std::make_shared<spdlog::sinks::basic_file_sink_mt>(file.string(), true);
    _sink->set_pattern("%H:%M:%S.%e [%l] %n: %v");
}

Ref<ILogger> LoggerProvider::GetLogger(std::string_view typeName) {
    return Make<Logger>(LoggerName(typeName), _level, _sink);
}

} // namespace Core
