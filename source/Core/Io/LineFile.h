#pragma once

#include <filesystem>
#include <string_view>

namespace Core {

/// Gets lines at its end. When it is full, it goes aside as "crash.log.old", and a new one begins. What can't
/// be written is dropped without a word: most of it tells what goes wrong. For one thread at a time.
class LineFile {
public:
    static constexpr size_t LongestLine = 16 << 10;

    explicit LineFile(std::filesystem::path path, size_t size = 1 << 20)
        : _path(std::move(path))
        , _size(size) {}
    void Add(std::string_view line) const;

private:
    const std::filesystem::path _path;
    const size_t _size;
};

} // namespace Core
