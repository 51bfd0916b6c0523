#pragma once

#include <filesystem>
#include <set>
#include <string>

namespace Tools {

/// Under which the game asks for an asset: "ui_hud" for "ui/hud/hud".
std::string IdOf(const std::string& asset);

/// Of all assets below the folder of the bundles. Atlases and sound banks have the ids of their folders; a
/// picture of an atlas has its own, too.
std::set<std::string> ContentIds(const std::filesystem::path& bundles);

} // namespace Tools
