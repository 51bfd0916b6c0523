/*
 * Drives the social side of the program by taps, keys and typed text against a local game service:
 * friends, gifts, teams, invitations, profile changes, a cut line and matches played together.
 * ComesAmongFriends is the usual way in: it reaches the hub, changes the player record and fills
 * Friends and Teams, which the later steps rely on. After that a test acts, lets frames pass for
 * the windows to settle, waits in PlayUntil for a condition, and compares labels, services or the
 * player record. TwoProgramsTest goes further and runs a second process of the same executable,
 * which plays the friend through one of the two DISABLED tests.
 */
#include "Game/Client/App/IPhotoBoxController.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Ui/Button.h"
#include "Kit/Ui/Image.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

#include <fstream>

namespace Code {

/// Pictures lie below build/team/.
class SocialStage : public AppStage {
protected:
    // Stroller hands on the same first two arguments as seconds for the match and for the lobby,
    // so here a match takes 5 and the lobby 1. That keeps tests that wait for whole matches short.
    explicit SocialStage(Tools::GameService::Settings settings = {})
        : AppStage(5, 1, std::move(settings), 1) {}

    // Both end in a slash, so a name can be put right behind them. They are plain character
    // pointers and have to become a std::string before anything is added with a plus.
    static constexpr const char *Tiles = "Canvas/Hub/TitleScreen/TilesRight/",
                                *Window = "Canvas/Pages/TeamAndFriend/";

    // A path that leads nowhere gives an empty text, so this can be polled before a window exists.
    // An object that is found must carry a Label.
    static std::string TextOf(const std::string& path) {
        const auto object = Find(path);
        return object ? object->Get<Kit::Label>()->Text() : "";
    }
    /// The player reads it above all else, for a moment.
    bool IsTold(const std::string& text, const char* where = "Canvas/Info") {
        // The message may be gone again soon, so the labels are searched anew on each try instead
        // of once after a fixed wait. The text has to match as a whole, and the object at where
        // must exist the whole time, since it is used without a check.
        return PlayUntil([&] {
            for (const auto& label : Find(where)->GetAllBelow<Kit::Label>())
                if (label->Text() == text) return true;
            return false;
        });
    }
    bool ComesAmongFriends() {
        if (!ReachesTheHub()) return false;
        // Sets the sixteen lowest feature bits on the player's record. It comes before the wait
        // below, which wants to see the friends' tile.
        Local->ChangePlayer([](Tools::GameService::Player& player) {
            player.Profile.AvailableFeatures =
                static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        });
        Friends = Program->Services().Resolve<Social::ISocialServiceFriends>();
        Teams = Program->Services().Resolve<Social::ISocialTeamService>();
        // Waits for the data and for the picture of it: five friends in the service and the tile
        // on the screen. Five is the number the tests count on from, such as 6 after an accepted
        // request.
        const bool isAmongThem = PlayUntil([&] {
            return Friends->TotalFriendsCount() == 5 && IsSeen(std::string(Tiles) + "SocialFriend/Body");
        });
        Frames(12); // until all that he may use now has come
        return isAmongThem;
    }

