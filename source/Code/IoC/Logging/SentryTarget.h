#pragma once

#include "Core/Io/Http.h"
#include "Core/Logging/LogTarget.h"
#include "Core/Records/Record.h"
#include "Kit/Assets/DataAsset.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Code::IoC::Logging {

/// One field of a report. In its text stand {message}, {level}, {logger}, {formatedcallsite}, {exception} and
/// {deviceid}.
struct ErrorReportField {
    RECORD(ErrorReportField);
    Core::Text Name;
    Core::Text Text;
};

class ErrorReportConfig : public Kit::DataAsset {
    CLASS(ErrorReportConfig, Kit::DataAsset)
    FIELD(Url, std::string); // without one nothing is reported
    FIELD(Key, std::string);
    FIELD(Levels, Core::List<Core::LogLevel>) = Core::New;
    FIELD(Loggers, Core::List<Core::Text>) = Core::New; // "Code_IoC_*" stands for all that begin so
    FIELD(Fields, Core::List<ErrorReportField>) = Core::New;
};

/// Reports errors to those who develop the game, from a thread of its own. What can't be sent is lost, and
/// only the console says so.
class SentryTarget final : public Core::LogTarget {
public:
    SentryTarget(Core::Ref<ErrorReportConfig> config, Core::Ref<Core::IHttpClient> http,
                 std::string deviceId);

    void Write(const Core::LogMessage& message) override;

private:
    bool IsWanted(const Core::LogMessage& message) const;
    std::string BodyOf(const Core::LogMessage& message) const;
    void Run(const std::stop_token& stop);
    void Send(std::string body, const std::stop_token& stop) const;

    const Core::Ref<ErrorReportConfig> _config;
    const Core::Ref<Core::IHttpClient> _http;
    const std::string _deviceId;
    std::mutex _guard;
    std::condition_variable_any _hasNew;
    std::deque<std::string> _waiting;
    std::jthread _thread; // ends first
};

} // namespace Code::IoC::Logging
