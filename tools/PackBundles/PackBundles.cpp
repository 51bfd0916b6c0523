/*
 * Turns a content folder into zipped bundles, a manifest of their hashes and a catalogue. ReadAll
 * finds the folders, and Read loads one wholly into memory and adds the files that are derived
 * from others. The Catalogue learns from all bundles at once which of them owns which asset, and
 * only then takes them one by one, so reading has to end before the first dependency is looked up.
 * Stray files, broken JSON and clashing ids end the run with an error.
 */
#include "tools/PackBundles/PackBundles.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Error.h"
#include "Core/Base/Hex.h"
#include "Core/Io/Digest.h"
#include "Core/Io/Files.h"
#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Client/Engine/App/ResourceFilesInfoHelper.h"
#include "Game/Client/Engine/ResourcesSystem/BundlePackProvider.h"
#include "Game/Common/Definitions/Models/Resources/ResourceFilesInfoDto.h"
#include "Kit/Assets/AssetSet.h"
#include "tools/ContentIds/ContentIds.h"

#include <nlohmann/json.hpp>
#include <set>

namespace Tools::PackBundles {

namespace {

namespace fs = std::filesystem;
using namespace Game::Common::Definitions::Models::Resources;

using Bytes = std::vector<std::byte>;

constexpr std::string_view Platform = "android";
constexpr std::string_view Locale = "default";
constexpr std::string_view FirstMatches = "tutorials_initialtutorial_";

Bytes ToBytes(const std::string& text) {
    const auto bytes = std::as_bytes(std::span(text));
    return {bytes.begin(), bytes.end()};
}

// Goes by endings in lower case, so "a.PNG" is no picture: an atlas doesn't list it and Write
// deflates it.
bool IsPicture(const std::string& file) {
    return file.ends_with(".png") || file.ends_with(".jpg");
}

// Files are keyed by their path from the content folder, and the map sorts them, so equal content
// gives the same hash and the same order in the archive. Assets are filled by Read once the
// derived files are there.
struct Bundle {
    std::string Path; // from the content folder
    std::map<std::string, Bytes> Files = {};
    std::set<std::string> Assets = {};

