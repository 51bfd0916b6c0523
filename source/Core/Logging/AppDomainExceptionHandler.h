#pragma once

namespace Core {

/// Logs what ends the program: an error that nobody caught, and its regular exit.
class AppDomainExceptionHandler {
public:
    /// Needs the LogManager.
    static void Initialize();
};

} // namespace Core
