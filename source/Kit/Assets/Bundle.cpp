/*
 * Keeps a list of the bundles that are loaded, which LoadedSets turns into their asset sets. A
 * bundle enters the list when it is made and leaves it in Unload, which the destructor calls too,
 * so the list's bare pointers don't outlive their bundles. FindAsync prepares an asset on a worker
 * and finishes on the main thread.
 */
#include "Kit/Assets/Bundle.h"

#include "Kit/Assets/AssetFetch.h"
#include "Kit/Base/Say.h"
#include "Kit/Base/Workers.h"

namespace Kit {

MEMBERS(Bundle);

Bundle::Bundle(Core::Ref<AssetSet> assets) : _assets(std::move(assets)) {
    _loaded.push_back(this);
}

Core::Ref<Bundle> Bundle::FromFile(std::span<const std::byte> file, AssetFinder) {
    return Core::Make<Bundle>(AssetSet::FromArchive({file.begin(), file.end()}));
}

Core::Ref<Asset> Bundle::Find(std::string_view name, const Core::ClassInfo& wanted) const {
    return _assets ? _assets->Find(name, wanted) : nullptr;
}

AsyncOp<Core::Ref<Asset>> Bundle::FindAsync(const std::string& name, const Core::ClassInfo& wanted) const {
    const AsyncOp<Core::Ref<Asset>> result;
    if (!_assets) {
        result.Complete(nullptr);
        return result;
    }
    // `assets` is a reference of its own, so an Unload in the meantime doesn't take the set away.
    // `wanted` is held by reference and must outlive the search.
    const auto finish = [=, assets = _assets, &wanted](AssetFetch& fetch) {
        try {
            fetch.Deliver();
            result.Complete(assets->Find(name, wanted));
        } catch (const std::exception& error) {
            Say(Core::LogLevel::Error, error.what());
            result.Fail(error.what());
        }
    };
    Workers::Run([=, fetch = std::make_shared<AssetFetch>(_assets)] {
        if (!result.IsCancelled()) fetch->Run(name);
        MainThread::Post([=] { finish(*fetch); });
    });
    return result;
}

void Bundle::Unload() {
    std::erase(_loaded, this);
    _assets = nullptr;
}

// Each Unload erases its bundle from the list, which is what ends the loop; iterators over the
// list would break on the way.
void Bundle::UnloadAll() {
    while (!_loaded.empty()) _loaded.back()->Unload();
}

std::vector<Core::Ref<AssetSet>> Bundle::LoadedSets() {
    std::vector<Core::Ref<AssetSet>> sets;
    for (const auto* bundle : _loaded) sets.push_back(bundle->_assets);
    return sets;
}

} // namespace Kit
