/*
 * Reads, writes and deletes files below one folder. An operation that takes a path first turns it
 * into a resolved place through PathOf, which raises an error when that place lies outside.
 * Writing ends in WriteWith, which fills a neighbouring file and renames it. The object holds just
 * the folder's path, so nothing is cached between calls.
 */
#include "Core/Io/Files.h"

#include "Core/Base/Error.h"

#include <algorithm>
#include <fstream>

namespace Core {

namespace {

/// Follows links. "a/.." and "a/" may leave a slash at the end, which would count as one step more.
std::filesystem::path Resolved(const std::filesystem::path& path) {
    // weakly_canonical accepts a path whose last parts don't exist yet, as for a file about to be
    // written.
    const auto resolved = std::filesystem::weakly_canonical(path);
    return resolved.has_filename() ? resolved : resolved.parent_path();
}

} // namespace

std::optional<std::filesystem::path> PathBelow(const std::filesystem::path& folder,
                                               const std::filesystem::path& name) {
    const auto root = Resolved(folder);
    const auto path = Resolved(root / name);
    // Compares whole steps, not characters: "/data-old" is not below "/data". An absolute name
    // replaces the root in `root / name`, so it fails here unless it leads below the root itself.
    // The folder counts as below itself.
    const auto [end, step] = std::ranges::mismatch(root, path);
    return end == root.end() ? std::optional(path) : std::nullopt;
}

Files::Files(std::filesystem::path directory) : _directory(std::move(directory)) {
    std::filesystem::create_directories(_directory);
}

std::filesystem::path Files::PathOf(const std::filesystem::path& path) const {
    const auto place = PathBelow(_directory, path);
    if (!place) Fail(ErrorKind::InvalidOperation, "{0} is not below {1}", path.string(), _directory.string());
    return *place;
}

bool Files::Exists(const std::filesystem::path& path) const {
    return std::filesystem::exists(PathOf(path));
}

std::optional<std::vector<std::byte>> Files::Read(const std::filesystem::path& path) const {
    const auto text = ReadText(path);
    if (!text) return std::nullopt;
    const auto bytes = std::as_bytes(std::span(*text));
    return std::vector(bytes.begin(), bytes.end());
}

std::optional<std::string> Files::ReadText(const std::filesystem::path& path) const {
    const auto place = PathOf(path);
    // A folder gives nothing too, like an absent file.
    if (!std::filesystem::is_regular_file(place)) return std::nullopt;
    std::ifstream file(place, std::ios::binary);
    std::string text(std::istreambuf_iterator<char>(file), {});
    // Tells a file that couldn't be opened from an empty one; both leave no text.
    if (!file) Fail(ErrorKind::InvalidOperation, "{0} can't be read", place.string());
    return text;
}

void Files::WriteWith(const std::filesystem::path& path, std::span<const std::byte> content,
                      std::filesystem::perms permissions) const {
    const auto place = PathOf(path);
    if (std::filesystem::is_directory(place))
        Fail(ErrorKind::InvalidOperation, "{0} is a folder", place.string());
    std::filesystem::create_directories(place.parent_path());
    auto beside = place;
    beside += ".new";
    // A leftover of an interrupted write may have other permissions or be a link; with it gone,
    // the stream creates a new file.
    std::filesystem::remove(beside);
    {
        std::ofstream file(beside, std::ios::binary);
        std::filesystem::permissions(beside, permissions); // before anything stands in it
        file.write(reinterpret_cast<const char*>(content.data()),
                   static_cast<std::streamsize>(content.size()));
        // Flushing brings write errors to light before the rename, so that a failure leaves the
        // old file as it was.
        if (!file.flush()) Fail(ErrorKind::InvalidOperation, "{0} can't be written", place.string());
    }
    // Links in `place` are already resolved, so a link to the file stays and its target is
    // replaced.
    std::filesystem::rename(beside, place);
}

void Files::Write(const std::filesystem::path& path, std::span<const std::byte> content) const {
    using enum std::filesystem::perms;
    WriteWith(path, content, owner_read | owner_write | group_read | others_read);
}

void Files::WriteText(const std::filesystem::path& path, std::string_view content) const {
    Write(path, std::as_bytes(std::span(content)));
}

void Files::WritePrivate(const std::filesystem::path& path, std::span<const std::byte> content) const {
    using enum std::filesystem::perms;
    WriteWith(path, content, owner_read | owner_write);
}

void Files::MakeDirectory(const std::filesystem::path& path) const {
    std::filesystem::create_directories(PathOf(path));
}

void Files::Delete(const std::filesystem::path& path) const {
    const auto place = PathOf(path);
    // An empty path or "a/.." resolves to the folder itself, which PathBelow lets through.
    if (place == Resolved(_directory))
        Fail(ErrorKind::InvalidOperation, "{0} itself is not deleted", _directory.string());
    std::filesystem::remove_all(place);
}

} // namespace Core
