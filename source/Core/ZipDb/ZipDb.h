#pragma once

#include "Core/Io/Zip.h"
#include "Core/Logging/ILogger.h"
#include "Core/Records/Record.h"

#include <atomic>
#include <mutex>

namespace Core {

/// The archive entry for a key, "Version" or "LocationDefs/12": a digest, so that the file shows no names.
std::string GetEntryName(std::string_view key);

/// What ZipDbReader needs whatever its record is.
class ZipDb {
public:
    /// Closes the file, so that another can take its place. What was read stays; the rest raises an error.
    void Dispose();

protected:
    ZipDb(const RecordInfo& record, size_t size, Ref<ILogger> log, const std::filesystem::path& path);
    /// Keeps the archive in memory.
    ZipDb(const RecordInfo& record, size_t size, Ref<ILogger> log, std::vector<std::byte> archive);

    bool IsLoaded(size_t offset) const { return _isLoaded[offset].load(std::memory_order_acquire); }
    /// Reads the field at this offset into `value`, unless that has happened.
    void LoadField(size_t offset, void* value);
    /// Reads one element of the map at this offset. False when its entry holds none.
    bool LoadElement(size_t offset, const std::string& key, const TypeInfo& type, void* value);

    std::mutex _mutex;

private:
    const FieldInfo& FieldAt(size_t offset) const;
    std::vector<std::byte> ReadEntry(const std::string& key) const;

    const RecordInfo& _record;
    std::string _name;
    Ref<ILogger> _log;
    const std::vector<std::byte> _bytes; // of an archive in memory
    std::optional<ZipReader> _archive;
    std::vector<std::atomic<bool>> _isLoaded; // at the offsets of the fields
};

} // namespace Core
