/*
 * Leads the player from the hub through lobby and match to the results and back, and checks what
 * the screens and the service say on the way. Reaches presses whatever leads to a wanted room,
 * PlayMatch carries on from the lobby to the page with the reward, and the tests join the two into
 * rounds. PlayMatch has to find the player in the lobby, so Reaches comes before it. The derived
 * fixtures set the seed or the length of the lobby.
 */
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tests/Program/Belongings.h"
#include "tools/GameService/Players/FirstEvening.h"

namespace Code {

using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::ResourceType;
using Rooms::RoomTypeCode;

/// From the hub through lobby and match back to the hub, again and again. Pictures lie below build/round/.
class RoundTest : public AppStage {
protected:
    // One second in the lobby keeps the rounds short; a fixture that has to act there passes more.
    explicit RoundTest(int lobbySeconds = 1, Tools::GameService::Settings settings = {})
        : AppStage(1, lobbySeconds, std::move(settings)) {}

    // Changes the mode in the service's profile, so it has to be called before Battle is tapped.
    void Choose(GameModeCode mode) {
        Local->ChangePlayer([&](auto& player) { player.Profile.CurrentGameMode = mode; });
    }
    /// Presses what leads on, and answers whatever is in front of it.
    bool Reaches(RoomTypeCode room, const char* wayOut = "Exit") {
        // The conditions are joined so that a turn makes one tap at most: first what follows a
        // match, then the way out of the results page, then Battle. With "Again" as the way out,
        // he goes from the results straight to the next lobby. Battle is left alone when the hub
        // is the goal, since pressing it would lead him out again.
        return PlayUntil([&] {
            if (ShowsRoom(room)) return true;
            if (!TapFirst(AfterMatch) &&
                !TapIfSeen("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/" + std::string(wayOut)) &&
                room != RoomTypeCode::Meta) // which may only be about to show itself
                TapIfSeen("Canvas/Hub/TitleScreen/Battle");
            return false;
        });
    }
    /// Of all who are in the lobby once it is full.
    std::set<std::string> Names() {
        const auto lobby = Program->Services().Resolve<Game::Client::Contexts::IMatchmakingContext>();
        std::set<std::string> names;
        // A lobby that doesn't fill is reported, yet the names found so far are still returned.
        // The set sorts them, so the order in which players came doesn't matter when two lobbies
        // are compared.
        EXPECT_TRUE(PlayUntil([&] { return lobby->Players().size() == 4; }));
        for (const auto& player : lobby->Players()) names.insert(player->Name);
        return names;
    }
    /// From the lobby to the page that counts the reward.
    void PlayMatch(const std::string& lobby, const std::string& end, const std::string& pictures) {
        // The prefixes pick the screens: "Coop" gives CoopMatchmakingScreen, "Lama" gives
        // LamaMatchResultsScreen, and an empty one gives the plain screen. A fatal check ends this
        // method alone, which is why callers wrap it in ASSERT_NO_FATAL_FAILURE.
        Tap("Canvas/Hub/" + lobby + "MatchmakingScreen/Stickers", 0);
        // Called for its waiting, so that the picture shows a full lobby; the names are dropped.
        Names();
        Picture("lobby", pictures);
        const auto results = "Canvas/Hub/" + end + "MatchResultsScreen/Page/Next";
        ASSERT_TRUE(PlayUntil([&] { return IsSeen(results); }));
        Frames(20);
        Picture("results", pictures);
        ASSERT_TRUE(TapUntilGone(results));
        Frames(20);
        Picture("page", pictures);
    }
    // "lobby" with the suffix "try" is saved as round/lobby_try.png. An empty suffix saves
    // nothing.
    static void Picture(std::string_view name, const std::string& suffix) {
        if (!suffix.empty()) SavePicture(fmt::format("round/{}_{}.png", name, suffix));
    }
};

/// The same rivals in each match of a mode: the looks of new ones would be loaded, and kept.
class SameRivalsTest : public RoundTest {
protected:
    SameRivalsTest() : RoundTest(1, {.Seed = 1}) {}
};

TEST_F(SameRivalsTest, TenRoundsLeaveNothingBehind) {
    struct Mode {
        GameModeCode Code;
        const char *Lobby, *Results;
    };
    // Lobby and results need a prefix each, since they don't go together: CoopLama has a Coop
    // lobby but Lama results, and CoopTrain has the plain lobby but Coop results.
    constexpr Mode Modes[] = {{GameModeCode::BattleForVudovaz, "", ""},
                              {GameModeCode::FlagCapture, "", ""},
                              {GameModeCode::CoopHotSpot, "Coop", "Coop"},
                              {GameModeCode::CoopLama, "Coop", "Lama"},
                              {GameModeCode::CoopTrain, "", "Coop"}};
    ASSERT_TRUE(ReachesTheHub());
    Belongings early;
    for (int round = 0; round < 10; ++round) {
        // Rounds 0 to 4 play the five modes and 5 to 9 play them again, so round 7 is CoopHotSpot,
        // the entry with index 2.
        const auto& mode = Modes[round % 5];
        Choose(mode.Code);
        ASSERT_TRUE(Reaches(RoomTypeCode::MatchMaking)) << round;
        ASSERT_NO_FATAL_FAILURE(
            PlayMatch(mode.Lobby, mode.Results, round < 5 ? Core::NameOf(mode.Code) : std::string()))
            << round;
        ASSERT_TRUE(Reaches(RoomTypeCode::Meta)) << round;
        Frames(20);
        // A window still open would be counted among the belongings, so it is closed and given
        // time to go.
        CloseAll(); // news of his league
        Frames(20);
        // Counted after the fifth round, when each mode has been played once. The second five
        // rounds may then add no object.
        if (round == 4) early = Belongings::Count(); // all has come once
    }
    const auto late = Belongings::Count();
    EXPECT_LE(late.Objects, early.Objects);
    EXPECT_LE(late.Bytes, early.Bytes + Belongings::Spare);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(RoundTest, ANewcomerSeesAMessageAndNoResults) {
    ASSERT_TRUE(ReachesTheHub());
    for (const auto mode : {GameModeCode::BattleNewbieCollectVudovaz, GameModeCode::BattleNewbieKillAssist}) {
        Choose(mode);
        // Battle is tapped directly and no lobby is awaited, because the message is the next thing
        // to look for.
        Tap("Canvas/Hub/TitleScreen/Battle");
        ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Hub/QuickMatchResultsScreen"); }));
        Frames(10);
        Picture("message", Core::NameOf(mode));
        // Nothing is tapped here: the way back to the hub has to come by itself.
        EXPECT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Meta); }));
        EXPECT_EQ(Errors(), std::vector<std::string>());
    }
}

