#pragma once

#include "Core/Base/Enum.h"

#include <string>
#include <string_view>

namespace Game::Common::Helpers {

ENUM(ChangeProfileNameResultCode, uint8_t, Success, UnknownError, InvalidLength, Filtered);

/// Which names players may take.
struct UserProfileName {
    /// In UTF-16 units, as the server counts.
    static constexpr int NameMinimumLength = 4;
    static constexpr int NameMaximumLength = 12;

    struct Result {
        std::string NameFixed; // without white space at its ends
        ChangeProfileNameResultCode Status;
    };
    static Result TryFixAndValidate(std::string_view name);
};

} // namespace Game::Common::Helpers
