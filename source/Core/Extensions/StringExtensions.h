#pragma once

#include <concepts>
#include <cstdint>
#include <fmt/format.h>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Core {

/// The texts of the values, with the separator between them.
template <class Values> std::string Join(const Values& values, std::string_view separator = "") {
    return fmt::format("{}", fmt::join(values, separator));
}
template <class Values> std::string JoinC(const Values& values) {
    return Join(values, ", ");
}
template <class Values> std::string JoinL(const Values& values) {
    return Join(values, "\n");
}

/// Where `sub` stands in the text; the places don't overlap. An empty `sub` stands nowhere.
std::vector<size_t> AllIndexesOf(std::string_view text, std::string_view sub);

/// A unique identifier, "xxxxxxxx-xxxx-…", without its hyphens.
std::string Strip(std::string_view identifier);

/// Without the white space of any script at both ends.
std::string_view Trim(std::string_view text);

/// Reads a whole text that is one decimal integer, with a sign and white space around it if it likes. A text
/// that is none raises a format error, a number outside the range an overflow error.
int64_t ParseInt64(std::string_view text);
int32_t ParseInt32(std::string_view text);
std::optional<int64_t> TryParseInt64(std::string_view text);
std::optional<int32_t> TryParseInt32(std::string_view text);

} // namespace Core
