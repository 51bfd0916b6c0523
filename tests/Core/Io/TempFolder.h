/*
 * Gives a test a directory of its own on disk and removes it with all its content at the end.
 */
#pragma once

#include "Core/Base/Error.h"

#include <cstdlib>
#include <filesystem>

namespace Core {

/// A new, empty folder that goes with its holder.
class TempFolder {
public:
    TempFolder() {
        auto name = (std::filesystem::temp_directory_path() / "murble-test-XXXXXX").string();
        // Replaces the X's within name itself, so the real path is known only afterwards.
        if (!::mkdtemp(name.data())) Fail(ErrorKind::InvalidOperation, "{0} can't be made", name);
        Path = name;
    }
    ~TempFolder() { std::filesystem::remove_all(Path); }
    // Two holders of one path would both remove it.
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;

    std::filesystem::path Path;
};

} // namespace Core
