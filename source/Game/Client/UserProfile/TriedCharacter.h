#pragma once

namespace Game::Client::UserProfile {

/// Whom the player tries out in a match; after it he comes back to his page.
struct TriedCharacter {
    int Id = 0; // 0 for nobody
};

} // namespace Game::Client::UserProfile
