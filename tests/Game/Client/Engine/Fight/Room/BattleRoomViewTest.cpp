#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"

namespace Game::Client::Engine::Fight::Room {

class BattleRoomViewTest : public PlayedMatch {
protected:
    /// Of the game's events that have been published; sounds hang on them.
    bool HasHappened(std::string_view event) const {
        return std::ranges::any_of(Events->All, [&](const auto& published) { return published.Type().Name() == event; });
    }

    const Core::List<Tools::PackDefinitions::MatchSetup> Matches =
        Tools::PackDefinitions::ReadMatches("content/matches.json");
};

/// A picture of each lies in build/, for who wants to look.
TEST_F(BattleRoomViewTest, EveryMatchIsSeenAndHeard) {
    for (const auto& match : Matches) {
        if (match.Teams.empty()) continue;
        const auto name = fmt::format("{}-{}", match.GameMode.Mode, match.GameMode.Slot);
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

TEST_F(BattleRoomViewTest, WithoutResultsToSeeItLeadsOn) {
    Screens->Broken = {"RequestHandlerViewModel", "MatchResultsViewModel"};
    const auto match = std::ranges::find(Matches, GameModeCode::FlagCapture,
                                         [](const auto& setup) { return setup.GameMode.Mode; });
    Join(*match, 2);
    ASSERT_TRUE(PlayUntil([&] { return Server->Count<Common::Protocol::JoinRoomC2S>() > 0; })) << Errors();
    EXPECT_EQ(Server->Last<Common::Protocol::JoinRoomC2S>()->RequestedRoomType,
              Common::Protocol::RoomTypeCode::Null);
}

TEST_F(BattleRoomViewTest, TwentyMatchesLeaveNothingBehind) {
    const auto match = std::ranges::find(Matches, GameModeCode::BattleForVudovaz,
                                         [](const auto& setup) { return setup.GameMode.Mode; });
    const auto components = [] { return Kit::Scene::FindAll<Kit::Component>(Kit::Inactive::Include).size(); };
    const auto before = components();
    for (int i = 0; i < 20; ++i) {
        Join(*match, 60);
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; })) << Errors();
        Play(0.5);
        ASSERT_TRUE(Program.Audio().HasBank("sounds_match"));
        const std::weak_ptr<Common::Fight::RavuVeva> fight = SharedFight();
        Leave();
        Preloader->IsUp = true;
        Play(0.1);
        ASSERT_TRUE(fight.expired());
        ASSERT_EQ(components(), before);
        ASSERT_FALSE(Program.Audio().HasBank("sounds_match"));
    }
}

} // namespace Game::Client::Engine::Fight::Room