    // The first eight bytes of the path's digest without the sign bit, so it isn't negative. It
    // depends on the path alone: new content keeps the id, a renamed folder gets another.
    int64_t Id() const {
        int64_t id = 0;
        std::memcpy(&id, Core::Md5(ToBytes(Path)).data(), sizeof id);
        return id & std::numeric_limits<int64_t>::max();
    }
    std::string Name() const { return fmt::format("{}.{}", Path, Locale); }
    // Name and content are digested apart, and as digests have one length, a letter can't slip
    // from a name into the content unnoticed. It reads the files, not the archive, so how that is
    // packed makes no difference.
    std::string Hash() const {
        Bytes digests;
        for (const auto& [name, content] : Files)
            for (const auto& digest : {Core::Md5(ToBytes(name)), Core::Md5(content)})
                digests.insert(digests.end(), digest.begin(), digest.end());
        return Core::ToHexString(Core::Md5(digests));
    }
    // A path like "ui/hud" needs a folder of its own, hence the parent. Pictures are compressed
    // already, so deflating them would cost time for next to nothing.
    void Write(const fs::path& file) const {
        fs::create_directories(file.parent_path());
        Core::ZipWriter archive(file);
        for (const auto& [name, content] : Files)
            archive.Add(name, content, IsPicture(name) ? Core::ZipMethod::Stored : Core::ZipMethod::Deflated);
        archive.Finish();
    }
};

/// Lists the pictures of an atlas in an asset that is called like its folder.
void AddAtlas(Bundle& bundle) {
    std::set<std::string> sprites;
    for (const auto& [file, content] : bundle.Files)
        if (IsPicture(file)) sprites.insert(Kit::AssetSet::NameOf(file));
    const auto name = fs::path(bundle.Path).filename().string();
    bundle.Files[fmt::format("{}/{}.SpriteAtlasAsset.json", bundle.Path, name)] =
        ToBytes(nlohmann::json{{"Sprites", sprites}}.dump());
}

/// Makes one asset, called like its folder, of each sound bank with its waves.
void PackSounds(Bundle& bundle, const fs::path& spare) {
    constexpr std::string_view BankText = "/bank.json";
    // Collected beforehand, as the loop below removes files from the map and adds others.
    std::vector<std::string> folders;
    for (const auto& [file, content] : bundle.Files)
        if (file.ends_with(BankText)) folders.push_back(file.substr(0, file.size() - BankText.size()));
    for (const auto& folder : folders) {
        Core::ZipWriter archive(spare);
        // The slash keeps "sounds/hit2/a.wav" out of the bank "sounds/hit". Inside the archive
        // names start below the folder: "sounds/hit/bank.json" becomes "bank.json".
        std::erase_if(bundle.Files, [&](auto& entry) {
            if (!entry.first.starts_with(folder + '/')) return false;
            archive.Add(entry.first.substr(folder.size() + 1), std::move(entry.second),
                        Core::ZipMethod::Stored);
            return true;
        });
        // The archive has to be complete before it is read back, here as "sounds/hit/hit.bank".
        archive.Finish();
        bundle.Files[fmt::format("{}/{}.bank", folder, fs::path(folder).filename().string())] =
            *Core::Files(spare.parent_path()).Read(spare.filename());
        fs::remove(spare);
    }
}

Bundle Read(const fs::path& content, const std::string& path, const fs::path& spare) {
    Bundle bundle{path};
    const Kit::FolderFiles files(content / path);
    for (const auto& name : files.Names()) bundle.Files[path + '/' + name] = files.Read(name);
    if (path.starts_with("atlases/")) AddAtlas(bundle);
    PackSounds(bundle, spare);
    // Comes last, so that atlas lists and banks count as assets and the waves inside a bank don't.
    for (const auto& [file, bytes] : bundle.Files) bundle.Assets.insert(Kit::AssetSet::NameOf(file));
    return bundle;
}

/// `spare` is the place for a file that goes again.
std::vector<Bundle> ReadAll(const fs::path& content, const fs::path& spare) {
    // Sorted, since the order in which a file system lists its folders isn't fixed.
    std::set<std::string> paths;
    for (auto entry = fs::recursive_directory_iterator(content); entry != fs::end(entry); ++entry) {
        const auto isFile = [](const auto& inner) { return inner.is_regular_file(); };
        if (!entry->is_directory() || std::ranges::none_of(fs::directory_iterator(entry->path()), isFile))
            continue;
        paths.insert(entry->path().lexically_relative(content).generic_string());
        // Read takes in what lies below, so going deeper would put the same files into a second
        // bundle.
        entry.disable_recursion_pending();
    }
    std::vector<Bundle> bundles;
    for (const auto& path : paths) bundles.push_back(Read(content, path, spare));
    return bundles;
}

// Goes through lists and the values of objects, but not through their keys.
void CollectTexts(const nlohmann::json& value, std::set<std::string>& texts) {
    if (value.is_string()) texts.insert(value.get<std::string>());
    if (value.is_structured())
        for (const auto& inner : value) CollectTexts(inner, texts);
}

/// Whatever is called in one of its texts.
std::set<std::string> TextsOf(const Bundle& bundle) {
    std::set<std::string> texts;
    for (const auto& [file, content] : bundle.Files) {
        if (!file.ends_with(".json")) continue;
        try {
            CollectTexts(Kit::ParseJson(content), texts);
        } catch (const std::exception& error) {
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1}", file, error.what());
        }
    }
    return texts;
}

class Catalogue {
public:
    explicit Catalogue(const std::vector<Bundle>& bundles) {
        for (const auto& bundle : bundles)
            for (const auto& asset : bundle.Assets) Add(bundle, asset);
    }

