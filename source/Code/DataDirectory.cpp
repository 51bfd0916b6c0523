/*
 * Finds the program's folders from environment variables, the first that is set and not empty
 * winning; it creates none of them.
 */
#include "Code/DataDirectory.h"

#include <cstdlib>

namespace Code {

static std::filesystem::path Variable(const char* name) {
    // getenv gives null for an unset variable, and a path can't be built from null.
    const char* value = std::getenv(name);
    return value ? value : "";
}

std::filesystem::path DataDirectory() {
    const auto chosen = Variable("MURBLE_DATA");
    return chosen.empty() ? UserDirectory() : chosen;
}

std::filesystem::path UserDirectory() {
    if (const auto data = Variable("XDG_DATA_HOME"); !data.empty()) return data / "murble-arena";
    if (const auto home = Variable("HOME"); !home.empty()) return home / ".local/share/murble-arena";
    return std::filesystem::temp_directory_path() / "murble-arena";
}

} // namespace Code
