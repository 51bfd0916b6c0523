/*
 * Joins the built-in content and the loaded bundles into one place to look up references.
 */
#include "Kit/Assets/Assets.h"

#include "Kit/Assets/Bundle.h"

namespace Kit {

void Assets::SetContent(const std::filesystem::path& folder) {
    _content = Core::Make<AssetSet>(std::make_unique<FolderFiles>(folder));
}

std::shared_ptr<void> Assets::Refer(std::string_view name, const Core::ClassInfo& wanted, AssetSet* own) {
    auto asset = own ? own->Find(name, wanted) : nullptr;
    if (!asset)
        for (const auto& set : Sets())
            if ((asset = set->Find(name, wanted))) break;
    if (!asset) Core::Fail(Core::ErrorKind::InvalidData, "there is no {0} \"{1}\"", wanted.ShortName(), name);
    // Found before the asset is moved from. The result shares ownership of the whole asset but
    // points to this part.
    void* part = asset->Class().Cast(Core::Whole(*asset), wanted);
    return {std::move(asset).Shared(), part};
}

void Assets::ReleaseUnused() {
    for (const auto& set : Sets()) set->ReleaseUnused();
}

void Assets::Clear() {
    Bundle::UnloadAll();
    _content = nullptr;
}

std::vector<Core::Ref<AssetSet>> Assets::Sets() {
    // Bundles come first, so their assets go before built-in ones of the same name and class.
    auto sets = Bundle::LoadedSets();
    if (_content) sets.push_back(_content);
    return sets;
}

} // namespace Kit
