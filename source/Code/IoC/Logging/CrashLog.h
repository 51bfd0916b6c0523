#pragma once

#include "Core/Io/LineFile.h"
#include "Core/Logging/LogTarget.h"

#include <mutex>

namespace Code::IoC::Logging {

/// What went wrong before a crash: the messages of errors.
class CrashLog final : public Core::LogTarget {
public:
    explicit CrashLog(std::filesystem::path file)
        : LogTarget(Core::LogLevel::Error)
        , _file(std::move(file)) {}

    void Write(const Core::LogMessage& message) override {
        const std::scoped_lock lock(_guard);
        _file.Add(message.Text); // it has to stand there when the program is gone
    }

private:
    std::mutex _guard;
    const Core::LineFile _file;
};

} // namespace Code::IoC::Logging
