/*
 * Tests two targets that loggers write to: one posts reports to an HTTP server, the other appends
 * error messages to a file. In the first test entries pass from a logger through the configured
 * levels and name patterns to a local server, whose one recorded request is then taken apart.
 */
#include "Code/IoC/Logging/CrashLog.h"
#include "Code/IoC/Logging/SentryTarget.h"
#include "Core/Io/Files.h"
#include "Core/Logging/LoggerProvider.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Core/Threading/WaitUntil.h"
#include "tools/Http/HttpServer.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace Code::IoC::Logging {

using namespace std::chrono_literals;

TEST(ErrorReports, HoldTheFieldsThatAreConfiguredAndKeepNobodyWaiting) {
    Tools::Http::HttpServer server;
    // The server is told to be silent on this path, so the log calls below can't count on an
    // answer.
    server.Script("/store", {.IsSilent = true});
    const auto config = Core::Make<ErrorReportConfig>();
    config->Url = server.Address() + "/store";
    config->Key = "k1";
    config->Levels = {Core::LogLevel::Warn};
    // Code.IoC.Thing matches this pattern, so a dot in a logger's name counts as an underscore;
    // Core.Thing doesn't match.
    config->Loggers = {"Code_IoC_*"};
    config->Fields = {{"message", "{message}: {exception}"}, {"level", "{level}"}, {"device", "{deviceid}"}};

    Core::LoggerProvider provider(Core::LogLevel::Fatal);
    // The logger is fetched before the target is added, so a new target has to reach loggers that
    // already exist.
    const auto log = provider.GetLogger("Code.IoC.Thing");
    provider.Add(Core::Make<SentryTarget>(config, Core::Make<Core::HttpClient>(), "dev42"));
    // The placeholder inside the message must arrive as written, which shows that inserted text
    // isn't expanded a second time.
    log->Warn("it {level} hurts", Core::Error(Core::ErrorKind::Plain, "ouch"));
    log->Error("not configured");
    provider.GetLogger("Core.Thing")->Warn("nor this one");

    ASSERT_TRUE(Core::WaitUntil([&] { return !server.Requests().empty(); }));
    // The wait above ends with the first request. The pause gives a wrongly sent second one time
    // to arrive before the count.
    std::this_thread::sleep_for(50ms);
    ASSERT_EQ(server.Requests().size(), 1u);
    const auto request = server.Requests().front();
    EXPECT_EQ(request.Headers.at("x-sentry-auth"),
              "Sentry sentry_version=7,sentry_client=sentry-curl/1.0,sentry_key=k1");
    auto report = nlohmann::json::parse(request.Body);
    EXPECT_EQ(report["event_id"].get<std::string>().size(), 32u);
    EXPECT_EQ(report["event_id"], report["transaction"]);
    // Both ids are new for each report, so they are removed before the rest is compared as fixed
    // text. The JSON library sorts keys, which makes the dump predictable.
    report.erase("event_id");
    report.erase("transaction");
    EXPECT_EQ(report.dump(),
              R"({"extra":{"device":"dev42"},"level":"warning","message":"it {level} hurts: ouch"})");
}

TEST(CrashLog, KeepsTheMessagesOfErrors) {
    const Core::TempFolder folder;
    Core::LoggerProvider provider(Core::LogLevel::None);
    // The test doesn't create the folder named first, so the target has to.
    provider.Add(Core::Make<CrashLog>(folder.Path / "first/crash.log"));
    const auto log = provider.GetLogger("Core.Thing");
    log->Warn("rain");
    log->Error("flood", Core::Error(Core::ErrorKind::Plain, "water"));
    EXPECT_EQ(Core::Files(folder.Path).ReadText("first/crash.log"), "flood\n");
}

} // namespace Code::IoC::Logging
