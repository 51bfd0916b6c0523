/*
 * Lists and reads asset files by relative name, either from a folder or from a zip archive held in
 * memory. Both raise FileNotFound for what they can't read.
 */
#include "Kit/Assets/AssetFiles.h"

#include "Core/Base/Error.h"

#include <fstream>

namespace Kit {

std::vector<std::string> FolderFiles::Names() const {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(_folder))
        if (entry.is_regular_file())
            names.push_back(entry.path().lexically_relative(_folder).generic_string());
    return names;
}

std::vector<std::byte> FolderFiles::Read(const std::string& name) const {
    std::ifstream file(_folder / name, std::ios::binary);
    const std::string text(std::istreambuf_iterator<char>(file), {});
    // The iterators read past the stream's flags, so an empty file is no error; the check finds
    // one that didn't open.
    if (!file) Core::Fail(Core::ErrorKind::FileNotFound, "the file can't be read");
    const auto bytes = std::as_bytes(std::span(text));
    return {bytes.begin(), bytes.end()};
}

ArchiveFiles::ArchiveFiles(std::vector<std::byte> archive)
    : _archive(std::move(archive))
    , _reader(std::span<const std::byte>(_archive)) {
    for (const auto& name : Names())
        if (name.starts_with('/') ||
            std::filesystem::path(name).lexically_normal().string().starts_with(".."))
            Core::Fail(Core::ErrorKind::InvalidData, "{0} leads out of the archive", name);
}

std::vector<std::string> ArchiveFiles::Names() const {
    const std::scoped_lock lock(_lock);
    auto names = _reader.Names();
    // Names that end with a slash are folders.
    std::erase_if(names, [](const auto& name) { return name.ends_with('/'); });
    return names;
}

std::vector<std::byte> ArchiveFiles::Read(const std::string& name) const {
    const std::scoped_lock lock(_lock);
    auto content = _reader.Read(name);
    if (!content) Core::Fail(Core::ErrorKind::FileNotFound, "the archive has no such file");
    return std::move(*content);
}

} // namespace Kit
