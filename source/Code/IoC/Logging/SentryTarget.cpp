/*
 * Turns log messages into JSON reports and posts them over HTTP from a background thread. Write()
 * runs on the thread that logs: it filters by level and logger, builds the body and puts it into a
 * bounded queue. Run() takes the bodies out one at a time, and Send() waits for each answer. The
 * queue is the state that both sides change, so it is touched only under the guard.
 */
#include "Code/IoC/Logging/SentryTarget.h"

#include "Code/IoC/Authentication/NewGuid.h"
#include "Core/Base/Ascii.h"

#include <iostream>
#include <map>
#include <nlohmann/json.hpp>

namespace Code::IoC::Logging {

FIELDS(ErrorReportField, Name, Text);
MEMBERS(ErrorReportConfig);

namespace {

/// All other fields stand in "extra".
constexpr std::string_view Attributes[] = {"event_id",    "timestamp",   "platform", "level",    "logger",
                                           "transaction", "server_name", "release",  "dist",     "tags",
                                           "environment", "modules",     "message",  "exception"};

/// Puts values in the places of a text: "{level}". What stands in a value stays as it is.
std::string Fill(std::string_view text, const std::map<std::string_view, std::string_view>& values) {
    std::string filled;
    while (!text.empty()) {
        // A place is looked for only when a brace stands in front. In "{level}: x" end is 6,
        // substr(1, 5) gives "level", and 7 characters are removed afterwards.
        const auto end = text.starts_with('{') ? text.find('}') : text.npos;
        const auto value = end == text.npos ? values.end() : values.find(text.substr(1, end - 1));
        // An unknown name or a brace without its partner is copied one character at a time, so
        // "{foo}" comes out unchanged.
        filled += value == values.end() ? text.substr(0, 1) : value->second;
        text.remove_prefix(value == values.end() ? 1 : end + 1);
    }
    return filled;
}

Core::LogLevel Lowest(const Core::List<Core::LogLevel>& levels) {
    // The base class takes a single threshold; IsWanted() sorts out the levels above it that
    // aren't listed. An empty list has no smallest element to read, hence None.
    return levels.empty() ? Core::LogLevel::None : *std::ranges::min_element(levels);
}

} // namespace

// The base class is initialized first, so config is read before it is moved. The thread starts in
// the last initializer, when all that Run() uses exists.
SentryTarget::SentryTarget(Core::Ref<ErrorReportConfig> config, Core::Ref<Core::IHttpClient> http,
                           std::string deviceId)
    : LogTarget(Lowest(config->Levels))
    , _config(std::move(config))
    , _http(std::move(http))
    , _deviceId(std::move(deviceId))
    , _thread([this](const std::stop_token& stop) { Run(stop); }) {}

bool SentryTarget::IsWanted(const Core::LogMessage& message) const {
    // Level and logger both have to match, so an empty list of either lets nothing through. A '*'
    // counts only at the end of a pattern: "Code_IoC_*" is compared as the prefix "Code_IoC_", and
    // a pattern without it has to equal the whole name.
    return std::ranges::find(_config->Levels, message.Level) != _config->Levels.end() &&
           std::ranges::any_of(_config->Loggers, [&](const std::string& pattern) {
               return pattern.ends_with('*')
                          ? message.Logger.starts_with(pattern.substr(0, pattern.size() - 1))
                          : message.Logger == pattern;
           });
}

void SentryTarget::Write(const Core::LogMessage& message) {
    if (!IsWanted(message)) return;
    // Built before the lock is taken, so that the work on the text holds up neither other threads
    // that log nor the sender.
    auto body = BodyOf(message);
    const std::scoped_lock lock(_guard);
    constexpr size_t MostWaiting = 100; // an error in every frame must not fill the memory
    // When 100 are waiting the newest is dropped, which keeps the first errors. A body that is
    // being sent no longer counts, as Run() has taken it out.
    if (_waiting.size() < MostWaiting) _waiting.push_back(std::move(body));
    _hasNew.notify_one();
}

std::string SentryTarget::BodyOf(const Core::LogMessage& message) const {
    auto id = Authentication::NewGuid();
    // Sentry takes event ids without dashes. A configured field named event_id or transaction
    // replaces the value set below.
    std::erase(id, '-');
    nlohmann::ordered_json report = {{"event_id", id}, {"transaction", id}}, extra;
    const std::string level = Core::ToLower(Core::NameOf(message.Level));
    for (const auto& field : _config->Fields) {
        auto text = Fill(field.Text.String(), {{"level", level},
                                               {"logger", message.Logger},
                                               {"formatedcallsite", message.Logger},
                                               {"deviceid", _deviceId},
                                               {"exception", message.Error},
                                               {"message", message.Text}});
        const std::string& name = field.Name;
        // Sentry has no levels called warn or trace. Only the field named level is changed;
        // {level} in another field keeps the logger's own word.
        if (name == "level" && text == "warn") text = "warning";
        if (name == "level" && text == "trace") text = "debug";
        (std::ranges::find(Attributes, name) != std::end(Attributes) ? report : extra)[name] = text;
    }
    if (!extra.empty()) report["extra"] = extra;
    // Characters beyond ASCII are escaped and bytes that aren't valid UTF-8 are replaced; with the
    // default handler such a message would make dump() throw.
    return report.dump(-1, ' ', true, nlohmann::ordered_json::error_handler_t::replace);
}

void SentryTarget::Run(const std::stop_token& stop) {
    std::unique_lock lock(_guard);
    // After a stop this still returns true while bodies are waiting, so the loop empties the queue
    // before it ends. Send() then aborts each call that isn't done at its first check.
    while (_hasNew.wait(lock, stop, [this] { return !_waiting.empty(); })) {
        auto body = std::move(_waiting.front());
        _waiting.pop_front();
        // Released while sending, or else Write() would block until the server has answered.
        lock.unlock();
        Send(std::move(body), stop);
        lock.lock();
    }
}

/// Failures go to the console alone: a report of them would fail, too.
void SentryTarget::Send(std::string body, const std::stop_token& stop) const {
    const auto call = _http->Send(
        {.Address = _config->Url,
         .Headers = {{"Content-Type", "application/json"},
                     {"X-Sentry-Auth",
                      "Sentry sentry_version=7,sentry_client=sentry-curl/1.0,sentry_key=" + _config->Key}},
         .Body = std::move(body),
         .TimeOut = std::chrono::seconds(60)});
    while (!call->IsDone()) {
        // The thread's destructor requests a stop and joins, so checking every 20 milliseconds
        // spares it a wait of up to the whole time-out.
        if (stop.stop_requested()) return call->Abort();
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    const auto answer = call->Answer();
    // No answer means that the call itself failed; otherwise the server refused the report.
    // Neither is tried again.
    if (!answer)
        std::cerr << "Error when sending request to Sentry: " << call->Error() << std::endl;
    else if (!answer->IsSuccess())
        std::cerr << "Sentry sent error response. Code: " << answer->Status << ". Body:\n"
                  << answer->Text() << std::endl;
}

} // namespace Code::IoC::Logging
