#include "tools/PackBundles/PackBundles.h"

#include "Core/Base/Error.h"
#include "Core/Base/Hex.h"
#include "Core/Io/Digest.h"
#include "Kit/Assets/AssetFiles.h"

#include <nlohmann/json.hpp>
#include <set>

namespace Tools::PackBundles {

namespace {

namespace fs = std::filesystem;

using Bytes = std::vector<std::byte>;

Bytes ToBytes(const std::string& text) {
    const auto bytes = std::as_bytes(std::span(text));
    return {bytes.begin(), bytes.end()};
}

/// The paths of all bundles, from the content folder.
std::set<fs::path> FindBundles(const fs::path& content) {
    std::set<fs::path> bundles;
    for (auto entry = fs::recursive_directory_iterator(content); entry != fs::end(entry); ++entry) {
        const auto isFile = [](const auto& inner) { return inner.is_regular_file(); };
        if (!entry->is_directory() || std::ranges::none_of(fs::directory_iterator(entry->path()), isFile))
            continue;
        bundles.insert(entry->path().lexically_relative(content));
        entry.disable_recursion_pending();
    }
    return bundles;
}

/// Gives the hash of the contents.
std::string Pack(const fs::path& folder, const fs::path& bundle) {
    const Kit::FolderFiles files(folder);
    auto names = files.Names();
    std::ranges::sort(names);
    Bytes digests;
    fs::create_directories(bundle.parent_path());
    Core::ZipWriter archive(bundle);
    for (const auto& name : names) {
        auto content = files.Read(name);
        for (const auto& digest : {Core::Md5(ToBytes(name)), Core::Md5(content)})
            digests.insert(digests.end(), digest.begin(), digest.end());
        archive.Add(name, std::move(content),
                    name.ends_with(".png") || name.ends_with(".jpg") ? Core::ZipMethod::Stored
                                                                     : Core::ZipMethod::Deflated);
    }
    archive.Finish();
    return Core::ToHexString(Core::Md5(digests));
}

} // namespace

void PackBundles(const fs::path& content, const fs::path& bundles, const std::string& manifest) {
    for (const auto& entry : fs::directory_iterator(content))
        if (entry.is_regular_file())
            Core::Fail(Core::ErrorKind::InvalidData, "{0} lies in no folder, so it would be in no bundle",
                       entry.path().filename().string());
    nlohmann::json hashes = nlohmann::json::object();
    for (const auto& bundle : FindBundles(content)) {
        if (bundle == manifest)
            Core::Fail(Core::ErrorKind::InvalidData, "The folder {0} is called like the manifest", manifest);
        hashes[bundle.generic_string()] = Pack(content / bundle, bundles / bundle);
    }
    Core::ZipWriter archive(bundles / manifest);
    archive.Add("Manifest.BundleManifest.json", ToBytes(nlohmann::json{{"Hashes", hashes}}.dump()));
    archive.Finish();
}

} // namespace Tools::PackBundles
