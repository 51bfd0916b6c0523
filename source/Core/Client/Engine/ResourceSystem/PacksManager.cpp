/*
 * Keeps a list of packs and their states in a JSON file beside the unpacked folders. The
 * constructor reads it and brings it in line with the wanted version and with what is on the disk.
 * After that StateOf looks only at memory, and SetState passes each change on to the file.
 */
#include "Core/Client/Engine/ResourceSystem/PacksManager.h"

#include "Core/Base/Guard.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Core::Client::Engine::ResourceSystem {

FIELDS(PacksCache::Entry, PackName, State);
FIELDS(PacksCache, Version, Path, Cache);

namespace {

constexpr const char* CacheFile = "packscache.info";

template <class F> void EraseEntries(PacksCache& cache, F isGone) {
    auto& entries = cache.Cache;
    entries.erase(std::remove_if(entries.begin(), entries.end(), isGone), entries.end());
}

} // namespace

PacksManager::PacksManager(Files folder, int version, Ref<ILogger> log)
    : _folder(std::move(folder))
    , _log(std::move(log)) {
    const auto path = _folder.Directory().string();
    if (auto cache = ReadCache(); cache && cache->Version == version) {
        _cache = std::move(*cache);
        if (_cache.Path.String() != path) DropMissing(); // the data directory has moved
        // Deletes the folders while the entries still give their names; afterwards these packs
        // count as None and can be installed afresh.
        for (const auto& entry : _cache.Cache)
            if (entry.State == EntryState::Installing) _folder.Delete(entry.PackName.String());
        EraseEntries(_cache, [](const auto& entry) { return entry.State == EntryState::Installing; });
    } else {
        // Takes the old list along with the packs. A damaged list leads here too, as nothing then
        // tells which folders are complete.
        std::filesystem::remove_all(_folder.Directory());
        _cache.Version = version;
    }
    _cache.Path = path;
    Save();
}

/// A damaged file counts as missing.
std::optional<PacksCache> PacksManager::ReadCache() const {
    const auto text = _folder.ReadText(CacheFile);
    if (!text) return std::nullopt;
    try {
        return FromJson<PacksCache>(Json::parse(*text));
    } catch (const std::exception& error) {
        _log->Warn("The list of packs is damaged: {0}", error.what());
        return std::nullopt;
    }
}

void PacksManager::DropMissing() {
    EraseEntries(_cache, [&](const PacksCache::Entry& entry) {
        // An Error entry needs no folder, and an Installing one is dealt with by the constructor.
        if (entry.State != EntryState::Installed || _folder.Exists(entry.PackName.String())) return false;
        _log->Warn("Installed pack is not valid: {0}", entry.PackName);
        return true;
    });
}

EntryState PacksManager::StateOf(std::string_view pack) const {
    const auto found = std::ranges::find_if(
        _cache.Cache, [&](const auto& entry) { return entry.PackName == std::string_view(pack); });
    return found != _cache.Cache.end() ? found->State : EntryState::None;
}

void PacksManager::SetState(const std::string& pack, EntryState state) {
    // Leaves one entry for each pack, which StateOf depends on, as it takes the first match.
    EraseEntries(_cache, [&](const auto& entry) { return entry.PackName == std::string_view(pack); });
    _cache.Cache.push_back({.PackName = pack, .State = state});
    Save();
}

void PacksManager::Save() const {
    Guarded("packs", [this] { _folder.WriteText(CacheFile, ToJson(_cache).dump()); });
}

} // namespace Core::Client::Engine::ResourceSystem
