#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"

namespace Game::Client::Engine::Fight::Room {

class BattleRoomViewTest : public PlayedMatch {
protected:
    const Core::List<Tools::PackDefinitions::MatchSetup> Matches =
        Tools::PackDefinitions::ReadMatches("content/matches.json");
};

/// A picture of each lies in build/, for who wants to look.
TEST_F(BattleRoomViewTest, EveryMatchIsSeen) {
    for (const auto& match : Matches) {
        if (match.Teams.empty()) continue;
        const auto name = std::string(Core::NameOf(match.GameMode.Mode));
        SCOPED_TRACE(name);
        Join(match, 60);
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
        Play(5);
        SavePicture("match-" + name + ".png");
        Leave();
        Preloader->IsUp = true;
    }
}

} // namespace Game::Client::Engine::Fight::Room
