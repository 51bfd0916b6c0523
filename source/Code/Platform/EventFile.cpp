/*
 * Turns each call into a JSON object and adds it to the log through Write.
 */
#include "Code/Platform/EventFile.h"

#include <nlohmann/json.hpp>

namespace Code::Platform {

void EventFile::Write(const Core::Json& line) const {
    // Without an indent dump() gives a single line and escapes line breaks within strings, so one
    // call stays one line.
    _file.Add(line.dump());
}

// The first argument, the API key, is left out of the log.
void EventFile::Start(const std::string&, const std::string& address) {
    Write({{"start", address}});
}

void EventFile::Send(const std::string& event, const Core::Json& parameters) {
    Write({{"event", event}, {"parameters", parameters}});
}

/// Without the receipt, which is as good as money.
void EventFile::Report(const Kit::Revenue& revenue) {
    Write({{"revenue", revenue.ProductId},
           {"quantity", revenue.Quantity},
           {"price", revenue.Price},
           {"currency", revenue.CurrencyCode},
           {"is_local", revenue.IsLocal}});
}

void EventFile::SetUserProperty(const std::string& name, const Core::Json& value) {
    Write({{"property", name}, {"value", value}});
}

void EventFile::SetUserId(const std::string& userId) {
    Write({{"user", userId}});
}

void EventFile::ForgetUser() {
    // A null user marks the point from which the former one no longer holds.
    Write({{"user", nullptr}});
}

} // namespace Code::Platform
