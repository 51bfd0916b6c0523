/*
 * Checks how loggers get their names, what reaches the console and which messages are formatted at
 * all. The provider is shared by the whole process, so a test that installs one also takes it away
 * again, by hand or through RecordedLog.
 */
#include "Core/Logging/LoggerProvider.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

/// Counts how often it is formatted.
struct Counted {
    // A reference, so that formatting a constant value can still count.
    int& Formatted;
};

template <> struct fmt::formatter<Counted> : fmt::formatter<int> {
    // Counts before it prints, so the first formatting shows 1.
    auto format(const Counted& value, format_context& context) const {
        return formatter<int>::format(++value.Formatted, context);
    }
};

namespace Core::Coroutines {

// Declared but never defined: the logger's name needs only the type's name.
class ICoroutineManager;

TEST(LogManager, NeedsAProviderFirst) {
    EXPECT_EQ(MessageOf([] { LogManager::GetLogger<ICoroutineManager>(); }),
              "LogManager is not initialized!");
    LogManager::Initialize(Make<LoggerProvider>(LogLevel::Warn));
    const auto log = LogManager::GetLogger<ICoroutineManager>();
    EXPECT_EQ(log->Name(), "Core_Coroutines_ICoroutineManager");
    EXPECT_FALSE(log->IsEnabled(LogLevel::Info));
    // Leaves no provider behind for the tests that follow.
    LogManager::Initialize(nullptr);
}

TEST(LogManager, ConsoleShowsLevelNameAndError) {
    LoggerProvider provider(LogLevel::Info);
    const auto log = provider.GetLogger("Core.Thing");
    testing::internal::CaptureStderr();
    log->Debug("hidden");
    // The error is no argument for the text: {0} stays as it is, and the error's message follows
    // on a line of its own.
    log->Fatal("100 % {0}", Error(ErrorKind::Plain, "reason {1}"));
    const auto text = testing::internal::GetCapturedStderr();
    // Compares only from the first blank on, leaving out what stands before the level.
    EXPECT_EQ(text.substr(text.find(' ')), " [critical] Core_Thing: 100 % {0}\nreason {1}\n");
}

TEST(Logger, FormatsOnlyWhatIsWritten) {
    RecordedLog recorded(LogLevel::Info);
    const auto log = LogManager::GetLogger("Thing");
    int formatted = 0;
    // Debug lies below Info, so the argument must not even be formatted.
    log->Debug("{0}", Counted{formatted});
    EXPECT_EQ(formatted, 0);
    log->Info("{1} [{0}]", Counted{formatted}, "GS API");
    // A text that is no valid format is written as it stands instead of raising.
    log->Warn("{not a place}");
    log->Error("failed", std::make_exception_ptr(Error(ErrorKind::Format, "bad")));
    // An empty exception adds no " | " and no text.
    log->Error("alone", std::exception_ptr());
    log->Log(LogLevel::None, "never");
    EXPECT_EQ(recorded.Lines(LogLevel::Info),
              (std::vector<std::string>{"Info Thing: GS API [1]", "Warn Thing: {not a place}",
                                        "Error Thing: failed | bad", "Error Thing: alone"}));
}

} // namespace Core::Coroutines
