#pragma once

#include <string>
#include <string_view>

namespace Core::Client {

class ILocalizer {
public:
    virtual ~ILocalizer() = default;
    /// The text of a locale key in the player's language.
    virtual std::string Localize(std::string_view key) const = 0;
};

} // namespace Core::Client
