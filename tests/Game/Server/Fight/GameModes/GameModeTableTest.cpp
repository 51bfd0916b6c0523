/*
 * Checks that CreateGameMode throws a Core::Error for the codes Coop and Tutorial, so that no
 * caller gets a match from them.
 */
#include "Game/Server/Fight/GameModes/GameModeTable.h"

#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Enums::GameModeCode;

TEST(GameModeTable, MakesNoMatchForWhatIsNoModeOfItsOwn) {
    TestMatch match({11});
    for (const auto code : {GameModeCode::Coop, GameModeCode::Tutorial})
        EXPECT_THROW(CreateGameMode(match.Fight, code), Core::Error);
}

} // namespace Game::Server::Fight::GameModes
