#include "Core/Rx/Follow.h"
#include "Game/Client/Social/SocialServiceFriends.h"
#include "Game/Client/Social/SocialTeamService.h"
#include "tests/Game/Client/Contexts/ContextTest.h"
#include "tests/Game/Client/UserProfile/PlayerTest.h"

namespace Game::Client::Social {

using namespace Common::Protocol;
using namespace Common::Protocol::Service;
using Common::Entities::Profile::UserProfileBattleEntry;

class SocialServicesTest : public UserProfile::PlayerTest {
protected:
    SocialServicesTest() {
        Services.Bind<Rooms::IRoomController>().ToObject(Rooms);
        Services.Bind<SocialClientState>().ToSelf().Single();
        Friends = Services.Create<SocialServiceFriends>();
        Teams = Services.Create<SocialTeamService>();
        for (Services::IApiService* service : {static_cast<Services::IApiService*>(Friends.Get()),
                                               static_cast<Services::IApiService*>(Teams.Get())}) {
            service->Initialize();
            service->Info().Subscribe([this](const auto& message) { Told.push_back(message->ToString()); });
        }
        Profile->Initialize(Entry); // player 77
    }

    template <class T> void PushFriends(T message) {
        Server->Receive(Wrap<ApiSocialFriendEvent>(std::move(message)));
    }
    template <class T> void PushTeam(T message) {
        Server->Receive(Wrap<ApiSocialTeamEvent>(std::move(message)));
    }
    template <class T> void ReplyFriends(T message) {
        Server->Reply<ApiSocialFriendC2S>(Wrap<ApiSocialFriendS2C>(std::move(message)));
    }
    static TeamMemberInfo Member(int64_t id) {
        return {.ShortInfo = ShortUserInfo{.UserId = id},
                .Profile = UserProfileBattleEntry{
                    {.Character = Common::Entities::Inventory::UserCharacterDto{.Skin = 6101}}}};
    }