    // Both are empty until ComesAmongFriends has got past the hub. The DISABLED tests don't call
    // it and fill Teams themselves.
    Core::Ref<Social::ISocialServiceFriends> Friends;
    Core::Ref<Social::ISocialTeamService> Teams;
};

// The friend count runs through the test: 5 at the start, 6 once the request is accepted, 7 once
// the typed code has brought another. A step put in between that changes it shifts the later
// numbers.
TEST_F(SocialStage, FriendsAreMadeAndGiveEachOtherSomething) {
    ASSERT_TRUE(ComesAmongFriends());
    const std::string window = Window, gifts = window + "FriendsGroup/Body/Side/Gifts/";
    Tap(std::string(Tiles) + "SocialFriend/Body");
    Frames(6);
    ASSERT_TRUE(IsSeen(window + "RequestsGroup/Body/Rows/Items/Request")) << "somebody waits";
    SavePicture("team/requests.png");
    Tap(window + "RequestsGroup/Body/Rows/Items/Request/Accept");
    EXPECT_TRUE(IsTold("You are friends now"));
    EXPECT_EQ(Friends->TotalFriendsCount(), 6);
    Tap(window + "Tabs/Friends");
    Frames(6);
    SavePicture("team/friends.png");
    // Noted before the exchange, so the test needs no fixed wording: it is enough that the caption
    // becomes another one.
    const auto before = TextOf(gifts + "Progress/Caption");
    Tap(gifts + "Exchange");
    EXPECT_TRUE(PlayUntil([&] { return TextOf(gifts + "Progress/Caption") != before; }));
    // The message about tomorrow belongs to a tap made when the exchange is used up, so the second
    // tap waits for the service to say so.
    ASSERT_TRUE(PlayUntil([&] { return !Friends->IsGiftsExchangeAvailable(); }));
    Tap(gifts + "Exchange");
    EXPECT_TRUE(IsTold("All gifts are on their way. Come back tomorrow!"));

    const std::string dialog = "Canvas/Stack/AddFriend/Visible/Window/";
    Tap(window + "Code/Add");
    Frames(6);
    // Types into the field that has the focus and expects to find exactly this code there before
    // sending it. The field must therefore be empty when this is called.
    const auto type = [&](const std::string& code) {
        Kit::Input::Type(code);
        Frames(2);
        EXPECT_EQ(TextOf(dialog + "Input/Inside/Text"), code);
        Tap(dialog + "Send");
    };
    type("NOBODY");
    EXPECT_TRUE(IsTold("Nobody has this code"));
    EXPECT_EQ(TextOf(dialog + "Input/Inside/Text"), "NOBODY");
    SavePicture("team/nobody.png");
    // The refused code still stands in the field, as just checked. It has to go before the next
    // one is typed, and the tap after it gives the field the focus.
    Tap(dialog + "Input/Clear");
    Tap(dialog + "Input");
    Frames(2);
    type("MUR1007");
    // Two stages: first the dialog is gone and one invitation is out, then the friend count rises
    // from 6 to 7.
    EXPECT_TRUE(
        PlayUntil([&] { return !Find("Canvas/Stack/AddFriend") && Friends->InvitesOutCount() == 1; }));
    EXPECT_TRUE(PlayUntil([&] { return Friends->TotalFriendsCount() == 7; }));
    Tap(window + "Tabs/Teams");
    EXPECT_TRUE(PlayUntil([&] { return IsSeen(window + "TeamsGroup/Body/Selected"); }));
    Frames(6);
    SavePicture("team/teams.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(SocialStage, GiftsAddUpToAPrizeAndAnOldTeamIsFoundAgain) {
    using Game::Common::Definitions::Enums::ResourceType;
    constexpr const char* Rewards = "Canvas/Stack/RewardSeries";
    const std::string window = Window, side = window + "FriendsGroup/Body/Side/";
    ASSERT_TRUE(ComesAmongFriends());
    int murbles = 0;
    // Sets the gifts to five and notes the balance in the same call, so that the check further
    // down compares with what he had just then and not with a fixed sum. Had he 200, it would
    // expect 250.
    Local->ChangePlayer([&](auto& player) {
        player.Profile.FriendGifts->GiftsReceived = 5;
        murbles = player.Profile.Resources[ResourceType::Vudovaz];
    });
    Tap(std::string(Tiles) + "SocialFriend/Body");
    Frames(6);
    Tap(window + "Tabs/Friends");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(side + "Gifts/Claim"); }));
    Tap(side + "Gifts/Claim");
    ASSERT_TRUE(PlayUntil([] { return IsSeen(Rewards); }));
    // Taps the rewards on each try for as long as they are seen, and ends on the first try that
    // finds nothing to tap. So it doesn't matter how many taps they take.
    ASSERT_TRUE(PlayUntil([&] { return !TapIfSeen(Rewards); }));
    Local->Do([&] { EXPECT_EQ(Local->Player.Profile.Resources[ResourceType::Vudovaz], murbles + 50); });
    Tap(side + "Recommendation/Add");
    EXPECT_TRUE(PlayUntil([&] { return Friends->TotalFriendsCount() == 6; })) << "whom the page recommends";
    Tap(window + "Tabs/Teams");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(window + "TeamsGroup/Body/Selected/Join"); }));
    Frames(6);
    Tap(window + "TeamsGroup/Body/Selected/Join");
    // The cast turns the team into a yes or no; without it the lambda would return the team
    // itself.
    EXPECT_TRUE(PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); }));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

