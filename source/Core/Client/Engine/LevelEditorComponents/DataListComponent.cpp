/*
 * Stores named values as text and turns them into numbers only when they are asked for. The
 * GetValue overloads look an item up through Find, and both numeric ones read through ReadInt.
 * Lists are written with commas, so the list overload can read them back.
 */
#include "Core/Client/Engine/LevelEditorComponents/DataListComponent.h"

#include "Core/Extensions/StringExtensions.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <utility>

namespace Core::Client::Engine::LevelEditorComponents {

FIELDS(DataItem, Name, Value);
MEMBERS(DataListComponent);
MEMBERS(SituationalObjectEditor);

namespace {

std::optional<int> ReadInt(std::string_view text) {
    try {
        const auto value = ParseInt64(text);
        // A number too large for an int, such as 3000000000, counts as unreadable instead of being
        // cut down.
        if (std::in_range<int>(value)) return static_cast<int>(value);
    } catch (const Error&) { // levels are written by hand
    }
    return {};
}

} // namespace

void DataListComponent::AddValue(std::string itemName, std::string value) {
    // Appends without looking for the same name; as Find returns the first match, a later
    // duplicate stays hidden.
    Data.push_back({.Name = std::move(itemName), .Value = std::move(value)});
}

void DataListComponent::AddValue(std::string itemName, const std::vector<int>& values) {
    AddValue(std::move(itemName), fmt::format("{}", fmt::join(values, ",")));
}

const DataItem* DataListComponent::Find(std::string_view itemName) const {
    const auto found = std::ranges::find_if(Data, [&](const auto& item) { return item.Name == itemName; });
    return found != Data.end() ? &*found : nullptr;
}

std::string DataListComponent::GetValue(std::string_view itemName, std::string defaultValue) const {
    const auto* item = Find(itemName);
    // An empty value counts as missing here and gives the default.
    return item && !item->Value.empty() ? item->Value.String() : defaultValue;
}

int DataListComponent::GetValue(std::string_view itemName, int defaultValue) const {
    const auto* item = Find(itemName);
    return item ? ReadInt(item->Value).value_or(defaultValue) : defaultValue;
}

std::vector<int> DataListComponent::GetValue(std::string_view itemName, std::vector<int> defaultValue) const {
    const auto* item = Find(itemName);
    // Only a missing item gives the default; an empty value gives an empty list.
    if (!item) return defaultValue;
    std::vector<int> values;
    for (std::string_view rest = item->Value; !rest.empty();) {
        const auto end = std::min(rest.find_first_of(",;"), rest.size());
        // Empty pieces are skipped: "4,,7" gives 4 and 7.
        if (end > 0) {
            const auto value = ReadInt(rest.substr(0, end));
            if (!value) return {};
            values.push_back(*value);
        }
        // The last piece has no separator after it, so the step is limited to what is left.
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    return values;
}

} // namespace Core::Client::Engine::LevelEditorComponents
