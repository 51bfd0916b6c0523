/*
 * Rewrites paths as text, without looking at the disk. For a relative path both inputs are brought
 * to forward slashes and compared step by step; the result then passes through the separator
 * function, which sets the wanted separator and whether one stands at the end.
 */
#include "Core/Extensions/ExtensionsFileSystem.h"

#include "Core/Base/Error.h"

#include <algorithm>
#include <filesystem>

namespace Core {

namespace {

std::filesystem::path AbsolutePath(std::string_view path) {
    std::string text(path);
    std::ranges::replace(text, '\\', '/');
    // Takes "C:/a" on any platform; "C:" alone fails, as the slash is missing.
    const bool hasDrive = text.size() > 2 && text[1] == ':' && text[2] == '/';
    if (!text.starts_with('/') && !hasDrive)
        Fail(ErrorKind::Argument, "{0} should be a valid absolute path.", path);
    return text;
}

} // namespace

std::string NormalizeSeparators(std::string_view path, PathSeparator separator, bool endSeparator) {
    if (path.empty()) Fail(ErrorKind::Argument, "{0} should be a valid path.", path);
    const bool isBackSlash = separator == PathSeparator::BackSlash;
    if (!isBackSlash && separator != PathSeparator::ForwardSlash) FailOutOfRange("separator");

    const auto character = static_cast<char>(separator);
    std::string text(path);
    std::ranges::replace(text, isBackSlash ? '/' : '\\', character);
    if (text.ends_with(character) && !endSeparator) text.pop_back();
    if (!text.ends_with(character) && endSeparator) text += character;
    return text;
}

std::string GetRelativeFilePath(std::string_view fullPath, std::string_view basePath,
                                PathSeparator separator) {
    const auto full = AbsolutePath(fullPath);
    const auto relative = full.lexically_relative(AbsolutePath(basePath));
    const bool isDirectory = !full.has_extension();
    // "/a/b/c.txt" seen from "/a/d" gives "..\b\c.txt" by default. Equal paths give ".", hence an
    // empty text, which raises an argument error.
    return NormalizeSeparators(relative == "." ? "" : relative.string(), separator, isDirectory);
}

} // namespace Core
