#pragma once

#include "Kit/Assets/AssetSet.h"

#include <set>

namespace Kit {

/// Reads on another thread the pictures and other files that an asset will need, so that loading it holds up
/// no frame. Every text in it that names an asset counts as a reference.
class AssetFetch {
public:
    /// References are looked for in the set, then wherever else they may lead.
    explicit AssetFetch(Core::Ref<AssetSet> set);

    /// On any thread. What can't be read is left to the main thread, which tells what is wrong with it.
    void Run(const std::string& name);
    /// On the main thread, afterwards.
    void Deliver();

private:
    void Read(const AssetSet& set, AssetSet::Entries::value_type& place);
    void Follow(const Core::Json& json);

    std::vector<Core::Ref<AssetSet>> _sets;
    std::set<std::string> _seen;
    std::vector<std::pair<AssetSet::Entries::value_type*, Core::Ref<Asset>>> _made;
};

} // namespace Kit
