/*
 * Checks how stack traces name functions, and that the end of a process is logged however it
 * comes. The cases that end a process run in a child process of the test framework, which compares
 * the exit and the error output with a pattern.
 */
#include "Core/Base/Guard.h"
#include "Core/Logging/AppDomainExceptionHandler.h"
#include "Core/Logging/LoggerProvider.h"
#include "Core/Logging/StackTrace.h"

#include <gtest/gtest.h>
#include <thread>

namespace Core {

struct Caller {
    // Must stay a frame of its own to be found in the trace: it is not inlined, and adding the
    // line break after the call keeps it from becoming a tail call.
    [[gnu::noinline]] static std::string Call() { return GetStackTrace() + "\n"; }
};

TEST(StackTrace, NamesTypesAndMethods) {
    EXPECT_NE(Caller::Call().find("\"Caller::Call  line 0\""), std::string::npos) << Caller::Call();
    // Namespaces before the type, parameters and const are dropped, but template arguments stay
    // whole. A function without a type gets "T_NULL" in its place, so "M" becomes "T_NULLM".
    const std::pair<const char*, const char*> cases[] = {
        {"Demo::Shop::Buy(int) const", "Shop::Buy"},
        {"Slot<Demo::Item>::Put(Demo::Item&&)", "Slot<Demo::Item>::Put"},
        {"M", "T_NULLM"},
    };
    for (const auto& [function, text] : cases) EXPECT_EQ(MethodText(function), text);
}

TEST(AppDomainExceptionHandler, LogsWhatEndsTheProgram) {
    // Called within the child, so the test's own process keeps neither provider nor handler.
    const auto start = [](bool firstChanceHandle = false) {
        LogManager::Initialize(Make<LoggerProvider>(LogLevel::Info));
        AppDomainExceptionHandler::Initialize(firstChanceHandle);
    };
    // An exception that leaves a thread's function terminates the process, so join never returns.
    EXPECT_DEATH(
        {
            start();
            std::thread([] { Fail(ErrorKind::Plain, "nobody caught this"); }).join();
        },
        "IsTerminating: True\nnobody caught this");
    EXPECT_EXIT(
        {
            start();
            std::exit(0);
        },
        testing::ExitedWithCode(0), "CurrentDomainOnProcessExit. Sender: test.Core.Logging");
    // With the first-chance switch on, an exception is logged even though Guarded catches it and
    // the process ends normally.
    EXPECT_EXIT(
        {
            start(true);
            Guarded("", [] { Fail(ErrorKind::Plain, "caught"); });
            std::exit(0);
        },
        testing::ExitedWithCode(0), "CurrentDomainOnFirstChanceException caught");
}

} // namespace Core
