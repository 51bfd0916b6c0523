/*
 * Opens and closes the file anew for each line, so no handle stays open between calls.
 */
#include "Core/Io/LineFile.h"

#include <fstream>

namespace Core {

void LineFile::Add(std::string_view line) const {
    std::error_code error;
    std::filesystem::create_directories(_path.parent_path(), error);
    const auto size = std::filesystem::file_size(_path, error);
    // A file that isn't there yet sets the error and skips this.
    if (!error && size >= _size) std::filesystem::rename(_path, _path.string() + ".old", error);
    std::ofstream(_path, std::ios::app) << line.substr(0, LongestLine) << std::endl;
}

} // namespace Core
