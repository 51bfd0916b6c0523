#pragma once

#include <string>
#include <string_view>

namespace Core {

enum class PathSeparator : char { BackSlash = '\\', ForwardSlash = '/' };

/// The path with one kind of separator, and with one at its end or not.
std::string NormalizeSeparators(std::string_view path, PathSeparator separator = PathSeparator::BackSlash,
                                bool endSeparator = false);

/// The way from a directory to a file, or to a directory when the name has no extension.
std::string GetRelativeFilePath(std::string_view fullPath, std::string_view basePath,
                                PathSeparator separator = PathSeparator::BackSlash);

} // namespace Core
