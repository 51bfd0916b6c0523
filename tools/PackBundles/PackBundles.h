#pragma once

#include <filesystem>

namespace Tools::PackBundles {

/// Makes what the client downloads as resources:
///
///     android/ui/hud.default   a bundle of each topmost folder that has files, with all that lies below it
///     android/android          the manifest of the bundles, for packs that come with the program
///     data.zip                 the catalogue, from which a client knows all of this
///
/// Assets keep their whole path as a name. Their id is that path, too: "ui/hud/panel.png" is "ui_hud_panel",
/// and an asset that is called like its folder has the folder's id. A folder below "atlases" gets the list of
/// its pictures, and one with a "bank.json" becomes a sound bank. A new player's matches ask for all but
/// "core_…" with "tutorials_initialtutorial_" in front. What changes nothing in a folder leaves its hash as
/// it is.
void PackBundles(const std::filesystem::path& content, const std::filesystem::path& resources);

} // namespace Tools::PackBundles
