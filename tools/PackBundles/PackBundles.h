#pragma once

#include <filesystem>

namespace Tools::PackBundles {

/// Makes a bundle of each topmost folder that has files, with all that lies below it: "ui/hud/panel.png" is
/// "panel.png" in the bundle "ui/hud". One more bundle, of the name given, has the manifest of the others as
/// "Manifest". What changes nothing in a folder leaves its hash as it is.
void PackBundles(const std::filesystem::path& content, const std::filesystem::path& bundles,
                 const std::string& manifest);

} // namespace Tools::PackBundles
