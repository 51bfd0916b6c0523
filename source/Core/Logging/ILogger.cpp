#include "Core/Logging/ILogger.h"

#include "Core/Base/Guard.h"

namespace Core {

void ILogger::WriteFormatted(LogLevel level, std::string_view text, fmt::format_args args) {
    Write(level, fmt::vformat(text, args), {});
}

void ILogger::WriteWithError(LogLevel level, std::string_view message, const std::exception_ptr& error) {
    Write(level, message, error ? Describe(error) : "");
}

} // namespace Core
