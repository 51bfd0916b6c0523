/*
 * Checks the bots that FindRivals puts beside a user. Meet builds a match from a mode, a seed, a
 * league and a championship, and the tests run it over many seeds, because one match shows too
 * little of the choice. They look at variety, levels, badges and equipment in turn.
 */
#include "tools/GameService/Matches/Rivals.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Players/Player.h"

namespace Tools::GameService {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::GameModeCode;

class RivalsTest : public testing::Test {
protected:
    std::vector<UserProfileBattleEntry> Meet(GameModeCode mode, int64_t seed, int league = 0,
                                             int championship = 0) const {
        const auto& match =
            *std::ranges::find(_matches, mode, [](const auto& each) { return each.GameMode.Mode; });
        UserProfileBattleEntry user{};
        user.Character = NewCharacter(6001);
        user.Character->Level = 6;
        // Three rivals for one user. The seed decides the draw, so a case that fails can be
        // repeated with the same numbers.
        return FindRivals(match, 3, {.Seed = seed, .League = league, .Championship = championship},
                          {&user, 1});
    }

    const Game::Common::Definitions::TestDefinitions _world = Game::Common::Definitions::SampleWorld();
    const Core::List<PackDefinitions::MatchSetup> _matches =
        PackDefinitions::ReadMatches("content/matches.jsonc");
};

TEST_F(RivalsTest, DifferFromMatchToMatch) {
    std::set<int> perks, weapons, skins;
    std::set<std::string> names;
    for (int64_t seed = 0; seed < 100; ++seed) {
        const auto rivals = Meet(GameModeCode::BattleForVudovaz, seed, 3);
        // The same seed must give equal rivals, down to names and equipment.
        EXPECT_EQ(rivals, Meet(GameModeCode::BattleForVudovaz, seed, 3));
        std::set<int> heroes;
        std::set<std::string> firstNames;
        for (const auto& rival : rivals) {
            EXPECT_TRUE(IsBot(rival));
            heroes.insert(rival.CharacterId);
            perks.insert(rival.Character->Perk);
            weapons.insert({rival.Character->MainWeapon, rival.Character->RageWeapon});
            skins.insert(rival.Character->Skin);
            const std::string name = rival.Name.String();
            names.insert(name);
            // Without a space find returns npos, and the whole name counts as the first name.
            firstNames.insert(name.substr(0, name.find(' ')));
        }
        EXPECT_EQ(heroes.size(), 3u);
        EXPECT_EQ(firstNames.size(), 3u);
    }
    const auto& definitions = BaseDataFacade::Instance();
    // The 300 rivals have to show each perk and each weapon at least once, main and rage weapons
    // together. A new definition that rivals can't get, or get very rarely, breaks this.
    EXPECT_EQ(perks.size(), definitions.PerkDefs().size());
    EXPECT_EQ(weapons.size(), definitions.WeaponDefs().size());
    EXPECT_GT(skins.size(), 20u);
    EXPECT_GT(names.size(), 50u);
}

TEST_F(RivalsTest, AreAsStrongAsTheirLeague) {
    struct Case {
        GameModeCode Mode;
        int League, Least, Most;
    };
    using enum GameModeCode;
    // Levels go up with the league, from 0 to 1 in league 0 to 8 to 10 in league 3. Hardcore lifts
    // league 1 from 2 to 4 up to exactly 6 but leaves league 3 alone, and BattleNewbieKillAssist
    // stays at 0 even there.
    constexpr Case cases[] = {{BattleForVudovaz, 0, 0, 1},         {BattleForVudovaz, 1, 2, 4},
                              {BattleForVudovaz, 2, 5, 7},         {BattleForVudovaz, 3, 8, 10},
                              {BattleForVudovazHardcore, 1, 6, 6}, {BattleForVudovazHardcore, 3, 8, 10},
                              {BattleNewbieKillAssist, 3, 0, 0}};
    for (const auto& [mode, league, least, most] : cases) {
        SCOPED_TRACE(Core::Format("{0} in league {1}", mode, league));
        std::set<int> levels;
        for (int64_t seed = 0; seed < 30; ++seed)
            for (const auto& rival : Meet(mode, seed, league)) levels.insert(rival.Character->Level);
        // The set is sorted, so its ends are the lowest and highest level met. Both limits have to
        // be reached within 90 rivals, not just kept.
        EXPECT_EQ(*levels.begin(), least);
        EXPECT_EQ(*levels.rbegin(), most);
    }
}

TEST_F(RivalsTest, WearTheBadgesOfTheirLeague) {
    using Game::Common::Entities::Badges::UserBadgesFlags;
    const auto wearers = [&](int championship, UserBadgesFlags badge) {
        int count = 0;
        for (int64_t seed = 0; seed < 100; ++seed)
            for (const auto& rival : Meet(GameModeCode::BattleForVudovaz, seed, 3, championship))
                count += Core::HasFlags(rival.Badges->Flags, badge);
        return count;
    };
    // Badges depend on the championship even within one league: Champion appears from 7 on,
    // SuperLeagueWinner from 10. The 30 is a low bar out of 300 rivals, as not everyone has to
    // wear one.
    EXPECT_EQ(wearers(6, UserBadgesFlags::Champion), 0);
    EXPECT_GT(wearers(7, UserBadgesFlags::Champion), 30);
    EXPECT_EQ(wearers(9, UserBadgesFlags::SuperLeagueWinner), 0);
    EXPECT_GT(wearers(10, UserBadgesFlags::SuperLeagueWinner), 30);
}

/// Nobody carries what his level hasn't opened, and in the lesson of traps each holds somebody where he is.
TEST_F(RivalsTest, CarryWhatNewcomersCanMeet) {
    using enum Game::Common::Definitions::Models::Inventory::AbilityLogic;
    for (int64_t seed = 0; seed < 30; ++seed)
        for (const auto& rival : Meet(GameModeCode::BattleNewbieKillAssist, seed)) {
            // Rivals in this mode have level 0, so they carry the main weapon that a new character
            // of their kind starts with.
            EXPECT_EQ(rival.Character->MainWeapon, NewCharacter(rival.CharacterId).MainWeapon);
            const auto ability = BaseDataFacade::Instance().PerkDefs().At(rival.Character->Perk).AbilityLogic;
            EXPECT_TRUE(ability == Bedwetter || ability == Freezie || ability == Nemo);
        }
}

} // namespace Tools::GameService
