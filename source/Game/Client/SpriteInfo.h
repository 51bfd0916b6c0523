#pragma once

#include <string>

namespace Game::Client {

/// A picture by its name in an atlas.
struct SpriteInfo {
    std::string Atlas;
    std::string Sprite;

    std::string ToString() const { return "Atlas: " + Atlas + ", Sprite: " + Sprite; }
};

} // namespace Game::Client
