/*
 * Walks the fields of a record by their offsets and stores each as one archive entry, or as one
 * entry per element for the maps in `byElement`. Entry names and the empty entry for null must
 * match what ZipDb expects when it reads.
 */
#include "Core/ZipDb/ZipDbWriter.h"

#include "Core/Io/Zip.h"
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Core/ZipDb/ZipDb.h"

namespace Core {

void WriteZipDb(const std::filesystem::path& path, const RecordInfo& info, const void* record,
                const std::set<std::string_view>& byElement) {
    ZipWriter archive(path);
    PlayerProto::Writer writer;
    const auto add = [&](std::string_view key, const TypeInfo& type, const void* value) {
        writer.Restart();
        writer.Write(type, value);
        auto content = writer.Stream().ToArray();
        if (PlayerProto::Reader(content).TestIsNull()) content.clear();
        archive.Add(GetEntryName(key), std::move(content));
    };
    for (const auto& field : info.Fields()) {
        const void* value = static_cast<const std::byte*>(record) + field.Offset;
        if (!byElement.contains(field.Name)) {
            add(field.Name, *field.Type, value);
            continue;
        }
        // Only map fields with integer keys may be named in `byElement`. Such a map gets no entry
        // under its own name, so it must be read by element.
        const auto& map = *field.Type->Map;
        map.Each(value, [&](const void* key, const void* item) {
            // Key 12 of LocationDefs gives "LocationDefs/12", the same text that TryGetValue
            // builds from its key.
            add(Format("{0}/{1}", field.Name, ReadInteger(*map.Key, key)), *map.Item, item);
        });
    }
    archive.Finish();
}

} // namespace Core
