#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Quest/UserQuestDto.h"

#include <filesystem>
#include <optional>

namespace Tools::GameService {

/// The one player that the service knows, whoever signs in.
struct Player {
    RECORD(Player);
    Player();

    Game::Common::Entities::Profile::UserProfileEntry Profile;
    Game::Common::Entities::Profile::RuntimeUserProfile Runtime;
    Core::List<Game::Common::Entities::Quest::UserQuestDto> Quests = Core::New;
};

/// Nothing without that file, and when it can't be read any more.
std::optional<Player> ReadPlayer(const std::filesystem::path& file);
/// Whether the definitions in use still know what he owns.
bool FitsDefinitions(const Player& player);
void WritePlayer(const std::filesystem::path& file, const Player& player);

} // namespace Tools::GameService
