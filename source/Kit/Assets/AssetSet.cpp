#include "Kit/Assets/AssetSet.h"

#include "Kit/Assets/Assets.h"
#include "Kit/Assets/Font.h"
#include "Kit/Assets/Sprite.h"
#include "Kit/Assets/TextAsset.h"
#include "Kit/Base/Say.h"

namespace Kit {

namespace {

struct Ending {
    std::string_view Text;
    const Core::ClassInfo& Class;
};

/// Takes the ending off the name and gives the class that it stands for; null when there is none.
const Core::ClassInfo* TakeClass(std::string& name) {
    static const Ending endings[] = {{".png", Core::ClassOf<Picture>()},
                                     {".jpg", Core::ClassOf<Picture>()},
                                     {".ttf", Core::ClassOf<Font>()},
                                     {".otf", Core::ClassOf<Font>()}};
    const auto file = name;
    const auto known =
        std::ranges::find_if(endings, [&](auto& ending) { return file.ends_with(ending.Text); });
    name.resize(std::min(name.rfind('.'), name.size()));
    if (known != std::end(endings)) return &known->Class;
    const auto dot = name.rfind('.');
    // Classes have capital letters; "walker.regions.json" is a text.
    if (!file.ends_with(".json") || dot == std::string::npos || !std::isupper(name[dot + 1]))
        return &Core::ClassOf<TextAsset>();
    const auto className = name.substr(dot + 1);
    name.resize(dot);
    return Core::ClassInfo::TryNamed(className);
}

} // namespace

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
    for (auto entry = begin; entry != end; ++entry)
        if (entry->second.Class.IsA(wanted)) return Load(*entry);
    return &wanted == &Core::ClassOf<Sprite>() ? FindWhole(name) : nullptr;
}

Core::Ref<Sprite> AssetSet::FindWhole(std::string_view name) {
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
    const auto prefix = folder.empty() ? "" : fmt::format("{}/", folder);
    for (auto entry = _entries.lower_bound(prefix); entry != _entries.end(); ++entry) {
        if (!entry->first.starts_with(prefix)) break;
        if (entry->second.Class.IsA(wanted)) found.push_back(Load(*entry));
    }
    return found;
}

const Core::Ref<Asset>& AssetSet::Load(Entries::value_type& place) {
    auto& entry = place.second;
    if (entry.Asset) return entry.Asset;
    if (std::exchange(entry.IsLoading, true))
        Core::Fail(Core::ErrorKind::InvalidData, "{0} refers to itself", entry.File);
    try {
        Keep(place, entry.Format.Read(_files->Read(entry.File), [this](auto name, auto& wanted) {
            return FindReferred(name, wanted);
        }));
    } catch (const std::exception& error) {
        entry.IsLoading = false;
        Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1}", entry.File, error.what());
    }
    return entry.Asset;
}

void AssetSet::Keep(Entries::value_type& place, Core::Ref<Asset> asset) {
    auto& [name, entry] = place;
    asset->SetName(name);
    entry.Asset = std::move(asset);
    entry.IsLoaded = true;
    entry.IsLoading = false;
}

std::shared_ptr<void> AssetSet::FindReferred(std::string_view name, const Core::ClassInfo& wanted) {
    auto asset = Find(name, wanted);
    if (!asset)
        for (const auto& set : Assets::Sets())
            if ((asset = set->Find(name, wanted))) break;
    if (!asset) Core::Fail(Core::ErrorKind::InvalidData, "there is no {0} \"{1}\"", wanted.ShortName(), name);
    void* part = asset->Class().Cast(Core::Whole(*asset), wanted);
    return {std::move(asset).Shared(), part};
}

void AssetSet::ReleaseUnused() {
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
