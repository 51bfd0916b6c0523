#pragma once

#include "Core/Logging/LogTarget.h"

#include <filesystem>
#include <fstream>
#include <mutex>

namespace Code::IoC::Logging {

/// What went wrong before a crash: the messages of errors.
class CrashLog final : public Core::LogTarget {
public:
    explicit CrashLog(const std::filesystem::path& file) : LogTarget(Core::LogLevel::Error) {
        create_directories(file.parent_path());
        _file.open(file, std::ios::app);
    }

    void Write(const Core::LogMessage& message) override {
        const std::scoped_lock lock(_guard);
        _file << message.Text << std::endl; // it has to stand there when the program is gone
    }

private:
    std::mutex _guard;
    std::ofstream _file;
};

} // namespace Code::IoC::Logging