    void Add(const Bundle& bundle, int64_t size) {
        PhysicalFileDto file;
        file.FileId = bundle.Id();
        file.Url = bundle.Path;
        file.Platform = Platform;
        file.Locale = Locale;
        file.Hash = bundle.Hash();
        file.PackName = Game::Client::Engine::ResourcesSystem::BundlePackProvider::GetPackName(bundle.Path);
        file.Size = size;
        std::set<int64_t> needed;
        // A text counts only when the whole of it is an asset's name. The bundle's own assets,
        // such as the sprites of its atlas, are dropped below.
        for (const auto& text : TextsOf(bundle))
            if (const auto owner = _owners.find(text); owner != _owners.end()) needed.insert(owner->second);
        needed.erase(file.FileId);
        file.Dependencies = Core::New;
        for (const auto id : needed) file.Dependencies.push_back(id);
        _info.PhysicalFiles.push_back(file);
    }

    void Write(const fs::path& file) const {
        // It would refuse bundles that need each other.
        const auto files = Game::Client::Engine::App::ResourceFilesInfoHelper::FromDto(_info);
        // Built only for the errors it raises, and before the archive is opened.
        Core::Client::Engine::ResourceSystem::ResourceCatalogue(files.PhysicalFiles, files.LogicalFiles,
                                                                std::string(Platform));
        Core::ZipWriter archive(file);
        archive.Add("files_info.bytes", Core::PlayerProto::Format(_info));
        archive.Finish();
    }

private:
    void Add(const Bundle& bundle, const std::string& asset) {
        const auto id = IdOf(asset);
        const auto [before, isNew] = _ids.emplace(id, asset);
        if (!isNew)
            Core::Fail(Core::ErrorKind::InvalidData, "{0} and {1} have one id, {2}", before->second, asset,
                       id);
        _owners[asset] = bundle.Id();
        // "ui_hud_panel" gets a second row, "tutorials_initialtutorial_ui_hud_panel", for the same
        // asset and bundle.
        for (const auto& name : {id, std::string(FirstMatches) + id}) {
            LogicalFileDto file;
            file.ResourceId = name;
            file.AssetName = asset;
            file.FileId = bundle.Id();
            _info.LogicalFiles.push_back(file);
            if (id.starts_with("core_")) break; // has one name everywhere
        }
    }

    std::map<std::string, std::string> _ids;
    std::map<std::string, int64_t> _owners; // the bundles of assets
    ResourceFilesInfoDto _info = {.LogicalFiles = Core::New, .PhysicalFiles = Core::New};
};

} // namespace

void PackBundles(const fs::path& content, const fs::path& resources) {
    // Comes before the old bundles are removed, so a stray file leaves them in place.
    for (const auto& entry : fs::directory_iterator(content))
        if (entry.is_regular_file())
            Core::Fail(Core::ErrorKind::InvalidData, "{0} lies in no folder, so it would be in no bundle",
                       entry.path().filename().string());
    const auto folder = resources / Platform;
    fs::remove_all(folder); // bundles whose content has gone
    fs::create_directories(folder);
    const auto bundles = ReadAll(content, folder / "spare");
    Catalogue catalogue(bundles);
    nlohmann::json hashes = nlohmann::json::object();
    for (const auto& bundle : bundles) {
        const auto file = folder / bundle.Name();
        bundle.Write(file);
        // The size is that of the archive, which therefore has to be written first.
        catalogue.Add(bundle, static_cast<int64_t>(fs::file_size(file)));
        hashes[bundle.Name()] = bundle.Hash();
    }
    // The manifest is written like a bundle but isn't in the catalogue. It needs the hashes of all
    // the others.
    Bundle{"", {{"Manifest.BundleManifest.json", ToBytes(nlohmann::json{{"Hashes", hashes}}.dump())}}}.Write(
        folder / Platform);
    catalogue.Write(resources / "data.zip");
}

} // namespace Tools::PackBundles
