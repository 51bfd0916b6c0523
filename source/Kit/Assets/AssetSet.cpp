/*
 * Indexes files by asset name and class, and loads an asset when it is first asked for. The
 * constructor takes name and class from the file names alone, without reading contents. Find and
 * FindAll pick entries by class and pass them to Load, which reads the file and lets Keep store
 * the result. While it is read, its references come back through Assets::Refer to this set first,
 * so loads nest. Loaded assets stay until ReleaseUnused finds that the set is their last holder.
 */
#include "Kit/Assets/AssetSet.h"

#include "Core/Base/Ascii.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Font.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Assets/TextAsset.h"
#include "Kit/Base/Say.h"

namespace Kit {

namespace {

constexpr std::string_view RepeatsEnding = ".repeats";

/// Takes the endings off a file's name and gives the class that they stand for; null when there is none.
const Core::ClassInfo* TakeClass(std::string& name) {
    const std::filesystem::path file(name);
    const auto ending = file.extension();
    name.resize(name.size() - ending.native().size());
    if (ending == ".png" || ending == ".jpg") {
        if (name.ends_with(RepeatsEnding)) name.resize(name.size() - RepeatsEnding.size());
        return &Core::ClassOf<Picture>();
    }
    if (ending == ".ttf" || ending == ".otf") return &Core::ClassOf<Font>();

    // Classes have capital letters; "walker.regions.json" is a text.
    const auto isCapital = [](char letter) { return Core::ToLower(letter) != letter; };
    // Starts after the folders, whose names may have dots; without a slash, npos + 1 gives 0.
    const auto stem = name.rfind('/') + 1;
    for (auto dot = name.find('.', stem); ending == ".json" && dot != name.npos;
         dot = name.find('.', dot + 1))
        if (isCapital(name[dot + 1])) {
            // For "ui/panel.Sprite.json" the ending is already gone, the dot is at 8, the class is
            // "Sprite" and "ui/panel" remains. An unknown class gives null, which Add reports.
            const auto className = name.substr(dot + 1);
            name.resize(dot);
            return Core::ClassInfo::TryNamed(className);
        }
    return &Core::ClassOf<TextAsset>();
}

} // namespace

std::string AssetSet::NameOf(std::string file) {
    TakeClass(file);
    return file;
}

AssetSet::AssetSet(std::unique_ptr<const AssetFiles> files) : _files(std::move(files)) {
    for (const auto& file : _files->Names()) Add(file);
}

void AssetSet::Add(const std::string& file) {
    auto name = file;
    const auto* type = TakeClass(name);
    const auto* format = type ? type->Mark<AssetFormat>() : nullptr;
    if (format)
        _entries.emplace(std::piecewise_construct, std::forward_as_tuple(name),
                         std::forward_as_tuple(*format, *type, file));
    else
        Say(Core::LogLevel::Error, fmt::format("{}: there is no such class of assets", file));
}

Core::Ref<Asset> AssetSet::Find(std::string_view name, const Core::ClassInfo& wanted) {
    const auto [begin, end] = _entries.equal_range(name);
    // One name may have several entries, such as a picture and a sprite "ui/panel"; the class
    // decides.
    for (auto entry = begin; entry != end; ++entry)
        if (entry->second.Class.IsA(wanted)) return Load(*entry);
    // Reached when no sprite has a file of its own, so such a file goes before the whole picture.
    return &wanted == &Core::ClassOf<Sprite>() ? FindWhole(name) : nullptr;
}

Core::Ref<Sprite> AssetSet::FindWhole(std::string_view name) {
    // Kept, so that repeated requests share one sprite.
    if (const auto known = _whole.find(name); known != _whole.end()) return known->second;
    const auto picture = Core::As<Picture>(Find(name, Core::ClassOf<Picture>()));
    if (!picture) return nullptr;
    const auto sprite = Sprite::Of(picture);
    sprite->SetName(picture->Name());
    _whole.emplace(name, sprite);
    return sprite;
}

std::vector<Core::Ref<Asset>> AssetSet::FindAll(std::string_view folder, const Core::ClassInfo& wanted) {
    std::vector<Core::Ref<Asset>> found;
    // The slash keeps "ui" from matching "uikit/panel".
    const auto prefix = folder.empty() ? "" : fmt::format("{}/", folder);
    for (auto entry = _entries.lower_bound(prefix); entry != _entries.end(); ++entry) {
        // Names are sorted, so the first one without the prefix ends the search.
        if (!entry->first.starts_with(prefix)) break;
        if (entry->second.Class.IsA(wanted)) found.push_back(Load(*entry));
    }
    return found;
}

const Core::Ref<Asset>& AssetSet::Load(Entries::value_type& place) {
    auto& entry = place.second;
    if (entry.Asset) return entry.Asset;
    // Still set when a reference leads back here during the read. The error then passes through
    // the outer Load, which clears the flag.
    if (std::exchange(entry.IsLoading, true))
        Core::Fail(Core::ErrorKind::InvalidData, "{0} refers to itself", entry.File);
    try {
        Keep(place, entry.Format.Read(_files->Read(entry.File), [this](auto name, auto& wanted) {
            return Assets::Refer(name, wanted, this);
        }));
    } catch (const std::exception& error) {
        // Lets a later request try again.
        entry.IsLoading = false;
        Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1}", entry.File, error.what());
    }
    return entry.Asset;
}

void AssetSet::Keep(Entries::value_type& place, Core::Ref<Asset> asset) {
    auto& [name, entry] = place;
    asset->SetName(name);
    // The entry's name has lost ".repeats", so the file's name is asked.
    if (const auto picture = Core::As<Picture>(asset))
        picture->Repeats = std::filesystem::path(entry.File).stem().string().ends_with(RepeatsEnding);
    entry.Asset = std::move(asset);
    entry.IsLoaded = true;
    entry.IsLoading = false;
}

void AssetSet::ReleaseUnused() {
    // Sprites made from whole pictures go first, so that they don't keep their pictures in use. A
    // count of 1 is the set's own hold.
    std::erase_if(_whole, [](const auto& sprite) { return sprite.second.Shared().use_count() == 1; });
    // What only a released asset held goes in the next round.
    for (bool isReleased = true; std::exchange(isReleased, false);)
        for (auto& [name, entry] : _entries)
            if (entry.Asset.Shared().use_count() == 1) {
                entry.Asset = nullptr;
                entry.IsLoaded = false;
                isReleased = true;
            }
}

} // namespace Kit
