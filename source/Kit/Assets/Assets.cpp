#include "Kit/Assets/Assets.h"

namespace Kit {

void Assets::SetContent(const std::filesystem::path& folder) {
    _content = std::make_unique<AssetSet>(std::make_unique<FolderFiles>(folder));
}

void Assets::ReleaseUnused() {
    if (_content) _content->ReleaseUnused();
}

Core::Ref<Asset> Assets::FindAnywhere(std::string_view name, const Core::ClassInfo& wanted) {
    return _content ? _content->Find(name, wanted) : nullptr;
}

} // namespace Kit
