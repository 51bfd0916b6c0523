/*
 * Keeps the names of the layers in one list; a layer is just a position in it. Names must
 * therefore be set before layers are made from them: a layer that exists already keeps its number.
 */
#include "Kit/Draw/SortingLayer.h"

#include "Core/Records/Json.h"

namespace Kit {

SortingLayer::SortingLayer(std::string_view name) {
    const auto found = std::ranges::find(Names(), name);
    if (found == Names().end())
        Core::Fail(Core::ErrorKind::InvalidData, "There is no sorting layer \"{0}\"", name);
    _index = static_cast<int>(found - Names().begin());
}

void SortingLayer::SetNames(std::vector<std::string> names) {
    // {"Map"} becomes {"Default", "Map"}, which moves "Map" to 1.
    if (std::ranges::find(names, "Default") == names.end()) names.insert(names.begin(), "Default");
    Names() = std::move(names);
}

const std::string& SortingLayer::Name() const {
    return Names().at(static_cast<size_t>(_index));
}

SortingLayer SortingLayer::ReadJson(const Core::Json& json) {
    return SortingLayer(Core::FromJson<std::string>(json));
}

std::vector<std::string>& SortingLayer::Names() {
    // Made at first use, so that it exists even for layers built during start-up.
    static std::vector<std::string> names = {"Default"};
    return names;
}

} // namespace Kit
