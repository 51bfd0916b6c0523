/*
 * Wraps libzip so that its failures become errors and its handles close themselves. A reader opens
 * the archive at construction and unpacks an entry only when asked; ExtractTo checks the names
 * first, then reads and writes entry by entry. A writer merely registers contents in Add, and
 * Finish does the packing and writing, after which the handle is gone and neither may be called
 * again.
 */
#include "Core/Io/Zip.h"

#include "Core/Base/Error.h"
#include "Core/Io/Files.h"

#include <algorithm>
#include <zip.h>

namespace Core {

namespace {

[[noreturn]] void FailZip(std::string_view what, zip_error_t* error) {
    Fail(ErrorKind::InvalidData, "{0}: {1}", what, zip_error_strerror(error));
}

Detail::ZipHandle Open(const std::filesystem::path& path, int flags) {
    int code = 0;
    if (auto* archive = zip_open(path.c_str(), flags, &code)) return Detail::ZipHandle(archive);
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    // The text belongs to the error object, so it is copied before zip_error_fini releases it.
    const std::string reason = zip_error_strerror(&error);
    zip_error_fini(&error);
    Fail(code == ZIP_ER_NOENT ? ErrorKind::FileNotFound : ErrorKind::InvalidData, "{0}: {1}", path.string(),
         reason);
}

Detail::ZipHandle Open(std::span<const std::byte> bytes) {
    zip_error_t error;
    zip_error_init(&error);
    auto* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
    auto* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
    if (archive) return Detail::ZipHandle(archive);
    // An opened archive owns its source; when opening fails, the source is still ours to free.
    if (source) zip_source_free(source);
    FailZip("Not a zip archive", &error);
}

struct CloseFile {
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};

} // namespace

void Detail::DiscardZip::operator()(zip* archive) const {
    // Closes without writing, so a writer that goes before Finish drops its entries.
    zip_discard(archive);
}

ZipReader::ZipReader(const std::filesystem::path& path) : _archive(Open(path, ZIP_RDONLY)) {}

ZipReader::ZipReader(std::span<const std::byte> bytes) : _archive(Open(bytes)) {}

std::vector<std::string> ZipReader::Names() const {
    std::vector<std::string> names;
    for (zip_int64_t i = 0; i < zip_get_num_entries(_archive.get(), 0); ++i)
        if (const char* name = zip_get_name(_archive.get(), i, 0)) names.push_back(name);
    return names;
}

std::optional<std::vector<std::byte>> ZipReader::Read(const std::string& name, size_t maxSize) const {
    const auto index = zip_name_locate(_archive.get(), name.c_str(), 0);
    if (index < 0) return std::nullopt;
    const std::unique_ptr<zip_file_t, CloseFile> file(zip_fopen_index(_archive.get(), index, 0));
    if (!file) FailZip(name, zip_get_error(_archive.get()));

    std::vector<std::byte> content;
    std::byte chunk[1 << 14];
    while (const auto count = zip_fread(file.get(), chunk, sizeof chunk)) {
        if (count < 0) FailZip(name, zip_file_get_error(file.get()));
        // Counts the bytes as they are unpacked. With a limit of 20000, a first chunk of 16384
        // passes and a second full one, 32768 in all, is refused before it is stored.
        if (content.size() + count > maxSize)
            Fail(ErrorKind::InvalidData, "{0}: more than {1} bytes", name, maxSize);
        content.insert(content.end(), chunk, chunk + count);
    }
    return content;
}

void ZipReader::ExtractTo(const std::filesystem::path& folder, bool overwrites) const {
    const auto names = Names();
    for (const auto& name : names)
        if (!PathBelow(folder, name))
            Fail(ErrorKind::InvalidData, "Extracting Zip entry would have resulted in a file outside the "
                                         "specified destination directory.");
    const Files files(folder);
    for (const auto& name : names) {
        // The name comes from this archive, so an entry is found. One above the default limit
        // raises an error, and what was written before it stays.
        const auto content = *Read(name);
        if (name.ends_with('/')) {
            if (!content.empty())
                Fail(ErrorKind::InvalidData,
                     "Zip entry name ends in directory separator character but contains data.");
            files.MakeDirectory(name);
        } else {
            if (!overwrites && files.Exists(name))
                Fail(ErrorKind::InvalidOperation, "The file '{0}' already exists.",
                     files.PathOf(name).string());
            files.Write(name, content);
        }
    }
}

ZipWriter::ZipWriter(const std::filesystem::path& path) : _archive(Open(path, ZIP_CREATE | ZIP_TRUNCATE)) {}

void ZipWriter::Add(const std::string& name, std::vector<std::byte> content, ZipMethod method) {
    // libzip gets a bare pointer and doesn't copy, so the bytes must stay put until Finish; a
    // deque doesn't move its elements when it grows at the end.
    const auto& kept = _contents.emplace_back(std::move(content));
    auto* source = zip_source_buffer(_archive.get(), kept.data(), kept.size(), 0);
    const auto index = source ? zip_file_add(_archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8) : -1;
    constexpr int best = 9;
    const auto packing = method == ZipMethod::Deflated ? ZIP_CM_DEFLATE : ZIP_CM_STORE;
    // Adds up to 315576000, noon UTC on 1 January 1980. Up to twelve hours west of UTC the local
    // date thus stays in 1980, the first year that a zip's DOS date can express.
    constexpr time_t NoTime = 12 * 60 * 60 + 315532800; // 1980: the same content makes the same archive
    if (index >= 0 && zip_set_file_compression(_archive.get(), index, packing, best) == 0 &&
        zip_file_set_mtime(_archive.get(), index, NoTime, 0) == 0)
        return;
    // Once zip_file_add has succeeded, the archive owns the source, and freeing it here would free
    // it twice.
    if (source && index < 0) zip_source_free(source);
    FailZip(name, zip_get_error(_archive.get()));
}

void ZipWriter::Finish() {
    if (zip_close(_archive.get()) != 0)
        FailZip("The archive can't be written", zip_get_error(_archive.get()));
    // A successful zip_close has freed the archive, so the handle must let go of it without
    // discarding it.
    static_cast<void>(_archive.release());
    _contents.clear();
}

} // namespace Core
