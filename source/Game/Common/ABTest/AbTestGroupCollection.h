#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Records/Text.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Game::Common::ABTest {

/// The group of a player in each running test, as his profile carries it: "dynamic_shop:b, vip_available:a".
class AbTestGroupCollection {
public:
    /// Skips what isn't a name and a group.
    explicit AbTestGroupCollection(std::string_view values);

    bool IsEmpty() const { return _groups.empty(); }
    std::vector<std::string> Names() const;
    std::optional<std::string> TryGetValue(std::string_view name) const;
    void Set(const std::string& name, std::string value) { _groups.insert_or_assign(name, std::move(value)); }
    bool Remove(std::string_view name) { return _groups.erase(name) > 0; }
    /// Absent when there is no group.
    Core::Text Serialize() const;

private:
    Core::SlotMap<std::string, std::string> _groups;
};

} // namespace Game::Common::ABTest
