#include "Game/Client/App/IPhotoBoxController.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Platform/SdlPictureReader.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

#include <fstream>

namespace Code {

/// A player finds friends, and plays with them. Pictures lie below build/team/.
class TeamWalkTest : public AppStage {
protected:
    TeamWalkTest() : AppStage(5, 1, {.AreNeighboursLively = true}) {}

    static constexpr const char* Window = "Canvas/Pages/TeamAndFriend/";

    static bool IsSeen(const std::string& path) {
        const auto object = Find(path);
        return object && object->IsActiveInScene();
    }
    void OpenFeatures() {
        Local->ChangePlayer([](Tools::GameService::Player& player) {
            player.Profile.AvailableFeatures =
                static_cast<Game::Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        });
        Frames(6);
    }
};

TEST_F(TeamWalkTest, FriendsComeAndPlay) {
    ASSERT_TRUE(ReachesTheHub());
    OpenFeatures();
    const auto friends = Program->Services().Resolve<Social::ISocialServiceFriends>();
    const auto teams = Program->Services().Resolve<Social::ISocialTeamService>();
    ASSERT_TRUE(PlayUntil([&] { return friends->TotalFriendsCount() == 5; }));
    Tap("Canvas/Hub/TitleScreen/TilesRight/SocialFriend/Body");
    Frames(12);
    SavePicture("team/requests.png");
    Tap(std::string(Window) + "Tabs/Friends");
    Frames(12);
    SavePicture("team/friends.png");
    Tap(std::string(Window) + "Tabs/Teams");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(std::string(Window) + "TeamsGroup/Body/Selected"); }));
    Frames(12);
    SavePicture("team/teams.png");
    ASSERT_TRUE(PlayUntil([] { return IsSeen("Canvas/Messages/TeamInvitation"); })) << "Pip invites him";
    Frames(12);
    SavePicture("team/invitation.png");
    Tap("Canvas/Messages/TeamInvitation/Window/Join");
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(teams->CurrentTeam()); }));
    Frames(30);
    SavePicture("team/team.png");
    Tap("Canvas/Hub/TitleScreen/TeamPlace/Team/Members", 3);
    teams->InviteMemberToTeam(1000);
    ASSERT_TRUE(PlayUntil([&] { return teams->CurrentTeam()->MembersCount() == 4; }));
    Frames(30);
    SavePicture("team/full.png");
    Tap("Canvas/Hub/TitleScreen/TeamPlace/Team/GoToBattle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    Frames(10);
    SavePicture("team/battle.png");
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
    ASSERT_TRUE(PlayUntil([&] {
        return Program->IsInHub() && teams->CurrentTeam() && teams->CurrentTeam()->MembersCount() == 4;
    }));
    Frames(20);
    SavePicture("team/back.png");
    EXPECT_EQ(teams->CurrentTeam()->MembersReady(), 3);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// Each window that has to do with others, as the player sees it first.
class SocialWindowsTest : public AppStage {
protected:
    SocialWindowsTest() : AppStage(5, 1) {}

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
    ASSERT_TRUE(ReachesTheHub());
    const auto teams = Program->Services().Resolve<Social::ISocialTeamService>();
    const auto friends = Program->Services().Resolve<Social::ISocialServiceFriends>();
    ASSERT_TRUE(PlayUntil([&] { return friends->TotalFriendsCount() == 5; }));
    Look<Teams::TeamCreateViewModel>("create");
    Look<Teams::TeamCreateEnterCodeViewModel>("code");
    Look<Teams::TeamAndFriendAddFriendByIdViewModel>("add");
    Look<Profile::ProfileViewModel>("profile");
    const auto ui = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    const auto other = ui->ShowView<Profile::OtherProfileViewModel>();
    other->SetUser(1000);
    ASSERT_TRUE(PlayUntil([&] { return !other->Entry().IsNil(); }));
    Frames(12);
    SavePicture("team/other.png");
    other->SafeDispose();
    Look<Profile::ChangeAvatarViewModel>("avatars");
    Look<Registration::RegistrationViewModel>("name");
    Look<ReferralBonus::ReferralBonusViewModel>("referral");
    teams->CreateTeam();
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(teams->CurrentTeam()); }));
    Look<Teams::TeamInviteViewModel>("invite");
    Look<Teams::TeamChangeTypeViewModel>("type");
    Frames(20);
    SavePicture("team/alone.png");

    Share::ShareInvite(*ui, Share::SharePlacement::TeamCode, teams->CurrentTeam()->TeamCode());
    Frames(20);
    SavePicture("team/share.png");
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

TEST_F(TeamWalkTest, OneInvitationComesAfterTheOther) {
    using namespace Game::Common::Protocol;
    ASSERT_TRUE(ReachesTheHub());
    OpenFeatures();
    const auto teams = Program->Services().Resolve<Social::ISocialTeamService>();
    Tap("Canvas/Hub/TitleScreen/TilesRight/SocialFriend/Body");
    Frames(6);
    for (const int team : {11, 12, 13}) {
        Game::Common::Protocol::Service::ApiMsgSocialTeam::TeamInvitedS2C news;
        news.TeamInfo = Game::Common::Entities::Social::TeamInfo{.TeamId = team};
        news.UserInfo = Game::Common::Entities::Social::ShortUserInfo::Default(1000 + team);
        Local->Send(Wrap<ApiSocialTeamEvent>(news));
    }
    const auto shows = [&](int64_t team) {
        return PlayUntil([&] {
            return teams->TeamInvite() && teams->TeamInvite()->TeamInfo->TeamId == team &&
                   IsSeen("Canvas/Messages/TeamInvitation");
        });
    };
    ASSERT_TRUE(shows(11));
    Frames(12);
    SavePicture("team/invitations.png");
    Kit::Input::SetKey(Kit::Key::Escape, true);
    Kit::Input::SetKey(Kit::Key::Escape, false);
    ASSERT_TRUE(shows(12)) << "the device's back button closes it, too";
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); }));
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
    ASSERT_TRUE(shows(12)) << "the match has cut it off";
    Frames(12);
    Tap("Canvas/Messages/TeamInvitation/Window/Close");
    EXPECT_TRUE(shows(13));
}

/// Somebody who plays with another program is a friend like the others.
TEST_F(TeamWalkTest, TwoProgramsMeet) {
    constexpr const char* Other = "build/release/murble-arena";
    if (!std::filesystem::exists(Other)) GTEST_SKIP() << "there is no " << Other << "; `make run` builds it";
    std::filesystem::create_directories("build/team");
    ASSERT_TRUE(ReachesTheHub());
    OpenFeatures();
    const auto friends = Program->Services().Resolve<Social::ISocialServiceFriends>();
    const auto call = fmt::format("HEADLESS=1 MURBLE_SERVICE={} timeout 30 {} > build/team/other.log 2>&1 &",
                                  Local->Web().Address(), Other);
    ASSERT_EQ(std::system(call.c_str()), 0);
    ASSERT_TRUE(PlayUntil([&] { return friends->TotalFriendsCount() == 6; }));
    Tap("Canvas/Hub/TitleScreen/TilesRight/SocialFriend/Body");
    Frames(4);
    Tap(std::string(Window) + "Tabs/Friends");
    Frames(12);
    SavePicture("team/two.png");
}

} // namespace Code
