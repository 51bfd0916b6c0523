#pragma once

#include <map>
#include <string>

namespace Game::Client::Social {

/// A link that opens the game with an order: "murble://x/dl/team/AB12?from=q".
struct DeepLink {
    std::string Scheme;
    std::string Name;
    std::string Value;
    std::map<std::string, std::string> Opts;

    /// Raises for anything else.
    static DeepLink Parse(std::string_view link);
    friend bool operator==(const DeepLink&, const DeepLink&) = default;
};

} // namespace Game::Client::Social
