#pragma once

#include "Kit/Audio/Audio.h"

#include <filesystem>

namespace Code {

/// A page that shows what the layer below the game can do, until there is a game to start.
void MakeSampleScene(const std::filesystem::path& content, Kit::Audio& audio);

} // namespace Code