// One player in both roles: as leader he changes the type of the team and may expel or promote,
// then he hands the lead over and finds the same buttons hidden or dead.
TEST_F(SocialStage, WhoLeadsDecides) {
    ASSERT_TRUE(ComesAmongFriends());
    const std::string team = "Canvas/Hub/TitleScreen/TeamPlace/Team/";
    Tap(std::string(Tiles) + "SocialTeam/Body");
    Frames(6);
    Tap("Canvas/Pages/TeamCreate/Ways/Create");
    ASSERT_TRUE(PlayUntil([&] { return Teams->CurrentTeam() && IsSeen(team + "Bar/Type"); }));
    Frames(6);
    Tap(team + "Bar/Type");
    Frames(6);
    Tap("Canvas/Stack/TeamChangeType/Window/Change");
    EXPECT_TRUE(
        PlayUntil([&] { return Teams->CurrentTeam()->Flags() == Social::TeamConfigFlag::PresetClosed; }));
    Teams->InviteMemberToTeam(1000);
    ASSERT_TRUE(PlayUntil([&] { return Teams->CurrentTeam()->MembersCount() == 2; }));
    Frames(12);
    // Opens the menu of the member at place 1 and says whether the button is offered there,
    // tapping it only then. An inactive button is still found, so false means that it is hidden,
    // not that it is missing from the tree.
    const auto choose = [&](const char* button) {
        Tap(team + "Members", 1);
        Frames(6);
        const auto found = Find(team + "Members")->Child(1)->Find(std::string("Member/Menu/") + button);
        if (!found->IsActiveInScene()) return false;
        Kit::Drawing::Arrange(); // which gives it its place
        TapOn(*found);
        return true;
    };
    EXPECT_TRUE(choose("Delete"));
    Frames(6);
    SavePicture("team/expel.png");
    AnswerMessage(); // he thinks better of it
    // The question has been answered without expelling anybody, so the two are still together and
    // the next choice has somebody to promote.
    EXPECT_EQ(Teams->CurrentTeam()->MembersCount(), 2);
    EXPECT_TRUE(choose("Captain"));
    // The lead changes some time after the tap. Without this wait the checks below could still see
    // the menu of a leader.
    ASSERT_TRUE(PlayUntil([&] { return !Teams->CurrentTeam()->CurrentMemberIsLeader(); }));
    EXPECT_FALSE(choose("Captain"));
    EXPECT_FALSE(choose("Delete"));
    SavePicture("team/led.png");
    EXPECT_FALSE(Find("Canvas/Hub/TitleScreen/GameMode/Body")->Get<Kit::Button>()->Interactable());
    EXPECT_FALSE(Find(team + "Bar/Type")->Get<Kit::Button>()->Interactable());
    // Inviting is still open to him although he no longer leads: the third member comes.
    Teams->InviteMemberToTeam(1003);
    ASSERT_TRUE(PlayUntil([&] { return Teams->CurrentTeam()->MembersCount() == 3; }));
    for (const auto& user : Friends->Friends())
        EXPECT_NE(user->Status(), Social::UserRuntimeStatus::InTeamBattle) << "he has come from his match";
    Frames(12);
    // Counts the open menus at places 1 and 2. Two taps in a row must leave one open, and later
    // none without a further tap.
    const auto openMenus = [&] {
        return std::ranges::count_if(std::array{1, 2}, [&](int place) {
            return Find(team + "Members")->Child(place)->Find("Member/Menu")->IsActiveInScene();
        });
    };
    Tap(team + "Members", 1);
    Tap(team + "Members", 2);
    Frames(6);
    EXPECT_EQ(openMenus(), 1) << "one is enough";
    EXPECT_TRUE(PlayUntil([&] { return openMenus() == 0; }, 20)) << "it closes by itself";
    Tap(team + "Bar/Leave");
    EXPECT_TRUE(PlayUntil([&] { return !Teams->CurrentTeam(); }));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// His face, his name and its style, one after the other; the hub shows them at once.
TEST_F(SocialStage, WhoIsSomebodyElseNow) {
    ASSERT_TRUE(ComesAmongFriends());
    // Gives him faces and a name style to choose from before the pages open. Style 8201 is the one
    // that the end of the test expects him to wear.
    Local->ChangePlayer([](Tools::GameService::Player& player) {
        player.Profile.AvatarIds = {8001, 8002, 8003, 8004};
        player.Profile.NameStyleIds = {8201};
    });
    const auto goBack = [&] {
        Kit::Input::SetKey(Kit::Key::Escape, true);
        Kit::Input::SetKey(Kit::Key::Escape, false);
        Frames(6);
    };
    // Gives the sprite that the hub shows now. It is compared with the one from before the change,
    // so the test needn't know which picture belongs to which face.
    const auto avatar = [] {
        return Find("Canvas/Hub/TitleScreen/Avatar/Icon")->Get<Kit::Image>()->Sprite();
    };
    const auto before = avatar();
    const std::string profile = "Canvas/Pages/Profile/Window/", name = "Canvas/Stack/ChangeName/Window/";
    Tap("Canvas/Hub/TitleScreen/Avatar");
    Frames(6);
    Tap(profile + "Avatar");
    Frames(6);
    Tap("Canvas/Pages/ChangeAvatar/All/Rows/Items", 2);
    Frames(6);
    SavePicture("team/face.png");
    goBack();
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(profile + "Card/Code/Copy"); }));
    Frames(6);
    Tap(profile + "Name");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(name + "Save"); }));
    Frames(6);
    // Clear empties the field, the tap on it gives it the focus, and then the new name is typed.
    // In another order the old name or a missing focus would spoil it.
    Tap(name + "Input/Clear");
    Tap(name + "Input");
    Frames(2);
    Kit::Input::Type("Roland");
    Frames(2);
    Tap(name + "Save");
    EXPECT_TRUE(PlayUntil([&] { return TextOf(profile + "Card/Who/Name") == "Roland"; }));
    Frames(6);
    // The window is still open after saving, and the styles are chosen in its rows.
    Tap(name + "Rows/Items", 1);
    Frames(6);
    SavePicture("team/roland.png");
    Tap(name + "Close");
    Frames(6);
    Tap(profile + "Card/Code/Copy");
    EXPECT_TRUE(IsTold("The code is copied"));
    SavePicture("team/somebodyelse.png");
    Tap(profile + "Close");
    ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Hub/TitleScreen/Avatar"); }));
    Frames(6);
    SavePicture("team/hub.png");
    EXPECT_TRUE(IsTold("Roland", "Canvas/Top"));
    EXPECT_NE(avatar(), before);
    // Reads the style from the service's player record and not from the screen. The choice may
    // arrive there later than it is shown, so it is polled.
    const auto style = [&] {
        int worn = 0;
        Local->Do([&] { worn = Local->Player.Profile.NameStyleId; });
        return worn;
    };
    EXPECT_TRUE(PlayUntil([&] { return style() == 8201; })) << style();
    EXPECT_LE(Errors().size(), 1u) << "a screen in memory has no clipboard";
}

