/*
 * Takes a link apart by cutting it at its separators in turn: fragment, scheme, query, then the
 * path between slashes. The pieces are views into the caller's text until Parse copies them into
 * the DeepLink's own strings.
 */
#include "Game/Client/Social/DeepLink.h"

#include "Core/Base/Error.h"

#include <vector>

namespace Game::Client::Social {

namespace {

/// Without empty parts.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const auto end = std::min(text.find(separator), text.size());
        if (end > 0) parts.push_back(text.substr(0, end));
        // Without a further separator end + 1 lies past the end, which remove_prefix doesn't
        // allow.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return parts;
}

/// What stands before the separator, and what follows it. Without one all stands before it.
std::pair<std::string_view, std::string_view> Cut(std::string_view text, std::string_view separator) {
    const auto at = text.find(separator);
    if (at == std::string_view::npos) return {text, {}};
    return {text.substr(0, at), text.substr(at + separator.size())};
}

} // namespace

DeepLink DeepLink::Parse(std::string_view link) {
    if (link.empty()) Core::Fail(Core::ErrorKind::NullReference, "DeepLink");
    const auto [scheme, rest] = Cut(Cut(link, "#").first, "://");
    const auto [place, query] = Cut(rest, "?");
    // Drops the host: "x/dl/team/AB12" leaves "/dl/team/AB12". Without a slash the path is empty
    // and fails the test below, where npos would make substr throw.
    const auto path = place.substr(std::min(place.find('/'), place.size()));
    constexpr std::string_view prefix = "/dl/";
    if (!path.starts_with(prefix)) Core::Fail(Core::ErrorKind::Argument, "Wrong DeepLink format");
    const auto tags = Split(path.substr(prefix.size()), '/');
    if (tags.size() < 2) Core::Fail(Core::ErrorKind::Argument, "Wrong DeepLink tags");

    DeepLink parsed{std::string(scheme), std::string(tags[0]), std::string(tags[1]), {}};
    for (const auto option : Split(query, '&')) {
        const auto [key, value] = Cut(option, "=");
        // A key given twice keeps its first value; one without "=" gets an empty value.
        parsed.Opts.emplace(key, value);
    }
    return parsed;
}

} // namespace Game::Client::Social