    Core::Ref<Contexts::RecordedRooms> Rooms = Core::Make<Contexts::RecordedRooms>();
    Core::Ref<SocialServiceFriends> Friends;
    Core::Ref<SocialTeamService> Teams;
    std::vector<std::string> Told;
};

TEST_F(SocialServicesTest, FriendsAndInvitationsChangeByWhatIsPushed) {
    std::vector<int> waiting;
    Core::Rx::Follow([&] { return Friends->NotReceivedGiftsCount(); },
                     [&](int count) { waiting.push_back(count); });
    ApiMsgSocialFriend::ClientModelInitS2C model;
    FriendInfoDto ann;
    ann.ShortInfo = ShortUserInfo{.UserId = 5, .UserName = "Ann"};
    model.Friends = {ann};
    model.InvitesIn = {ShortUserInfo{.UserId = 6}};
    PushFriends(model);
    ApiMsgSocialFriend::GiftStatusesChangedS2C gifts;
    gifts.Incoming[5] = FriendGiftStatus::Sent;
    gifts.Incoming[9] = FriendGiftStatus::Sent;
    PushFriends(gifts);
    EXPECT_EQ(waiting, (std::vector{0, 0, 1}));
    EXPECT_TRUE(Friends->GetUserState(5).IsFriend);

    Friends->SendInvite(6); // whose own invitation waits
    ReplyFriends(ApiMsgSocialFriend::ResolveInvitationS2C());
    std::vector<bool> sent;
    Friends->SendInvite("nobody", [&](bool isSent) { sent.push_back(isSent); });
    ApiMsgSocialFriend::SendInvitationS2C refused;
    refused.Result = FriendInvitationResponseCode::UserNotFound;
    ReplyFriends(refused);
    EXPECT_EQ(sent, std::vector{false});
    EXPECT_EQ(Told, (std::vector<std::string>{"FRIEND_INVITE_MESSAGE_INVITEACCEPTED",
                                              "FRIEND_INVITE_MESSAGE_INVITEUSERNOTFOUND"}));
}

/// Nobody knows then whether it was done. He can try again, all the same.
TEST_F(SocialServicesTest, ASilentLineIsNoFailure) {
    std::vector<bool> joined;
    Teams->JoinTeam("ab12").Subscribe([&](bool isJoined) { joined.push_back(isJoined); });
    Teams->CreateTeam();
    Teams->InviteMemberToTeam(5);
    Teams->DeleteMemberFromTeam(5);
    Teams->LeaveTeam();
    Friends->SendInvite(5);
    Friends->AcceptInvite(5);
    Friends->DeleteEntry(5);
    Friends->UpdateFriendHint();
    Pass(20.1);
    EXPECT_EQ(joined, std::vector{false});
    EXPECT_EQ(Told, std::vector<std::string>());
}

TEST_F(SocialServicesTest, EachInvitationIsToldAlthoughItIsLikeTheLast) {
    int told = 0;
    Core::Rx::Follow([&] { return Teams->TeamInvite(); },
                     [&](const auto& invite) { told += invite ? 1 : 0; });
    ApiMsgSocialTeam::TeamInvitedS2C invitation;
    invitation.TeamInfo = TeamInfo{.TeamId = 3};
    invitation.UserInfo = ShortUserInfo{.UserId = 8};
    for (int i = 0; i < 2; ++i) PushTeam(invitation);
    EXPECT_EQ(told, 1);
    Teams->NextInvite();
    EXPECT_EQ(told, 2);
    Teams->NextInvite();
    EXPECT_FALSE(Teams->TeamInvite());
}

TEST_F(SocialServicesTest, ATeamGoesIntoItsMatch) {
    std::vector<bool> joined;
    Teams->JoinTeam("ab12").Subscribe([&](bool isJoined) { joined.push_back(isJoined); });
    EXPECT_EQ(Server->Last<ApiSocialTeamC2S>()->Msg.As<ApiMsgSocialTeam::JoinTeamC2S>()->TeamCode, "AB12");
    ApiMsgSocialTeam::JoinTeamS2C full;
    full.Result = TeamJoinResponseCode::TeamIsFull;
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(full));
    EXPECT_EQ(joined, std::vector{false});
    EXPECT_EQ(Told, std::vector<std::string>{"TEAM_INVITE_ERROR_TEAMISFULL_MESSAGE"});

    PushTeam(ApiMsgSocialTeam::TeamLeavedS2C());
    EXPECT_EQ(Told.size(), 1u) << "he was in none";
    ApiMsgSocialTeam::TeamJoinedS2C team;
    team.Info = TeamInfo{.TeamId = 3, .LeaderId = 8};
    team.Slots = {Member(8), nullptr, Member(77)};
    PushTeam(team);
    EXPECT_EQ(Teams->CurrentTeam()->MembersCount(), 2);
    EXPECT_FALSE(Teams->CurrentTeam()->CurrentMemberIsLeader());
    ApiMsgSocialTeam::TeamLeaderChangedS2C leader;
    leader.LeaderId = 77;
    PushTeam(leader);
    EXPECT_TRUE(Teams->CurrentTeam()->CurrentMemberIsLeader());
    ApiMsgSocialTeam::TeamMemberInfoChangedS2C renamed;
    renamed.Profile = Member(8).Profile;
    renamed.Profile->Id = 8;
    renamed.Profile->Name = "Ann";
    PushTeam(renamed);
    EXPECT_EQ(Teams->CurrentTeam()->Find(8)->Name(), "Ann");

    Server->Receive(StartMatchS2C());
    EXPECT_TRUE(Rooms->Joined.empty()) << "that match isn't the team's";
    PushTeam(ApiMsgSocialTeam::TeamBattleStartingS2C());
    Server->Receive(StartMatchS2C());
    EXPECT_EQ(Rooms->Joined, std::vector{Rooms::RoomTypeCode::Battle});
}

} // namespace Game::Client::Social
