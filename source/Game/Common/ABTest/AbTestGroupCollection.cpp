/*
 * Converts between the profile's text of test groups and a map from test name to group. The
 * constructor splits at commas and then at the colon, while Serialize joins the pairs again.
 */
#include "Game/Common/ABTest/AbTestGroupCollection.h"

#include "Core/Extensions/StringExtensions.h"

#include <algorithm>

namespace Game::Common::ABTest {

AbTestGroupCollection::AbTestGroupCollection(std::string_view values) {
    // An end clamped to the size moves start past it, which ends the loop after the last entry.
    for (size_t start = 0; start <= values.size();) {
        const auto end = std::min(values.find(',', start), values.size());
        const auto entry = values.substr(start, end - start);
        start = end + 1;
        // Takes "x:b" but skips "x", "x:b:c" and the empty piece after a trailing comma.
        if (std::ranges::count(entry, ':') != 1) continue;
        const auto colon = entry.find(':');
        // Spaces around both parts are dropped, and a repeated name keeps its last group.
        Set(std::string(Core::Trim(entry.substr(0, colon))),
            std::string(Core::Trim(entry.substr(colon + 1))));
    }
}

std::vector<std::string> AbTestGroupCollection::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, group] : _groups) names.push_back(name);
    return names;
}

std::optional<std::string> AbTestGroupCollection::TryGetValue(std::string_view name) const {
    const auto found = _groups.find(name);
    return found != _groups.end() ? std::optional(found->second) : std::nullopt;
}

Core::Text AbTestGroupCollection::Serialize() const {
    if (IsEmpty()) return {};
    std::vector<std::string> entries;
    for (const auto& [name, group] : _groups) entries.push_back(name + ":" + group);
    return Core::JoinC(entries);
}

} // namespace Game::Common::ABTest
