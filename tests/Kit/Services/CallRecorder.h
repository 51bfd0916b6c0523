#pragma once

#include <fmt/format.h>
#include <string>
#include <vector>

namespace Kit {

/// What recorders of services have been asked for, one line for each call: "Share(Come and play, 12)". What
/// they answered stands nowhere, since answers may be secrets.
class CallRecorder {
public:
    template <class... Args> void Add(std::string_view call, const Args&... args) {
        std::string list;
        ((list += fmt::format("{}{}", list.empty() ? "" : ", ", args)), ...);
        Lines.push_back(fmt::format("{}({})", call, list));
    }

    std::vector<std::string> Lines;
};

} // namespace Kit