/// The line is cut while he looks at a friend; it comes back.
TEST_F(SocialStage, ACutLineCostsNeitherFriendsNorTeam) {
    ASSERT_TRUE(ComesAmongFriends());
    Teams->CreateTeam();
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); }));
    // Kept to tell the old team from a new one: after the cut it must be this id that comes back,
    // not just any team.
    const auto id = Teams->CurrentTeam()->TeamId();
    Tap(std::string(Tiles) + "SocialFriend/Body");
    Frames(4);
    Tap(std::string(Window) + "Tabs/Friends");
    Frames(4);
    // The service answers a request for somebody's profile by dropping the connection, so the tap
    // on a friend below is what cuts the line.
    Local->On<Game::Common::Protocol::GetAnotherUserProfileC2S>(
        [](Tools::GameService::Connection& client, const auto&) { client.Abort(); });
    Tap(std::string(Window) + "FriendsGroup/Body/List/Rows/Items/Friend");
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    SavePicture("team/cut.png");
    AnswerMessage();
    // Everything has to be true at the same moment: the hub, the five friends and the same team.
    // The team is tested before its id is read, since there may be none while the line is being
    // restored.
    EXPECT_TRUE(PlayUntil([&] {
        return Program->IsInHub() && Friends->TotalFriendsCount() == 5 && Teams->CurrentTeam() &&
               Teams->CurrentTeam()->TeamId() == id;
    }));
    Frames(12);
    SavePicture("team/again.png");
}

