#pragma once

#include "Core/Logging/LogManager.h"

#include <algorithm>
#include <mutex>
#include <string>
#include <vector>

namespace Core {

/// While it lives, all loggers write into its list of lines: "Warn Core_Thing: message | error".
class RecordedLog {
public:
    explicit RecordedLog(LogLevel level = LogLevel::Trace) : _lines(Make<Shared>()) {
        LogManager::Initialize(Make<Provider>(_lines, level));
    }
    ~RecordedLog() { LogManager::Initialize(nullptr); }
    RecordedLog(const RecordedLog&) = delete;
    RecordedLog& operator=(const RecordedLog&) = delete;

    std::vector<std::string> Lines() const {
        const std::scoped_lock lock(_lines->Mutex);
        return _lines->Texts;
    }
    bool Contains(std::string_view part) const {
        return std::ranges::any_of(Lines(),
                                   [&](const auto& line) { return line.find(part) != std::string::npos; });
    }

private:
    struct Shared {
        std::mutex Mutex;
        std::vector<std::string> Texts;
    };

    class Logger : public ILogger {
    public:
        Logger(std::string name, LogLevel level, Ref<Shared> lines)
            : ILogger(std::move(name), level)
            , _lines(std::move(lines)) {}

    protected:
        void Write(LogLevel level, std::string_view message, std::string_view error) override {
            auto line = fmt::format("{} {}: {}", level, Name(), message);
            if (!error.empty()) line += fmt::format(" | {}", error);
            const std::scoped_lock lock(_lines->Mutex);
            _lines->Texts.push_back(std::move(line));
        }

    private:
        Ref<Shared> _lines;
    };

    class Provider : public ILoggerProvider {
    public:
        Provider(Ref<Shared> lines, LogLevel level) : _lines(std::move(lines)), _level(level) {}
        Ref<ILogger> GetLogger(std::string_view typeName) override {
            return Make<Logger>(LoggerName(typeName), _level, _lines);
        }

    private:
        Ref<Shared> _lines;
        LogLevel _level;
    };

    Ref<Shared> _lines;
};

} // namespace Core
