#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"

namespace Game::Client::Engine::Fight::Room {

class BattleRoomViewTest : public PlayedMatch {
protected:
    /// Of the game's events that have been published; sounds hang on them.
    bool HasHappened(std::string_view event) const {
        return std::ranges::any_of(Events->All, [&](const auto& published) { return published.Type().Name() == event; });
    }
    /// But for those of a program that has no hub.
    std::string Errors() const {
        std::string errors;
        for (const auto& line : Log.Lines())
            if (line.starts_with("Error") && line.find("Nothing is bound") == std::string::npos && !line.starts_with("Error Kit_Console"))
                errors += line + "\n";
        return errors;
    }

    const Core::List<Tools::PackDefinitions::MatchSetup> Matches =
        Tools::PackDefinitions::ReadMatches("content/matches.json");
};

/// A picture of each lies in build/, for who wants to look.
TEST_F(BattleRoomViewTest, EveryMatchIsSeenAndHeard) {
    for (const auto& match : Matches) {
        if (match.Teams.empty()) continue;
        const auto name = std::string(Core::NameOf(match.GameMode.Mode));
        SCOPED_TRACE(name);
        Loudest = 0;
        Join(match, 60);
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; })) << Errors();
        Play(10);
        SavePicture("match-" + name + ".png");
        EXPECT_GT(Loudest, 0.05f);
        Leave();
        Preloader->IsUp = true;
    }
    EXPECT_EQ(Errors(), "") << "a sound that isn't there would be one";
    for (const auto* heard :
         {"GameViewEventBattleMusic", "GameViewEventPlayerSpawn", "GameViewEventPlayerFootsteps", "GameViewEventWeaponAttackLoop",
          "GameViewEventPlayerDamaged", "GameViewEventPlayerPickup", "GameViewEventEnemyVoice",
          "GameViewEventEnemyAttack", "GameViewEventEnemyDeath", "GameViewEventInteractiveObjectLoop"})
        EXPECT_TRUE(HasHappened(heard)) << heard;
}

} // namespace Game::Client::Engine::Fight::Room
