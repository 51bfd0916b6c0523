/*
 * Serves the content on disk through the client's resource interface, so that tests work with the
 * real assets and nothing is downloaded. One class presents the folder as a set of files and adds
 * a list for each atlas, made up from its pictures. The other derives an id from each file's name
 * and looks assets up in a bundle over that set. It counts references and remembers ids without an
 * asset, so that a test can check both.
 */
#pragma once

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Kit/Assets/Bundle.h"

namespace Game::Client::Engine::Fight {

/// The files of content/bundles, with the lists of their atlases, as packing adds them.
class BundleFiles final : public Kit::FolderFiles {
public:
    BundleFiles() : FolderFiles("content/bundles") {
        // The names come from the base class on purpose: the override below would add lists from a
        // map that is still being filled. A picture atlases/walls/tile_x.png is filed under
        // atlases/walls.
        for (const auto& file : FolderFiles::Names())
            if (file.starts_with("atlases/") && file.ends_with(".png"))
                _atlases[file.substr(0, file.rfind('/'))].push_back(Kit::AssetSet::NameOf(file));
    }
    std::vector<std::string> Names() const override {
        auto names = FolderFiles::Names();
        // These lists don't exist on disk; Read makes their text when asked.
        for (const auto& [folder, sprites] : _atlases) names.push_back(ListOf(folder));
        return names;
    }
    std::vector<std::byte> Read(const std::string& name) const override {
        const auto atlas = _atlases.find(name.substr(0, name.rfind('/')));
        // The pictures of an atlas share its folder, so the whole name has to match before a list
        // is made up; the rest comes from disk.
        if (atlas == _atlases.end() || name != ListOf(atlas->first)) return FolderFiles::Read(name);
        // For sprites a and b the text is {"Sprites":["a","b"]}: the separator closes one quote
        // and opens the next.
        const auto text = fmt::format(R"({{"Sprites":["{}"]}})", fmt::join(atlas->second, R"(",")"));
        const auto bytes = std::as_bytes(std::span(text));
        return {bytes.begin(), bytes.end()};
    }

private:
    static std::string ListOf(const std::string& folder) {
        // The folder's last part is repeated as the file's name: atlases/walls gives
        // atlases/walls/walls.SpriteAtlasAsset.json.
        return folder + folder.substr(folder.rfind('/')) + ".SpriteAtlasAsset.json";
    }
    std::map<std::string, std::vector<std::string>> _atlases;
};

/// The whole downloaded content, as if it were loaded. What isn't there yet is noted.
class ContentResources final : public Core::Client::Engine::ResourceSystem::IResourceManager {
public:
    ContentResources() {
        for (const auto& file : BundleFiles().Names()) {
            const auto name = Kit::AssetSet::NameOf(file);
            std::filesystem::path path(Core::ToLower(name));
            // A file named like its folder goes by the folder alone: Atlases/Walls/Walls becomes
            // atlases_walls. The bundle is searched by the original name, so that is what the map
            // keeps.
            if (path.filename() == path.parent_path().filename()) path = path.parent_path();
            auto id = path.generic_string();
            std::ranges::replace(id, '/', '_');
            _names[id] = name;
        }
    }

    /// Another id for something that is there.
    void AddName(const std::string& id, const std::string& known) { _names[id] = _names.at(known); }

    std::set<std::string> Missing;
    std::map<std::string, int> References; // asked for, and not given back

    void Initialize(const Core::Client::Engine::ResourceSystem::ResourceSource&,
                    std::vector<Core::Client::Engine::ResourceSystem::PhysicalFile>,
                    std::vector<Core::Client::Engine::ResourceSystem::LogicalFile>) override {}
    const Core::Client::Engine::ResourceSystem::ResourceCatalogue& Catalogue() const override {
        return _catalogue;
    }
    Core::Ref<Core::Client::Engine::ResourceSystem::Notifier<std::vector<std::string>>>
    PreloadAsync(const std::vector<std::string>& ids, const Group& group) override {
        // Succeeds before it returns, so the caller gets a notifier that has already finished.
        // Each id is counted, even one that has no asset.
        const auto notifier =
            Core::Make<Core::Client::Engine::ResourceSystem::Notifier<std::vector<std::string>>>();
        group->Add(notifier);
        for (const auto& id : ids) ++References[id];
        notifier->Success(ids);
        return notifier;
    }
    using IResourceManager::Unload;
    void Unload(const std::string& id) override {
        // An id is dropped when its count returns to zero, so an empty map means that everything
        // was given back. One unload too many leaves -1 behind and shows as well.
        if (--References[id] == 0) References.erase(id);
    }
    // Tells only that the id is known; an asset of the wanted type may still not be found.
    bool IsCached(const std::string& id) const override { return _names.contains(id); }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

protected:
    // Answers within the call, through the callback or by failing the notifier. Only a success
    // adds a reference.
    void Load(const std::string& id, const Core::ClassInfo& type,
              Core::Ref<Core::Client::Engine::ResourceSystem::NotifierBase> notifier,
              std::function<void(const Core::Ref<Kit::Asset>&)> succeed) override {
        const auto asset = Find(id, type);
        if (!asset) return notifier->Fail();
        ++References[id];
        succeed(asset);
    }
    // Takes no reference, so nothing has to be unloaded for it; an id without an asset is an error
    // here.
    Core::Ref<Kit::Asset> Pick(const std::string& id, const Core::ClassInfo& type) override {
        const auto asset = Find(id, type);
        if (!asset) Core::Fail(Core::ErrorKind::KeyNotFound, "{0} was not cached", id);
        return asset;
    }

private:
    Core::Ref<Kit::Asset> Find(const std::string& id, const Core::ClassInfo& type) {
        const auto name = _names.find(id);
        const auto asset = name == _names.end() ? nullptr : _bundle.Find(name->second, type);
        // Both an unknown id and a known one without an asset of this type are noted.
        if (!asset) Missing.insert(id);
        return asset;
    }

    Kit::Bundle _bundle{Core::Make<Kit::AssetSet>(std::make_unique<BundleFiles>())};
    std::map<std::string, std::string> _names; // by id
    Core::Client::Engine::ResourceSystem::ResourceCatalogue _catalogue;
};

} // namespace Game::Client::Engine::Fight
