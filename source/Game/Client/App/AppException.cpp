/*
 * Builds the exception that stops a flow. The shorter constructor delegates to the longer one,
 * which alone fills the Core::Error base and the members.
 */
#include "Game/Client/App/AppException.h"

namespace Game::Client::App {

AppException::AppException(AppExceptionCode code, std::string message, int timeMs,
                           std::exception_ptr innerException)
    : Error(Core::ErrorKind::Plain, std::move(message))
    , Code(code)
    , TimeMs(timeMs)
    , InnerException(std::move(innerException)) {}

AppException::AppException(AppExceptionCode code, int timeMs, std::exception_ptr innerException)
    : AppException(code, Core::NameOf(code), timeMs, std::move(innerException)) {}

} // namespace Game::Client::App
