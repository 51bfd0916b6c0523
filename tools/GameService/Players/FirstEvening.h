#pragma once

#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "tools/GameService/Players/Player.h"

/// A newcomer meets one thing after each match, not all at once.
namespace Tools::GameService {

/// One hero on his first level, his first things, and enough to make him stronger.
void BecomeNewcomer(Player& player);

/// Beside those that he has.
void AddFeatures(Game::Common::Entities::Profile::UserProfileEntry& user,
                 Game::Common::Definitions::Enums::FeatureCodes features);

/// Also those that no match opens.
void OpenEveryDoor(Game::Common::Entities::Profile::UserProfileEntry& user);

/// He plays before he sees the hub.
void AwaitFirstMatches(Game::Common::Entities::Profile::UserProfileEntry& user);

/// What he plays next: the matches before his first visit to the hub, then the mode that he has chosen, at
/// first in its form for newcomers.
Game::Common::Definitions::Enums::GameModeIdent
NextMode(const Game::Common::Entities::Profile::UserProfileEntry& user);

/// That one lies behind him.
void CountFirstMatch(Game::Common::Entities::Profile::UserProfileEntry& user,
                     const Game::Common::Definitions::Enums::GameModeIdent& played);

/// He comes to the hub at once, and plays his first real match from there.
void SkipFirstMatches(Game::Common::Entities::Profile::UserProfileEntry& user);

/// What his matches have opened by now.
void OpenFeatures(Game::Common::Entities::Profile::UserProfileEntry& user);

/// He learns by himself; what his matches open comes as it does for others.
void SkipLessons(Game::Common::Entities::Profile::UserProfileEntry& user);

} // namespace Tools::GameService
