/*
 * Plays the server to the matchmaking lobby and checks what its cards, stickers, levels and header
 * show. The constructor replaces the current room with a matchmaking one, Open shows a lobby and
 * returns its view model, and Tell sends it the players. StartMatchS2C then sets off the timed
 * telling of levels, which Play moves along step by step. Guests carry little data, and Tell
 * derives their character and level from it.
 */
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/MatchmakingViewModel.h"
#include "Game/Client/Rooms/RoomFactory.h"
#include "tests/Code/PicturedScreens.h"

namespace Code {

using namespace Game::Client::Engine::UI::ViewModels::Matchmaking;
using namespace Game::Common::Protocol;
using Game::Common::Entities::Profile::UserProfileBattleEntry;

/// Where the players of a match gather, in pictures below build/lobby/. The server is the test.
class LobbyPictureTest : public PicturedScreens {
protected:
    LobbyPictureTest() {
        Services.Bind<UserProfile::CharDifficultySnapshotContainer>().ToSelf().Single();
        const auto lobby = Core::Make<RoomExtendDescriptor::MatchMaking>();
        lobby->Descriptor =
            Game::Common::Entities::Room::RoomDescriptor{.RoomType = RoomTypeCode::MatchMaking};
        lobby->MatchmakingDelay = 3;
        // The old room is disposed before its place is taken, so that two rooms don't listen to
        // the same server.
        Rooms->Current->Dispose();
        Rooms->Current = Game::Client::Rooms::RoomFactory(Services).Create(lobby, nullptr);
        Rooms->Current->Initialize();
    }

    struct Guest {
        int64_t Id;
        const char* Name;
        int Skin, Pedestal = 0, Perk = 0, Team = 0, Badges = 0;
    };
    // Sends the whole queue each time, not just the newcomers, so a later call has to repeat the
    // guests who stay.
    void Tell(const std::vector<Guest>& guests) {
        MatchMakingQueueChangedS2C message;
        message.League = 1;
        for (const auto& guest : guests) {
            UserProfileBattleEntry entry;
            entry.Id = guest.Id;
            entry.Name = guest.Name;
            entry.TeamId = static_cast<uint8_t>(guest.Team);
            entry.Badges = Game::Common::Entities::Badges::UserBadgesEntry{
                .Flags = static_cast<Game::Common::Entities::Badges::UserBadgesFlags>(guest.Badges)};
            // The character follows from the skin: 6101 and 6102 give 6001, 6111 and 6112 give
            // 6003.
            entry.CharacterId = guest.Skin < 6110 ? 6001 : 6003;
            entry.Character = Core::New;
            // Ids 77, 2, 3 and 4 give the levels 0, 2, 3 and 4. The cards show one more, which is
            // where "1 3 4 5" in the tests comes from.
            entry.Character->Level = static_cast<uint8_t>(guest.Id % 7);
            entry.Character->Skin = guest.Skin;
            entry.Character->Pedestal = guest.Pedestal;
            entry.Character->Perk = guest.Perk;
            message.Players.push_back(entry);
        }
        Server->Receive(message);
    }
    // Looks through the views in the scene for one whose source has the wanted type. Null means
    // that it wasn't shown, so callers assert before they use it.
    template <class TViewModel> Core::Ref<TViewModel> Open() {
        Manager->ShowView<TViewModel>();
        const auto views = Kit::Scene::FindAll<Core::Client::Engine::UI::View>();
        for (const auto& view : views)
            if (const auto found = Core::As<TViewModel>(view->Source())) return found;
        return nullptr;
    }