/// A player finds friends, and plays with them.
class TeamWalkTest : public SocialStage {
protected:
    // Unlike in SocialStage, the neighbours act on their own here, which is where the invitation
    // in the test comes from.
    TeamWalkTest() : SocialStage({.AreNeighboursLively = true}) {}
};

TEST_F(TeamWalkTest, FriendsComeAndPlay) {
    ASSERT_TRUE(ComesAmongFriends());
    constexpr auto Invitation = "Canvas/Messages/TeamInvitation";
    // Waits in the hope that nothing happens: before EntersTheHub has been called no invitation
    // may show, and after it one has to come.
    EXPECT_FALSE(PlayUntil([] { return IsSeen(Invitation); }, 20)) << "he may be busy";
    ASSERT_TRUE(EntersTheHub());
    ASSERT_TRUE(PlayUntil([] { return IsSeen(Invitation); })) << "Pip invites him";
    Frames(12);
    SavePicture("team/invitation.png");
    Tap("Canvas/Messages/TeamInvitation/Window/Join");
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); }));
    Frames(30);
    SavePicture("team/team.png");
    Tap("Canvas/Hub/TitleScreen/TeamPlace/Team/Members", 3);
    Teams->InviteMemberToTeam(1000);
    ASSERT_TRUE(PlayUntil([&] { return Teams->CurrentTeam()->MembersCount() == 4; }));
    Frames(30);
    SavePicture("team/full.png");
    Tap("Canvas/Hub/TitleScreen/TeamPlace/Team/GoToBattle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    Frames(10);
    SavePicture("team/battle.png");
    const std::string results = "Canvas/Hub/MatchResultsScreen";
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(results + "/Page/Next"); }));
    Frames(20);
    SavePicture("team/results.png");
    EXPECT_TRUE(IsSeen(results + "/Page/League")) << "in which class they have played";
    for (const auto& button : Find(results)->GetAllBelow<Kit::Button>())
        EXPECT_NE(button->Object()->Name(), "Friend") << "all of them are friends";
    Tap(results + "/Page/Share");
    Frames(12);
    EXPECT_TRUE(IsSeen("Canvas/Stack/Share/Send"));
    SavePicture("team/sharedresult.png");
    // Leaves the results by asking for the hub's room directly, with the share window still open.
    // The team must survive that with its four members, three of whom are ready again.
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
    ASSERT_TRUE(PlayUntil([&] {
        return Program->IsInHub() && Teams->CurrentTeam() && Teams->CurrentTeam()->MembersCount() == 4;
    }));
    Frames(20);
    SavePicture("team/back.png");
    EXPECT_EQ(Teams->CurrentTeam()->MembersReady(), 3);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// Each window that has to do with others, as the player sees it first.
class SocialWindowsTest : public SocialStage {
protected:
    // Shows the window, gives it time to settle, takes its picture and closes it, so that the next
    // one doesn't lie on top. A failed ASSERT leaves just this method, and the test goes on with
    // the next window.
    template <class TViewModel> void Look(const std::string& picture) {
        const auto ui = Program->Services().Resolve<Core::Client::UI::IUIManager>();
        const auto model = ui->template ShowView<TViewModel>();
        ASSERT_TRUE(model) << picture;
        Frames(14);
        SavePicture("team/" + picture + ".png");
        model->SafeDispose();
        Frames(2);
    }
};

