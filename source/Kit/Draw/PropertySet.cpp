/*
 * Gives property names numbers and keeps values under them in a short list that is searched from
 * the front. Put replaces an entry with the same id, so a set holds one entry for an id at most. A
 * vector and a picture share that entry: setting one resets the other.
 */
#include "Kit/Draw/PropertySet.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Kit {

PropertyId::PropertyId(std::string_view name) {
    static std::vector<std::string> names;
    const auto found = std::ranges::find(names, name);
    // Taken before the name is added, since growing the list would spoil the iterator. For a new
    // name it is the old length: the third name gets 2.
    _index = static_cast<uint32_t>(found - names.begin());
    if (found == names.end()) names.emplace_back(name);
}

// Points into the list, so it holds only until the set is changed.
const Vector4* PropertySet::Find(PropertyId id) const {
    const auto found = std::ranges::find(_values, id, &Entry::Id);
    return found != _values.end() ? &found->Value : nullptr;
}

Core::Ref<const Picture> PropertySet::FindPicture(PropertyId id) const {
    const auto found = std::ranges::find(_values, id, &Entry::Id);
    return found != _values.end() ? found->Picture : nullptr;
}

void PropertySet::Put(PropertyId id, Vector4 value, Core::Ref<const Picture> picture) {
    Entry entry{id, value, std::move(picture)};
    const auto found = std::ranges::find(_values, id, &Entry::Id);
    if (found != _values.end())
        *found = std::move(entry);
    else
        _values.push_back(std::move(entry));
}

PropertySet PropertySet::ReadJson(const Core::Json& json) {
    if (!json.is_object())
        Core::Fail(Core::ErrorKind::InvalidData, "{0} is no set of properties", json.dump());
    PropertySet set;
    for (const auto& [name, value] : json.items()) {
        if (value.is_number())
            set.Set(PropertyId(name), value.get<float>());
        else
            set.Set(PropertyId(name), Color::ReadJson(value));
    }
    return set;
}

} // namespace Kit
