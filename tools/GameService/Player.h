#pragma once

#include "Game/Common/Entities/Profile/UserProfileEntry.h"
#include "Game/Common/Entities/Quest/UserQuestDto.h"

#include <filesystem>
#include <optional>

namespace Tools::GameService {

/// What he has carried off in his league since its championship began.
struct Championship {
    RECORD(Championship);

    int64_t Id = 0; // 0 before the first
    Core::DateTime Ends;
    int Score = 0;
    int ShownPlace = 0; // from 0 on; he hears of better ones
};

/// The one player that the service knows, whoever signs in.
struct Player {
    RECORD(Player);
    Player();

    Game::Common::Entities::Profile::UserProfileEntry Profile;
    Game::Common::Entities::Profile::RuntimeUserProfile Runtime;
    Core::List<Game::Common::Entities::Quest::UserQuestDto> Quests = Core::New;
    Core::List<int> UnpaidQuests = Core::New; // done, and not taken by himself
    Core::DateTime QuestsRenewed;             // the last day on which somebody looked
    GameService::Championship Championship;
};

/// Nothing without that file, and when it can't be read any more.
std::optional<Player> ReadPlayer(const std::filesystem::path& file);
/// Whether the definitions in use still know what he owns.
bool FitsDefinitions(const Player& player);
void WritePlayer(const std::filesystem::path& file, const Player& player);

} // namespace Tools::GameService
