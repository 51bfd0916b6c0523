#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Records/Associative.h"

namespace Game::Client::UI::Extensions {

/// A localised text that is put together later, by somebody who knows the language: "$KEY$ #first# #second#".
/// A value may be any text without a hash sign.
template <class... Args>
std::string ToLocalizedFormatString(std::string_view localeKey, const Args&... args) {
    const std::string values[] = {fmt::format("#{}#", args)..., ""};
    return fmt::format("${}$ {}", localeKey, fmt::join(values, values + sizeof...(Args), " "));
}

/// Fills the numbered places of the key's text with the values. A text of another form is a locale key.
std::string LocalizeAndFormat(const Core::Client::ILocalizer& localizer, std::string_view keyAndValues);

/// Fills places with names, "{count}", with localised values.
std::string FormatFromDictionary(const Core::Client::ILocalizer& localizer, std::string_view formatStringKey,
                                 const Core::Map<Core::Text, Core::Text>& values);

} // namespace Game::Client::UI::Extensions
