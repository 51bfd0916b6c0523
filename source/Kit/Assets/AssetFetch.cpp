/*
 * Walks from one asset's name through the names in its files and reads ahead what can be read
 * without other assets. Run does the walking and gathers results in a list of its own; Deliver
 * later puts them into their sets.
 */
#include "Kit/Assets/AssetFetch.h"

#include "Core/Records/Json.h"
#include "Kit/Assets/Assets.h"

#include <nlohmann/json.hpp>

namespace Kit {

AssetFetch::AssetFetch(Core::Ref<AssetSet> set) : _sets(Assets::Sets()) {
    // The given set moves to the front and is not searched twice.
    std::erase(_sets, set);
    _sets.insert(_sets.begin(), std::move(set));
}

void AssetFetch::Run(const std::string& name) {
    // Also ends the walk when assets refer to each other in a circle.
    if (!_seen.insert(name).second) return;
    for (const auto& set : _sets) {
        const auto [begin, end] = set->_entries.equal_range(name);
        for (auto place = begin; place != end; ++place) Read(*set, *place);
        // The first set that knows the name hides the later ones.
        if (begin != end) return;
    }
}

void AssetFetch::Read(const AssetSet& set, AssetSet::Entries::value_type& place) {
    const auto& entry = place.second;
    if (entry.IsLoaded) return;
    try {
        const auto file = set._files->Read(entry.File);
        if (!entry.Format.HasReferences) {
            _made.emplace_back(&place, entry.Format.Read(file, [](auto, auto&) { return nullptr; }));
            return;
        }
        // Only its references matter here; the asset itself is made when it is loaded.
        Follow(ParseJson(file));
    } catch (const std::exception&) {
    }
}

void AssetFetch::Follow(const Core::Json& json) {
    if (json.is_string())
        Run(json);
    else if (json.is_structured())
        for (const auto& inner : json) Follow(inner);
}

void AssetFetch::Deliver() {
    for (auto& [place, asset] : _made)
        if (!place->second.Asset) AssetSet::Keep(*place, std::move(asset));
}

} // namespace Kit