/// What he hasn't met yet isn't spoken of.
TEST_F(RoundTest, TheFirstResultsSpeakOfMurblesAndOfWhatComesNext) {
    const std::string page = "Canvas/Hub/MatchResultsPlayerInfoScreen/Page/";
    // Done before the hub is reached, so he enters it as a newcomer already.
    Local->ChangePlayer([](auto& player) { Tools::GameService::BecomeNewcomer(player); });
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_TRUE(Reaches(RoomTypeCode::MatchMaking));
    ASSERT_NO_FATAL_FAILURE(PlayMatch("", "", "newcomer"));
    // On the same bar the part for newcomers has to show and the part for the treasury has to stay
    // hidden.
    EXPECT_TRUE(IsSeen(page + "Treasury/Murbles/Bar/Newbie"));
    EXPECT_TRUE(IsSeen(page + "Treasury/NoBonuses"));
    EXPECT_FALSE(IsSeen(page + "Treasury/Murbles/Bar/Treasury"));
    EXPECT_TRUE(IsSeen(page + "Again/Single")) << "no revenge yet";
    EXPECT_TRUE(Reaches(RoomTypeCode::Meta)) << "the hand isn't in his way";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(RoundTest, ARevengeBringsTheSameFourTogether) {
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_TRUE(Reaches(RoomTypeCode::MatchMaking));
    // Waits until the first lobby is full, so the set is complete before the match begins.
    const auto players = Names();
    ASSERT_NO_FATAL_FAILURE(PlayMatch("", "", ""));
    // "Again" takes the place of the exit, so he comes to the second lobby without passing through
    // the hub.
    ASSERT_TRUE(Reaches(RoomTypeCode::MatchMaking, "Again"));
    EXPECT_EQ(Names(), players);
}

/// The lobby takes its usual time.
class CalmRoundTest : public RoundTest {
protected:
    // Three seconds leave time to use stickers and boosters before the match begins.
    CalmRoundTest() : RoundTest(3) {}

    // A missing label reads as empty text, so the call can be repeated in PlayUntil while its
    // screen is still to come.
    static std::string Read(const std::string& label) {
        const auto object = Find(label);
        return object ? object->Get<Kit::Label>()->Text() : "";
    }
    /// How many items of a list show that part of them.
    static int Seen(const std::string& list, std::string_view part) {
        // An active part adds 1 and an inactive one 0; a missing list gives 0. The items of a list
        // that is there must have the part.
        const auto items = Find(list);
        int count = 0;
        for (int i = 0; items && i < items->ChildCount(); ++i)
            count += items->Child(i)->Find(part)->IsActiveInScene();
        return count;
    }
    int Owned(ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
};

TEST_F(CalmRoundTest, TheHubsBarEndsWithTheHub) {
    ASSERT_TRUE(ReachesTheHub());
    constexpr auto Cards = "Canvas/Pages/Arsenal/List/Cards";
    // The tile is tapped until the list is there, and a list with one card isn't taken as filled
    // yet.
    ASSERT_TRUE(PlayUntil([&] {
        if (!Find(Cards)) Tap("Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body");
        Frames(20); // pages still move
        return Find(Cards) && Find(Cards)->ChildCount() > 1;
    }));
    Kit::Drawing::Arrange();
    const auto list = Find(Cards);
    const auto isOffered = [&](int card) { return list->Child(card)->Find("Try")->IsActiveInScene(); };
    // The search stops at the first card with an active Try, or at the number of cards if there is
    // none. The check after it then ends the test before a card beyond the last is asked for.
    int card = 0;
    while (card < list->ChildCount() && !isOffered(card)) ++card;
    ASSERT_LT(card, list->ChildCount()) << "he has all heroes";
    TapOn(*list->Child(card)->Find("Try"));
    ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Hub/MatchmakingScreen"); }));
    Picture("lobby", "try");
    EXPECT_FALSE(IsSeen("Canvas/Top/TopControls/Bar"));
}

TEST_F(CalmRoundTest, ABoosterCostsAndAVideoRefills) {
    const std::string lobby = "Canvas/Hub/MatchmakingScreen/",
                      page = "Canvas/Hub/MatchResultsPlayerInfoScreen/", treasury = page + "Page/Treasury/",
                      refill = "Canvas/Stack/TreasuryEmptyScreen/Window/";
    ASSERT_TRUE(ReachesTheHub());
    Local->ChangePlayer([](auto& player) { // a match is worth more than these points
        player.Profile.Treasury =
            Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 5, .WasEmptied = true};
    });
    const int gold = Owned(ResourceType::ZidaDurudud), points = Owned(ResourceType::BattlePoints);
    const int murbles = Owned(ResourceType::Vudovaz);
    // Noted while the hub is in front, because the same place is touched again once the lobby has
    // come.
    const auto battle = PlaceOf(*Find("Canvas/Hub/TitleScreen/Battle"));
    ASSERT_TRUE(Reaches(RoomTypeCode::MatchMaking));
    const auto queue = Program->Services().Resolve<Game::Client::Contexts::IMatchmakingContext>();
    // Somebody else has to be there, or the sticker sent below would get no answer.
    ASSERT_TRUE(PlayUntil([&] { return queue->Players().size() > 1; }));
    EXPECT_EQ(Read(lobby + "Purse/Amount"), std::to_string(gold));
    // Began and Ended together make one whole tap. The purse may lose 5 in the end, the price of
    // one booster, so one bought by this tap on top of the other would show.
    for (const auto phase : {Kit::PointerPhase::Began, Kit::PointerPhase::Ended})
        Touch(battle, phase); // who taps twice buys nothing
    Tap(lobby + "Boosters", 1);
    Tap(lobby + "Stickers", 4);
    // Two stickers are his own and one answer.
    EXPECT_TRUE(PlayUntil([&] { return Seen(lobby + "Places/Players", "Player/Sticker") == 2; }))
        << "nobody answers";
    EXPECT_TRUE(PlayUntil([&] { return Read(lobby + "Purse/Amount") == std::to_string(gold - 5); }));
    // One player in the lobby shows a percentage, so the booster isn't credited to the others.
    EXPECT_TRUE(PlayUntil([&] { return Seen(lobby + "Places/Players", "Player/Boosters/Percent") == 1; }));
    Picture("lobby", "booster");

    ASSERT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsScreen/Page/Next"));
    ASSERT_TRUE(TapUntilGone(page + "Page/Tap"));
    EXPECT_EQ(Owned(ResourceType::ZidaDurudud), gold - 5);
    // The total on the page has to equal what the service has added since before the match. It is
    // worked out from both amounts because the earnings of a match aren't fixed here.
    EXPECT_EQ(Read(treasury + "Points/Bar/Total"),
              std::to_string(Owned(ResourceType::BattlePoints) - points));
    EXPECT_EQ(Read(treasury + "Murbles/Bar/Total"), std::to_string(Owned(ResourceType::Vudovaz) - murbles));
    // The 5 points put into the treasury at the start have been used up by the match.
    EXPECT_EQ(Read(treasury + "Points/Bar/Treasury/Caption"), "0 / 100");

    ASSERT_TRUE(PlayUntil([&] {
        if (!IsSeen("Canvas/Messages/Video")) Tap(refill + "Doors/Video/Place/Watch"); // once it is loaded
        return IsSeen("Canvas/Messages/Video");
    }));
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    // One video brings the points from 0 to 50 of 100, and the murbles to their full 200.
    EXPECT_TRUE(PlayUntil([&] { return Read(treasury + "Points/Bar/Treasury/Caption") == "50 / 100"; }));
    EXPECT_TRUE(PlayUntil([&] { return !IsSeen(page + "Page/Tap"); }));
    EXPECT_EQ(Read(treasury + "Murbles/Bar/Treasury/Caption"), "200 / 200");
    Picture("page", "refilled");

    // Read after the refill, so the 20 of the second video stand apart. Had he 1000 before the
    // match and 1100 now, he would own 1120 in the end and the page would show 120.
    const int earned = Owned(ResourceType::Vudovaz);
    ASSERT_TRUE(PlayUntil([&] {
        if (!IsSeen("Canvas/Messages/Video")) Tap(page + "Page/Video/Body/Ad/Place/Button");
        return IsSeen("Canvas/Messages/Video");
    }));
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/Video/Close"));
    EXPECT_TRUE(PlayUntil([&] { return Owned(ResourceType::Vudovaz) == earned + 20; }));
    EXPECT_TRUE(PlayUntil([&] {
        return Read(treasury + "Murbles/Bar/Total") == std::to_string(earned + 20 - murbles);
    })) << Read(treasury + "Murbles/Bar/Total");
    Picture("page", "bonus");
    EXPECT_TRUE(Reaches(RoomTypeCode::Meta));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
