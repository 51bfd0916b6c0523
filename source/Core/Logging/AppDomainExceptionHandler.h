#pragma once

namespace Core {

/// Logs what ends the program: an error that nobody caught, and its regular exit.
class AppDomainExceptionHandler {
public:
    /// Needs the LogManager. With `firstChanceHandle` every Error is logged when it is raised, caught or not.
    static void Initialize(bool firstChanceHandle = false);
};

} // namespace Core