TEST_F(SocialWindowsTest, AllCanBeRead) {
    using namespace Game::Client::Engine::UI::ViewModels;
    ASSERT_TRUE(ComesAmongFriends());
    Look<Teams::TeamCreateViewModel>("create");
    Look<Teams::TeamCreateEnterCodeViewModel>("code");
    Look<Teams::TeamAndFriendAddFriendByIdViewModel>("add");
    Look<Profile::ProfileViewModel>("profile");
    const auto ui = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    // Look can't be used here: this window needs to be told whose profile it shows, and has
    // something to show only when the entry has arrived.
    const auto other = ui->ShowView<Profile::OtherProfileViewModel>();
    other->SetUser(1000);
    ASSERT_TRUE(PlayUntil([&] { return !other->Entry().IsNil(); }));
    Frames(12);
    SavePicture("team/other.png");
    other->SafeDispose();
    Look<Profile::ChangeAvatarViewModel>("avatars");
    Look<Registration::RegistrationViewModel>("name");
    Look<ReferralBonus::ReferralBonusViewModel>("referral");
    // The windows for inviting and for the type of a team come after this, so that there is a team
    // they can be about.
    Teams->CreateTeam();
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); }));
    Look<Teams::TeamInviteViewModel>("invite");
    Look<Teams::TeamChangeTypeViewModel>("type");
    Frames(20);
    SavePicture("team/alone.png");

    Share::ShareInvite(*ui, Share::SharePlacement::TeamCode, Teams->CurrentTeam()->TeamCode());
    Frames(20);
    SavePicture("team/share.png");
    // The photo must have exactly the size asked for. It is taken while the share window is open,
    // and written to a file so that somebody can look at it.
    const auto photo =
        Program->Services().Resolve<Game::Client::App::IPhotoBoxController>()->TakePhoto(763, 1003);
    ASSERT_TRUE(photo);
    EXPECT_EQ(photo->Size(), (Kit::Vector2{763, 1003}));
    Kit::SdlPictureReader pictures;
    const auto png = pictures.Write(*photo);
    std::ofstream("build/team/photo.png", std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
    Frames(1);
    SavePicture("team/shared.png");
    Tap("Canvas/Stack/Share/Send");
    Frames(4);
    EXPECT_FALSE(Find("Canvas/Stack/Share"));
    EXPECT_LE(Errors().size(), 1u) << "a screen in memory has no clipboard";
}

// Three invitations arrive at once and are shown one by one, in the order they came. An open
// dialog holds them back, and one that a match interrupts isn't lost.
TEST_F(SocialStage, OneInvitationComesAfterTheOther) {
    using namespace Game::Common::Protocol;
    ASSERT_TRUE(ComesAmongFriends());
    Tap(std::string(Tiles) + "SocialFriend/Body");
    Frames(6);
    Tap(std::string(Window) + "Code/Add");
    Frames(6);
    // The sender's id is made from the team's: team 11 is sent by user 1011, team 12 by 1012 and
    // team 13 by 1013.
    for (const int team : {11, 12, 13}) {
        Game::Common::Protocol::Service::ApiMsgSocialTeam::TeamInvitedS2C news;
        news.TeamInfo = Game::Common::Entities::Social::TeamInfo{.TeamId = team};
        news.UserInfo = Game::Common::Entities::Social::ShortUserInfo::Default(1000 + team);
        Local->Send(Wrap<ApiSocialTeamEvent>(news));
    }
    // Wants the service and the screen to agree: the invitation must be that of the given team,
    // and its window must be seen.
    const auto shows = [&](int64_t team) {
        return PlayUntil([&] {
            return Teams->TeamInvite() && Teams->TeamInvite()->TeamInfo->TeamId == team &&
                   IsSeen("Canvas/Messages/TeamInvitation");
        });
    };
    Frames(12);
    EXPECT_FALSE(Find("Canvas/Messages/TeamInvitation")) << "he types a code";
    Tap("Canvas/Stack/AddFriend/Visible/Window/Close");
    ASSERT_TRUE(shows(11));
    EXPECT_TRUE(IsSeen(std::string(Window) + "Code/Add")) << "he is still among his friends";
    Frames(12);
    SavePicture("team/invitations.png");
    Kit::Input::SetKey(Kit::Key::Escape, true);
    Kit::Input::SetKey(Kit::Key::Escape, false);
    ASSERT_TRUE(shows(12)) << "the device's back button closes it, too";
    // Invitation 12 is left unanswered when he goes to another room. Back in the hub it has to be
    // 12 again and not 13, which gets its turn when 12 is closed.
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); }));
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
    ASSERT_TRUE(shows(12)) << "the match has cut it off";
    Frames(12);
    Tap("Canvas/Messages/TeamInvitation/Window/Close");
    EXPECT_TRUE(shows(13));
}

