#pragma once

#include <filesystem>

namespace Code {

/// Where the program keeps downloads, preferences and sign-ins: $MURBLE_DATA, else the user's data folder.
std::filesystem::path DataDirectory();
/// The user's data folder, wherever the program keeps its own.
std::filesystem::path UserDirectory();

} // namespace Code
