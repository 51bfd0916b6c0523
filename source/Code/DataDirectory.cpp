#include "Code/DataDirectory.h"

#include <cstdlib>

namespace Code {

std::filesystem::path DataDirectory() {
    const auto variable = [](const char* name) {
        const char* value = std::getenv(name);
        return std::filesystem::path(value ? value : "");
    };
    if (const auto chosen = variable("MURBLE_DATA"); !chosen.empty()) return chosen;
    if (const auto data = variable("XDG_DATA_HOME"); !data.empty()) return data / "murble-arena";
    if (const auto home = variable("HOME"); !home.empty()) return home / ".local/share/murble-arena";
    return std::filesystem::temp_directory_path() / "murble-arena";
}

} // namespace Code