/// Two programs that play in one team, match after match.
class TwoProgramsTest : public SocialStage {
protected:
    static constexpr const char* Team = "Canvas/Hub/TitleScreen/TeamPlace/Team/";
    static constexpr const char* Page = "Canvas/Hub/MatchResultsPlayerInfoScreen/Page/";

    /// Presses what leads on: into the team, into its next match, and back from there.
    void GoOn(const char* afterMatch = "Exit") {
        // This string has to live as long as the array below, which holds just a pointer into it.
        const auto choice = std::string(Page) + afterMatch;
        const char* onwards[] = {"Canvas/Messages/TeamInvitation/Window/Join",
                                 "Canvas/Hub/MatchResultsScreen/Page/Next",
                                 "Canvas/Hub/CoopMatchResultsScreen/Page/Next", choice.c_str()};
        // Returns after one successful tap, so callers repeat it on each try until they have got
        // where they want. Teams must be set, as the rest reads the current team.
        if (TapFirst(AfterMatch) || TapFirst(onwards)) return;
        // True when the team has both its players and he isn't ready yet. With one member he
        // doesn't press for battle, so nobody starts alone.
        const auto isWaited = [&] {
            const auto& team = Teams->CurrentTeam();
            return team && team->MembersCount() == 2 &&
                   team->CurrentMemberStatus() == Social::TeamMemberStatus::NotReady;
        };
        if (isWaited() && TapIfSeen(std::string(Team) + "GoToBattle"))
            PlayUntil([&] { return !isWaited(); }, 5); // a second tap would take it back
    }
    /// Starts another program, which plays such a test, and invites its player to a team.
    bool MeetsTheOther(const char* test) {
        if (!ComesAmongFriends()) return false;
        // The shell opens the log in this directory before the first picture is saved, so it must
        // exist by then.
        std::filesystem::create_directories("build/team");
        // Runs this same executable again with a filter for one test. The shard variables are
        // removed, or the other process might skip that test as belonging to another shard. Its
        // time ends after 900 seconds, with a hard kill 5 seconds later, so it can't stay behind
        // forever.
        const auto call = fmt::format(
            "env -u GTEST_TOTAL_SHARDS -u GTEST_SHARD_INDEX MURBLE_FRIEND={} timeout -k 5 900 '{}' "
            "--gtest_also_run_disabled_tests --gtest_filter='{}' "
            "> build/team/other.log 2>&1 &",
            Local->Web().Address(), std::filesystem::read_symlink("/proc/self/exe").string(), test);
        // The call goes to the background, so zero says merely that the shell has launched it.
        // Whether the friend has really come is what isHere waits for.
        if (std::system(call.c_str()) != 0) return false;
        // The second program's player has the id 2. He must be in the list and in the hub before
        // he is invited.
        const auto isHere = [&] {
            const auto& friends = Friends->Friends();
            const auto other = std::ranges::find(friends, 2, [](const auto& user) { return user->UserId(); });
            return other != friends.end() && (*other)->Status() == Social::UserRuntimeStatus::InMeta;
        };
        if (!PlayUntil(isHere)) return false;
        Tap(std::string(Tiles) + "SocialFriend/Body");
        Frames(4);
        Tap(std::string(Window) + "Tabs/Friends");
        Frames(12);
        SavePicture("team/two.png");
        // Closes the friends' page again before the team is made.
        Program->Services().Resolve<Core::Client::UI::IUIManager>()->ToMainView();
        Teams->CreateTeam();
        if (!PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); })) return false;
        // True is returned once he is invited, not when he has joined: the other program accepts
        // in its own GoOn, and the GoOn here waits for two members.
        Teams->InviteMemberToTeam(2);
        return true;
    }
    /// Whom the results name, by their ids; those below 0 are bots.
    std::map<int64_t, std::string> UsersInResults() {
        // Reads the match context of the current room, so it has to be called while the results
        // are up and before anybody leaves them. Ids 1, 2 and -1 would give two entries.
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        std::map<int64_t, std::string> users;
        for (const auto& player : *room->RequestContext<Fight::Contexts::MatchContext>()->Results())
            if (player.UserId > 0) users[player.UserId] = player.Name;
        return users;
    }
};

