#pragma once

#include "Core/Io/Files.h"
#include "Core/Logging/ILogger.h"
#include "Core/Records/Record.h"

namespace Core::Client::Engine::ResourceSystem {

enum class EntryState : int { None, Installing, Installed, Error };

/// "packscache.info": which packs are unpacked, for one version of them.
struct PacksCache {
    RECORD(PacksCache);
    struct Entry {
        RECORD(Entry);
        Text PackName;
        EntryState State = EntryState::None;
    };
    int Version = 0;
    Text Path;
    List<Entry> Cache = New;
};

/// Keeps account of the packs that are unpacked into a folder. Their names are single plain names.
class PacksManager {
public:
    /// Packs of another version go, and so does what an earlier run has left half done.
    PacksManager(Files folder, int version, Ref<ILogger> log);

    EntryState StateOf(std::string_view pack) const;
    void SetState(const std::string& pack, EntryState state);

private:
    std::optional<PacksCache> ReadCache() const;
    void DropMissing();
    void Save() const;

    Files _folder;
    Ref<ILogger> _log;
    PacksCache _cache;
};

} // namespace Core::Client::Engine::ResourceSystem
