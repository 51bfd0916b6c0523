/*
 * Trims a name and checks its length; one that doesn't fit still comes back trimmed, with
 * InvalidLength.
 */
#include "Game/Common/Helpers/UserProfileName.h"

#include "Core/Extensions/ExtensionsMath.h"
#include "Core/Extensions/StringExtensions.h"

namespace Game::Common::Helpers {

namespace {

int Utf16Length(std::string_view text) {
    int length = 0;
    for (const unsigned char byte : text) {
        // Continuation bytes of UTF-8 add nothing. Lead bytes from 0xF0 on begin a character that
        // takes a surrogate pair, so a four-byte emoji counts as 2.
        const bool startsCharacter = (byte & 0xC0) != 0x80;
        const bool needsTwoUnits = byte >= 0xF0;
        length += startsCharacter + needsTwoUnits;
    }
    return length;
}

} // namespace

UserProfileName::Result UserProfileName::TryFixAndValidate(std::string_view name) {
    using enum ChangeProfileNameResultCode;
    const auto fixed = Core::Trim(name);
    const bool fits = Core::Between(Utf16Length(fixed), NameMinimumLength, NameMaximumLength);
    return {std::string(fixed), fits ? Success : InvalidLength};
}

} // namespace Game::Common::Helpers