/// The other program, which the test below starts: he joins whoever invites him, and always wants to play.
TEST_F(TwoProgramsTest, DISABLED_AFriendPlaysAlong) {
    // MeetsTheOther sets this variable to the address of its own service, so the test makes sense
    // only in the process started there. That is why it is disabled in a normal run.
    ConnectTo(std::getenv("MURBLE_FRIEND"));
    ASSERT_TRUE(ReachesTheHub());
    // GoOn reads the team from this, and ComesAmongFriends, which would set it, isn't called here.
    Teams = Program->Services().Resolve<Social::ISocialTeamService>();
    PlayUntil([&] {
        GoOn();
        return Program->ShowsMessage(); // the service has gone
    });
}

/// He plays again right from his results.
TEST_F(TwoProgramsTest, DISABLED_AFriendPlaysAgain) {
    ConnectTo(std::getenv("MURBLE_FRIEND"));
    ASSERT_TRUE(ReachesTheHub());
    Teams = Program->Services().Resolve<Social::ISocialTeamService>();
    PlayUntil([&] {
        // Takes the other button on the page after a match, so he asks for another one instead of
        // leaving.
        GoOn("Again");
        return Program->ShowsMessage();
    });
}

TEST_F(TwoProgramsTest, ThreeMatchesInOneTeam) {
    ASSERT_TRUE(MeetsTheOther("*AFriendPlaysAlong"));
    for (int match = 1; match <= 3; ++match) {
        // Checks the condition before it presses anything, so that no tap follows once the goal is
        // reached.
        const auto play = [&](auto condition) {
            return PlayUntil([&] {
                if (condition()) return true;
                GoOn();
                return false;
            });
        };
        ASSERT_TRUE(play([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); })) << match;
        // A plain wait without GoOn, which would press Next as soon as it appears and leave the
        // results before they are read.
        ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Hub/MatchResultsScreen/Page/Next"); })) << match;
        EXPECT_EQ(UsersInResults(), (std::map<int64_t, std::string>{{1, "Player"}, {2, "Player 2"}}));
        Frames(20);
        SavePicture(fmt::format("team/match{}.png", match));
        ASSERT_TRUE(play([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta) && Teams->CurrentTeam(); }))
            << match;
        // Neither the match nor the way back may have cost the team a member, or the next round
        // would never start.
        EXPECT_EQ(Teams->CurrentTeam()->MembersCount(), 2) << match;
    }
    Frames(12);
    SavePicture("team/third.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(TwoProgramsTest, WhoeverPlaysAgainTakesHisFriendAlong) {
    using namespace Game::Common::Definitions::Enums;
    // Set before the team is made, so that the two meet in this mode; its results come on a screen
    // of their own.
    Local->ChangePlayer([](auto& player) { player.Profile.CurrentGameMode = GameModeCode::CoopHotSpot; });
    ASSERT_TRUE(MeetsTheOther("*AFriendPlaysAgain"));
    ASSERT_TRUE(PlayUntil([&] {
        // GoOn gets neither Exit nor Again, so he stays on the page until the call of his friend
        // appears on the Again button.
        GoOn("Nothing"); // he looks at what the match has brought
        return IsSeen(std::string(Page) + "Again/Revenge");
    })) << "he is told that his friend waits";
    Frames(12);
    SavePicture("team/called.png");
    ASSERT_TRUE(TapUntilGone(std::string(Page) + "Again"));
    // The result is kept and checked after the picture is saved, so there is a picture to look at
    // even when the match didn't end in time.
    const bool isOver = PlayUntil([] { return IsSeen("Canvas/Hub/CoopMatchResultsScreen/Page/Next"); }, 60);
    SavePicture("team/onemore.png");
    ASSERT_TRUE(isOver);
    EXPECT_EQ(UsersInResults(), (std::map<int64_t, std::string>{{1, "Player"}, {2, "Player 2"}}));
}

} // namespace Code
