#pragma once

#include "Core/Base/Reference.h"
#include "Core/Base/TypeName.h"
#include "Core/Logging/ILogger.h"

#include <string>
#include <string_view>

namespace Core {

/// Makes the logger of a type, which is given by its full name: "Core.Coroutines.ICoroutineManager".
class ILoggerProvider {
public:
    virtual ~ILoggerProvider() = default;
    virtual Ref<ILogger> GetLogger(std::string_view typeName) = 0;
};

/// "Core_Coroutines_ICoroutineManager" for that type.
std::string LoggerName(std::string_view typeName);

/// Where everybody gets the logger of their own type from. The program initializes it before anything else;
/// keep a logger in a member, since a static one may be made too early.
class LogManager {
public:
    /// Replaces the provider of before; an empty one ends logging.
    static void Initialize(Ref<ILoggerProvider> loggerProvider);
    static bool IsInitialized();

    static Ref<ILogger> GetLogger(std::string_view typeName);
    template <class T> static Ref<ILogger> GetLogger() { return GetLogger(TypeName<T>()); }
};

} // namespace Core
