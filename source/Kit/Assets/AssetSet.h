#pragma once

#include "Kit/Assets/Asset.h"
#include "Kit/Assets/AssetFiles.h"

#include <atomic>
#include <map>

namespace Kit {

class Sprite;

/// Assets whose files lie together. A file's name tells what becomes of it: "ui/panel.png" is the picture
/// "ui/panel", "ui/panel.Sprite.json" is the sprite "ui/panel"; what names no class is a text.
/// "sand.repeats.png" is the picture "sand", which Repeats. Each asset is loaded when it is first wanted.
class AssetSet {
public:
    explicit AssetSet(std::unique_ptr<const AssetFiles> files);
    static Core::Ref<AssetSet> FromArchive(std::vector<std::byte> archive) {
        return Core::Make<AssetSet>(std::make_unique<ArchiveFiles>(std::move(archive)));
    }

    /// By which content refers to the assets of a file.
    static std::string NameOf(std::string file);

    /// Empty when there is none of that name and class. A picture is also found as a sprite of all of it.
    Core::Ref<Asset> Find(std::string_view name, const Core::ClassInfo& wanted);
    /// All of a class whose names begin with the folder's, in order of their names.
    std::vector<Core::Ref<Asset>> FindAll(std::string_view folder, const Core::ClassInfo& wanted);

    /// Lets go of what nobody else holds. It is loaded anew when it is wanted again.
    void ReleaseUnused();

private:
    friend class AssetFetch;

    struct Entry {
        const AssetFormat& Format;
        const Core::ClassInfo& Class;
        const std::string File;
        std::atomic<bool> IsLoaded = false; // for other threads
        bool IsLoading = false;
        Core::Ref<Asset> Asset = {};
    };
    using Entries = std::multimap<std::string, Entry, std::less<>>; // by the asset's name

    void Add(const std::string& file);
    Core::Ref<Sprite> FindWhole(std::string_view name);
    static void Keep(Entries::value_type& entry, Core::Ref<Asset> asset);
    const Core::Ref<Asset>& Load(Entries::value_type& entry);

    std::unique_ptr<const AssetFiles> _files;
    Entries _entries;
    std::map<std::string, Core::Ref<Sprite>, std::less<>> _whole; // pictures as sprites
};

} // namespace Kit
