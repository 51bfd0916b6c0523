#pragma once

#include <cstddef>
#include <deque>
#include <filesystem>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct zip;

namespace Core {

namespace Detail {
struct DiscardZip {
    void operator()(zip* archive) const;
};
using ZipHandle = std::unique_ptr<zip, DiscardZip>;
} // namespace Detail

/// A zip archive to read, by one thread at a time. Whatever is wrong with the file raises an invalid-data
/// error.
class ZipReader {
public:
    explicit ZipReader(const std::filesystem::path& path);
    /// Reads the bytes in place.
    explicit ZipReader(std::span<const std::byte> bytes);

    /// Names in the archive's order.
    std::vector<std::string> Names() const;
    /// The content of an entry, whose name counts letter by letter; nothing when there is none. An entry that
    /// unpacks to more than `maxSize` bytes is refused.
    std::optional<std::vector<std::byte>> Read(const std::string& name, size_t maxSize = 256 << 20) const;
    /// Puts all entries below a folder. A name that leads out of it is an error, before anything is written;
    /// so is a file that exists, unless it may be overwritten.
    void ExtractTo(const std::filesystem::path& folder, bool overwrites) const;

private:
    Detail::ZipHandle _archive;
};

/// Pictures and sounds are packed already and are just stored.
enum class ZipMethod { Deflated, Stored };

/// A new zip archive, which stands in its file when `Finish` has returned.
class ZipWriter {
public:
    explicit ZipWriter(const std::filesystem::path& path);

    void Add(const std::string& name, std::vector<std::byte> content, ZipMethod method = ZipMethod::Deflated);
    void Finish();

private:
    /// The library reads the contents when it writes the file.
    std::deque<std::vector<std::byte>> _contents;
    Detail::ZipHandle _archive;
};

} // namespace Core
