#include "Kit/Assets/Assets.h"

#include "Kit/Assets/Bundle.h"

namespace Kit {

void Assets::SetContent(const std::filesystem::path& folder) {
    _content = Core::Make<AssetSet>(std::make_unique<FolderFiles>(folder));
}

void Assets::ReleaseUnused() {
    for (const auto& set : Sets()) set->ReleaseUnused();
}

void Assets::Clear() {
    Bundle::UnloadAll();
    _content = nullptr;
}

std::vector<Core::Ref<AssetSet>> Assets::Sets() {
    auto sets = Bundle::LoadedSets();
    if (_content) sets.push_back(_content);
    return sets;
}

} // namespace Kit
