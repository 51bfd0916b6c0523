/*
 * Keeps one list of layer names for the whole program, where a name's position is its number.
 */
#include "Kit/Scene/ObjectLayers.h"

#include "Core/Base/Error.h"

#include <algorithm>

namespace Kit {

void ObjectLayers::SetNames(std::vector<std::string> names) {
    if (names.size() > 32)
        Core::Fail(Core::ErrorKind::InvalidData, "{0} layers are too many: there are 32", names.size());
    _names = std::move(names);
}

// Empty entries only fill gaps, so an empty name is refused although it could be found. With
// "Default", "" and "UI", "UI" is 2.
int ObjectLayers::Number(std::string_view name) {
    const auto found = std::ranges::find(_names, name);
    if (name.empty() || found == _names.end())
        Core::Fail(Core::ErrorKind::KeyNotFound, "there is no layer \"{0}\"", name);
    return static_cast<int>(found - _names.begin());
}

} // namespace Kit
