/*
 * Keeps log lines in memory, so that a test can compare them. Construction installs a provider in
 * LogManager; the loggers it hands out format each message and append it to one shared list, from
 * which the recorder reads. Destruction leaves LogManager with no provider at all, not with an
 * earlier one, so two recorders must not overlap.
 */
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
    // This level decides what the loggers take in; the one given to Lines only filters what was
    // kept. Recording at Info can't show Debug lines later.
    explicit RecordedLog(LogLevel level = LogLevel::Trace) : _lines(Make<Shared>()) {
        LogManager::Initialize(Make<Provider>(_lines, level));
    }
    ~RecordedLog() { LogManager::Initialize(nullptr); }
    RecordedLog(const RecordedLog&) = delete;
    RecordedLog& operator=(const RecordedLog&) = delete;

    /// Who wants to read what is no trouble says so.
    std::vector<std::string> Lines(LogLevel least = LogLevel::Warn) const {
        // Held until the matching texts are copied, so loggers on other threads can't change the
        // list meanwhile.
        const std::scoped_lock lock(_lines->Mutex);
        std::vector<std::string> texts;
        for (const auto& [level, text] : _lines->Entries)
            if (level >= least) texts.push_back(text);
        return texts;
    }
    // Searches from Trace up, so it also finds lines that Lines leaves out by default.
    bool Contains(std::string_view part) const {
        return std::ranges::any_of(Lines(LogLevel::Trace),
                                   [&](const auto& line) { return line.find(part) != std::string::npos; });
    }

private:
    // Owned jointly by the recorder, its provider and the loggers, so a logger kept longer than
    // the recorder still has a list to write to.
    struct Shared {
        std::mutex Mutex;
        std::vector<std::pair<LogLevel, std::string>> Entries;
    };

    class Logger : public ILogger {
    public:
        Logger(std::string name, LogLevel level, Ref<Shared> lines)
            : ILogger(std::move(name), level)
            , _lines(std::move(lines)) {}

    protected:
        void Write(LogLevel level, std::string_view message, std::string_view error) override {
            // Formatted before the lock is taken, which is then held only to append. "failed" with
            // the error "bad" becomes "Error Thing: failed | bad".
            auto line = fmt::format("{} {}: {}", level, Name(), message);
            if (!error.empty()) line += fmt::format(" | {}", error);
            const std::scoped_lock lock(_lines->Mutex);
            _lines->Entries.emplace_back(level, std::move(line));
        }

    private:
        Ref<Shared> _lines;
    };

    class Provider : public ILoggerProvider {
    public:
        Provider(Ref<Shared> lines, LogLevel level) : _lines(std::move(lines)), _level(level) {}
        Ref<ILogger> GetLogger(std::string_view typeName) override {
            // Makes a new logger for each request; what they have in common is the list.
            return Make<Logger>(LoggerName(typeName), _level, _lines);
        }

    private:
        Ref<Shared> _lines;
        LogLevel _level;
    };

    Ref<Shared> _lines;
};

} // namespace Core
