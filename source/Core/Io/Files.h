#pragma once

#include <cstddef>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Core {

/// The folder that the program may write to. Paths are taken from there; one that leads out of it is refused.
class Files {
public:
    explicit Files(std::filesystem::path directory);

    const std::filesystem::path& Directory() const { return _directory; }
    std::filesystem::path PathOf(const std::filesystem::path& path) const;

    bool Exists(const std::filesystem::path& path) const;
    /// Nothing when there is no such file.
    std::optional<std::vector<std::byte>> Read(const std::filesystem::path& path) const;
    std::optional<std::string> ReadText(const std::filesystem::path& path) const;
    /// Stands there whole or not at all: written beside, then renamed.
    void Write(const std::filesystem::path& path, std::span<const std::byte> content) const;
    void WriteText(const std::filesystem::path& path, std::string_view content) const;
    /// Readable by the owner only.
    void WritePrivate(const std::filesystem::path& path, std::span<const std::byte> content) const;
    void MakeDirectory(const std::filesystem::path& path) const;
    /// A file, or a folder with everything in it.
    void Delete(const std::filesystem::path& path) const;

private:
    void WriteWith(const std::filesystem::path& path, std::span<const std::byte> content,
                   std::filesystem::perms permissions) const;

    std::filesystem::path _directory;
};

/// The place of a name below a folder; nothing when it would leave the folder.
std::optional<std::filesystem::path> PathBelow(const std::filesystem::path& folder,
                                               const std::filesystem::path& name);

} // namespace Core
