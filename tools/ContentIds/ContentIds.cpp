/*
 * Walks a folder tree and collects the ids of its assets: two per file, one from its own name and
 * one from its folder. The set keeps repeats out.
 */
#include "tools/ContentIds/ContentIds.h"

#include "Core/Base/Ascii.h"
#include "Kit/Assets/AssetSet.h"

#include <algorithm>

namespace Tools {

namespace fs = std::filesystem;

std::string IdOf(const std::string& asset) {
    // Lowering comes first, so that the names compared below match whatever their case:
    // "UI/Hud/hud" ends as "ui_hud".
    fs::path path(Core::ToLower(asset));
    if (path.filename() == path.parent_path().filename()) path = path.parent_path();
    auto id = path.generic_string();
    std::ranges::replace(id, '/', '_');
    return id;
}

std::set<std::string> ContentIds(const fs::path& bundles) {
    std::set<std::string> ids;
    for (const auto& entry : fs::recursive_directory_iterator(bundles)) {
        if (!entry.is_regular_file()) continue;
        const auto file = entry.path().lexically_relative(bundles);
        ids.insert(IdOf(Kit::AssetSet::NameOf(file.generic_string())));
        ids.insert(IdOf(file.parent_path().generic_string()));
    }
    return ids;
}

} // namespace Tools
