#pragma once

#include <filesystem>

namespace Code {

/// Where the program keeps downloads, preferences and sign-ins: $MURBLE_DATA, else the user's data folder.
std::filesystem::path DataDirectory();

} // namespace Code
