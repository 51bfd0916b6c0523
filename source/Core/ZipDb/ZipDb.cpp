/*
 * Reads single entries of a zip archive on demand and decodes them into memory that the caller
 * owns. Field and element names become entry names through GetEntryName, which the writer uses
 * too, so a change to it makes existing archives unreadable. `_mutex` keeps loading and closing
 * apart.
 */
#include "Core/ZipDb/ZipDb.h"

#include "Core/Io/Digest.h"
#include "Core/PlayerProto/Reader.h"

#include <algorithm>

namespace Core {

std::string GetEntryName(std::string_view key) {
    const auto text = Md5InBase64(key);
    // Strips slashes and padding at the ends, then drops double slashes inside: "/ab//cd=="
    // becomes "abcd". A single slash within stays.
    const auto first = text.find_first_not_of("/=");
    auto name = text.substr(first, text.find_last_not_of("/=") + 1 - first);
    for (size_t at = 0; (at = name.find("//", at)) != std::string::npos;) name.erase(at, 2);
    return name;
}

ZipDb::ZipDb(const RecordInfo& record, size_t size, Ref<ILogger> log, const std::filesystem::path& path)
    : _record(record)
    , _name(Format("ZipDb<{0}>", record.ShortName()))
    , _log(std::move(log))
    , _isLoaded(size) {
    _log->Info("Loading {0} from '{1}'", _name, path.string());
    _archive.emplace(path);
}

ZipDb::ZipDb(const RecordInfo& record, size_t size, Ref<ILogger> log, std::vector<std::byte> archive)
    : _record(record)
    , _name(Format("ZipDb<{0}>", record.ShortName()))
    , _log(std::move(log))
    , _bytes(std::move(archive))
    , _archive(std::in_place, std::span(_bytes))
    , _isLoaded(size) {}

void ZipDb::Dispose() {
    const std::scoped_lock lock(_mutex);
    _archive.reset();
}

void ZipDb::LoadField(size_t offset, void* value) {
    const std::scoped_lock lock(_mutex);
    // Another thread may have loaded the field between the caller's check and the lock.
    if (IsLoaded(offset)) return;
    const auto& field = FieldAt(offset);
    _log->Debug("Reading {0}.{1}", _name, field.Name);
    const auto bytes = ReadEntry(std::string(field.Name));
    // An empty entry stands for null: the value stays as it was, yet counts as loaded.
    if (!bytes.empty()) PlayerProto::Reader(bytes).Read(*field.Type, value);
    // Set last, so that whoever sees the flag without the lock also sees the finished value. After
    // an exception it stays unset and the next call tries again.
    _isLoaded[offset].store(true, std::memory_order_release);
}

// The caller must hold `_mutex` already, as TryGetValue does; locking here again would hang.
bool ZipDb::LoadElement(size_t offset, const std::string& key, const TypeInfo& type, void* value) {
    const auto name = FieldAt(offset).Name;
    _log->Debug("Reading {0}.{1}[{2}]", _name, name, key);
    const auto bytes = ReadEntry(Format("{0}/{1}", name, key));
    PlayerProto::Reader reader(bytes);
    if (bytes.empty() || reader.TestIsNull()) {
        _log->Warn("{0}.{1}[{2}] is null", _name, name, key);
        return false;
    }
    reader.Read(type, value);
    return true;
}

// The offset must be exactly that of a field in the record.
const FieldInfo& ZipDb::FieldAt(size_t offset) const {
    return *std::ranges::find(_record.Fields(), offset, &FieldInfo::Offset);
}

std::vector<std::byte> ZipDb::ReadEntry(const std::string& key) const {
    if (!_archive) Fail(ErrorKind::Disposed, "{0} is closed", _name);
    auto content = _archive->Read(GetEntryName(key));
    if (!content) throw Error(ErrorKind::FileNotFound, "No entry", key);
    return std::move(*content);
}

} // namespace Core