    // The names are chosen to be awkward: one is long, and one has markup that must appear as
    // plain text.
    const Guest Own = {77, "Mirabel", 6101, 7003, 1001}, Bob = {2, "Bob with a long name", 6111, 7001, 1003},
                Ann = {3, "<b>Ann", 6112, 0, 0, 0, 0x41}, Zoe = {4, "Zoe", 6102, 7002, 1001, 0, 0x7F};
};

TEST_F(LobbyPictureTest, WhoeverTakesAPlaceKeepsNothingOfHisForerunner) {
    const auto lobby = Open<MatchmakingViewModel>();
    ASSERT_TRUE(lobby);
    const auto card = lobby->Players()[0];
    // The cast is to a reference, so a model of another type throws here instead of giving null.
    auto& place = dynamic_cast<MatchmakingPlayerModel&>(*card->GetModel());
    const auto take = [&](Contexts::MatchmakingPlayerData player) {
        place.Take(Core::Make<Contexts::MatchmakingPlayerData>(std::move(player)));
        Play(3);
    };
    take({.Name = "First",
          .PlayerDescriptor = PlayerDescriptor::FromSkinId(6101),
          .PerkSlotIconName = "Perks-icon_perk_1001"});
    EXPECT_EQ(card->PerkSlotIcon(), "Perks-icon_perk_1001");
    EXPECT_EQ(card->Figure()->PedestalImageTexture(), "");
    place.SetStickerShown(true);
    // Empties the place between two players: the loader is shown and the figure is gone.
    place.PlaceholderState(0);
    EXPECT_EQ(card->PlayerItemGroups(), "Loader");
    EXPECT_FALSE(card->Figure()->PlayerSkeletonBuilderResult());
    // No perk icon is given, so an empty slot afterwards proves that the first player's icon was
    // cleared. The pedestal 7003 becomes "Pedestal_3".
    take({.Name = "Second", .PlayerDescriptor = PlayerDescriptor::FromSkinId(6111), .PedestalId = 7003});
    EXPECT_EQ(card->Name(), "Second");
    EXPECT_EQ(card->PerkSlotIcon(), "");
    EXPECT_FALSE(card->StickerShown());
    EXPECT_EQ(card->Figure()->PedestalImageTexture(), "Pedestal_3");
    EXPECT_TRUE(card->Figure()->PlayerSkeletonBuilderResult());
    ExpectNoErrors();
}

TEST_F(LobbyPictureTest, LevelsAreToldOneAfterTheOther) {
    const auto lobby = Open<MatchmakingViewModel>();
    ASSERT_TRUE(lobby);
    Tell({Own});
    Play(3);
    SavePicture("lobby/first.png");
    Tell({Own, Bob, Ann, Zoe});
    // Sending a sticker locks the sticker buttons; 38 steps later they are free again and the
    // sticker has gone.
    lobby->Stickers()[3]->StickerClickHandler();
    EXPECT_FALSE(lobby->StickersInteractive());
    Play(8);
    SaveShapes("lobby/all");
    Play(30);
    // Each level is followed by a space, the last one too, so four untold levels read "? ? ? ? ".
    const auto shown = [&] {
        std::string levels;
        for (const auto& card : lobby->Players()) levels += card->LevelValue() + ' ';
        return levels;
    };
    EXPECT_FALSE(lobby->Players()[0]->StickerShown());
    EXPECT_TRUE(lobby->StickersInteractive());

    Server->Receive(StartMatchS2C());
    // Counted from the start message: no level after 4 steps, one after 6, two after 9 and all
    // four after 14. The header effect is still off after 23 and on after 25.
    Play(4);
    EXPECT_EQ(shown(), "? ? ? ? ");
    Play(2); // 0.5 s
    EXPECT_EQ(lobby->HeaderPosition(), Kit::Vector2(0, 150));
    EXPECT_EQ(shown(), "1 ? ? ? ");
    Play(3); // 0.75 s
    EXPECT_EQ(shown(), "1 3 ? ? ");
    Play(5); // 1 s and 1.25 s
    EXPECT_EQ(shown(), "1 3 4 5 ");
    SavePicture("lobby/levels.png");
    Play(9);
    EXPECT_FALSE(lobby->PlayZombiePowerHeaderEffect());
    Play(2); // 2.4 s
    EXPECT_TRUE(lobby->PlayZombiePowerHeaderEffect());
    Play(2);
    SavePicture("lobby/start.png");
    ExpectNoErrors();
}

TEST_F(LobbyPictureTest, TheStartEndsWithTheLobby) {
    const auto lobby = Open<MatchmakingViewModel>();
    ASSERT_TRUE(lobby);
    Tell({Own, Bob, Ann, Zoe});
    Server->Receive(StartMatchS2C());
    Play(8);
    // The copy holds on to the cards, so they can still be read after the lobby has closed.
    const std::vector cards(lobby->Players().begin(), lobby->Players().end());
    Manager->ResetLayers();
    // Enough steps to tell all four levels if the telling went on. Only the first was told before
    // closing, and the last must still be "?".
    Play(20);
    EXPECT_EQ(cards[0]->LevelValue(), "1");
    EXPECT_EQ(cards[3]->LevelValue(), "?");
    ExpectNoErrors();
}

TEST_F(LobbyPictureTest, ABoosterTellsWhatItIsGoodFor) {
    ASSERT_TRUE(Open<MatchmakingViewModel>());
    Tell({Own, Bob, Ann, Zoe});
    Play(3);
    const std::string help = "Canvas/Hub/MatchmakingScreen/Boosters/Booster/Help";
    // The bubble is part of the page from the start and merely inactive, so it can be found before
    // the tap.
    EXPECT_FALSE(Find(help + "/Bubble")->Active());
    Tap(help);
    Play(3);
    EXPECT_TRUE(Find(help + "/Bubble/Caption")->IsActiveInScene());
    SaveShapes("lobby/help");
    ExpectNoErrors();
}

TEST_F(LobbyPictureTest, ATiredCharacterEarnsNoBonus) {
    const auto lobby = Open<MatchmakingViewModel>();
    ASSERT_TRUE(lobby);
    Tell({Own});
    std::string seen;
    for (const int matches : {0, 1, 5}) { // of the five that tire a new one out
        Entry.Characters[6001]->Tiredness = matches;
        // Hands the changed entry to the profile. No step is played before reading, so the lobby
        // has to follow at once.
        Profile->Initialize(Entry);
        seen += fmt::format("{} {} {} {}, ", lobby->PlayerCharacterEnergyCount(),
                            lobby->PlayerCharacterMaxEnergyCount(),
                            lobby->PlayerCharacterEnergyProgressBarFillAmount(), lobby->LeagueBonusStates());
    }
    // The count is five less the matches played, and the bar is that count over five: one match
    // leaves 4 and 4 / 5 = 0.8. Only at 0 does the bonus become unavailable.
    EXPECT_EQ(seen, "5 4 1 Medium-State, 4 4 0.8 Medium-State, 0 4 0 Unavailable-State, ");
    EXPECT_EQ(Find("Canvas/Hub/MatchmakingScreen/Top/Header/Energy")->ChildCount(), 5);
}

TEST_F(LobbyPictureTest, TeamsStandOppositeEachOther) {
    const auto lobby = Open<CoopMatchmakingViewModel>();
    ASSERT_TRUE(lobby);
    auto rivals = std::vector{Own, Bob, Ann, Zoe};
    // Bob and Zoe change sides, which leaves Own and Ann in team 0. Own's side is Team and the
    // other EnemyTeam, each in the order of the queue, so Ann is Team()[1] and Bob EnemyTeam()[0].
    for (const size_t i : {1u, 3u}) rivals[i].Team = 1;
    Tell(rivals);
    Play(8);
    SaveShapes("lobby/teams");
    EXPECT_EQ(lobby->Team()[1]->Name(), "<b>Ann");
    EXPECT_EQ(lobby->EnemyTeam()[0]->Name(), Bob.Name);
    Server->Receive(StartMatchS2C());
    Play(6);
    EXPECT_EQ(lobby->Team()[0]->LevelValue(), "1");
    EXPECT_EQ(lobby->Team()[1]->LevelValue(), "?");
    Play(12);
    EXPECT_EQ(lobby->EnemyTeam()[1]->LevelValue(), "5");
    ExpectNoErrors();
}

} // namespace Code
