#pragma once

#include "Core/Logging/ILogger.h"

namespace Core {

struct LogMessage {
    LogLevel Level;
    std::string_view Logger; // "Core_Coroutines_ICoroutineManager"
    std::string_view Text;
    std::string_view Error; // that it is about; may be empty
};

/// Hears what is logged, besides the console.
class LogTarget {
public:
    /// Below that level it wants nothing.
    explicit LogTarget(LogLevel level) : Level(level) {}
    virtual ~LogTarget() = default;
    /// From any thread, which shouldn't have to wait.
    virtual void Write(const LogMessage& message) = 0;

    const LogLevel Level;
};

} // namespace Core
