/*
 * Plays the server's side towards the friends, teams, profile and registration windows and watches
 * what they do. A test pushes events or answers a request through Server, opens a window, calls
 * its click handlers, then looks at labels, sent requests, opened screens and analytics events.
 * Server, Screens, Events and Entry are shared by the steps of one test; a change to Entry is made
 * known with Push. Clicks mostly just send a request, so the test itself must play the server's
 * confirmation before the state moves on. The ladder of referral bonuses at the end is checked
 * without any of this.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamViewModel.h"
#include "Game/Client/UI/Models/ReferralBonus/ReferralBonusModel.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/SocialServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels;
using namespace ViewModels::Teams;
using namespace Common::Protocol;
using Client::Social::ShortUserInfo;
using Client::Social::UserRuntimeStatus;
using Common::Entities::Social::FriendInfoDto;
using Common::Entities::Social::TeamConfigFlag;
using Common::Entities::Social::TeamInfo;
using Common::Entities::Social::TeamMemberInfo;
using Service::ApiMsgSocialFriend;
using Service::ApiMsgSocialTeam;

/// The player, 77, among friends.
class SocialTest : public HubTest {
protected:
    // For news the server sends unasked; answers to a request go through Server->Reply instead.
    // The message is taken by value, so a caller may change its own copy and push it again.
    template <class T> void PushFriends(T message) {
        Server->Receive(Wrap<ApiSocialFriendEvent>(std::move(message)));
    }
    template <class T> void PushTeam(T message) {
        Server->Receive(Wrap<ApiSocialTeamEvent>(std::move(message)));
    }
    // Without hoursAgo LastOnline is left unset, which the windows treat as a case of its own.
    // Otherwise it is counted back from the clock at the moment of the call.
    static FriendInfoDto Friend(int64_t id, UserRuntimeStatus status, std::optional<double> hoursAgo = {}) {
        FriendInfoDto info;
        info.ShortInfo = ShortUserInfo{.UserId = id, .UserName = fmt::format("F{}", id)};
        info.Status = status;
        if (hoursAgo) info.LastOnline = Core::PreciseDateTime::Now() - Core::TimeSpan::FromHours(*hoursAgo);
        return info;
    }
    void Befriend(std::initializer_list<FriendInfoDto> friends) {
        ApiMsgSocialFriend::ClientModelInitS2C model;
        model.MyUserCode = "MUR77";
        model.Friends = Core::New;
        for (const auto& one : friends) model.Friends.push_back(one);
        PushFriends(model);
    }
    // Carries the new status alone, with no LastOnline.
    void ComeAs(int64_t id, UserRuntimeStatus status) {
        ApiMsgSocialFriend::UserRuntimeStatusChangedS2C news;
        news.UserId = id;
        news.Status = status;
        PushFriends(news);
    }
    // The id stands in both ShortInfo and Profile and also makes the name, so member 3 reads "F3"
    // wherever the tests compare names.
    static TeamMemberInfo Member(int64_t id) {
        return {.ShortInfo = ShortUserInfo{.UserId = id, .UserName = fmt::format("F{}", id)},
                .Profile = Common::Entities::Profile::UserProfileBattleEntry{
                    {.Id = id, .Character = Common::Entities::Inventory::UserCharacterDto{.Skin = 6101}}}};
    }
    // The team is 5, with four slots and 77 as leader. Just the given members are put into Slots,
    // so {77, 1} leaves two places free and {77, 2, 3, 4} none. Tests that invite to team 5 or 6
    // rely on this id.
    void JoinTeam(std::initializer_list<int64_t> members, TeamConfigFlag flags = TeamConfigFlag::PresetOpen) {
        ApiMsgSocialTeam::TeamJoinedS2C joined;
        joined.Info =
            TeamInfo{.TeamId = 5, .TeamCode = "PIP7", .SlotCount = 4, .LeaderId = 77, .ConfigFlags = flags};
        joined.Slots = Core::New;
        for (const auto id : members) joined.Slots.push_back(Member(id));
        PushTeam(joined);
    }
    // Plays the server's confirmation of the player's own status; a tap on the battle button
    // merely asks for it.
    void Mark(Common::Entities::Social::TeamMemberStatus status) {
        ApiMsgSocialTeam::TeamMemberStatusChangedS2C news;
        news.UserId = 77;
        news.Status = status;
        PushTeam(news);
    }
    // Each name is followed by a space, the last one too, so the expected strings end with one. A
    // row without a player gives "-".
    template <class List> static std::string NamesOf(const List& rows) {
        std::string names;
        for (const auto& row : rows) names += (row->Player() ? row->Player()->UserName() : "-") + " ";
        return names;
    }
    // Looks into both envelopes, team and friend, so the caller needn't know which one carries
    // TRequest. It counts from the start of the test and nothing resets it; where earlier steps
    // may have sent the same request, compare with a count taken before.
    template <class TRequest> int Requests() const {
        int count = 0;
        for (const auto& sent : Server->Sent) {
            if (const auto team = Core::As<const ApiSocialTeamC2S>(sent))
                count += team->Msg.template As<TRequest>() ? 1 : 0;
            if (const auto user = Core::As<const ApiSocialFriendC2S>(sent))
                count += user->Msg.template As<TRequest>() ? 1 : 0;
        }
        return count;
    }
    // Also a running total over the whole test.
    template <class T> int Told() const {
        return static_cast<int>(
            std::ranges::count_if(Events->All, [](const auto& event) { return event.template As<T>(); }));
    }

    // HubTest is built before this member, so Services is ready for it, and the extra bindings are
    // in place when the test body starts.
    const SocialServices Others{Services};
};

TEST_F(SocialTest, FriendsWhoAreHereStandAbove) {
    using enum UserRuntimeStatus;
    // Expected order: in the menu (4), in battle (3), then the offline ones. Of those, 2 has no
    // LastOnline and stands above 1, who was here 30 hours ago.
    Befriend({Friend(1, Offline, 30), Friend(2, Offline), Friend(3, InBattle), Friend(4, InMeta)});
    const auto group = Open<TeamAndFriendViewModel>()->FriendsGroup();
    EXPECT_EQ(NamesOf(group->Friends()), "F4 F3 F2 F1 ");
    EXPECT_EQ(group->Friends()[2]->FriendOnlineStateLabel(), "TEAM_INVITE_NOT_ACTIVE_LABEL");
    // 30 hours are 1.25 days, yet the label must say 2: a day that has begun counts whole.
    Keys::Texts["TEAM_INVITE_LAST_ACTIVE"] = "{0} days";
    EXPECT_EQ(group->Friends()[3]->FriendOnlineStateLabel(), "2 days");
    // Texts belongs to no fixture object, so an entry left here could reach other tests.
    Keys::Texts.clear();
    // Kept to prove below that sorting moves the rows and doesn't build new ones.
    const auto row = group->Friends()[0];
    // A change of status alone doesn't sort the list again, though 3 is now away and 1 is here.
    ComeAs(3, Offline);
    ComeAs(1, InMeta);
    EXPECT_EQ(NamesOf(group->Friends()), "F4 F3 F2 F1 ") << "what lies under a finger stays there";
    // A new friend does sort it. Among those in the menu the latest LastOnline comes first: 4 has
    // none and counts as now, 5 was seen 1 hour ago, 1 was seen 30 hours ago. The offline 2 and 3
    // follow.
    ApiMsgSocialFriend::FriendAddedS2C added;
    added.User = Friend(5, InMeta, 1);
    PushFriends(added);
    EXPECT_EQ(NamesOf(group->Friends()), "F4 F5 F1 F2 F3 ") << "who never told counts as here a moment ago";
    EXPECT_EQ(group->Friends()[0], row);
}

TEST_F(SocialTest, OneTapGivesAndTakes) {
    using enum Common::Entities::Social::FriendGiftStatus;
    // The first friend has had his gift and sent none, so nothing is left to do. The second has
    // sent one and had none, so both directions are open.
    auto done = Friend(1, UserRuntimeStatus::InMeta), open = Friend(2, UserRuntimeStatus::InMeta);
    done.GiftTo = Sent;
    open.GiftFrom = Sent;
    Befriend({done, open});
    const auto group = Open<TeamAndFriendViewModel>()->FriendsGroup();
    // With nothing to give or take, the tap sends no request and explains itself in a message
    // window.
    group->Friends()[0]->GiftButtonClickHandler();
    EXPECT_EQ(Requests<ApiMsgSocialFriend::SendGiftC2S>() + Requests<ApiMsgSocialFriend::ReceiveGiftC2S>(),
              0);
    EXPECT_EQ(Screens->All.back()->Class().ShortName(), "InfoMessageViewModel");
    // One tap must send both requests, one to give and one to take.
    group->Friends()[1]->GiftButtonClickHandler();
    EXPECT_EQ(Requests<ApiMsgSocialFriend::SendGiftC2S>(), 1);
    EXPECT_EQ(Requests<ApiMsgSocialFriend::ReceiveGiftC2S>(), 1);
}

TEST_F(SocialTest, GiftsLeadToPrizes) {
    const auto group = Open<TeamAndFriendViewModel>()->FriendsGroup();
    struct Case {
        int Received, NextPrize;
        const char* Label;
        float Fill;
        bool IsReady;
    };
    // The first prize needs 5 gifts, the second 15. 4 of 5 fills 0.8; with 5 gifts and the first
    // prize taken, the goal becomes 15 and the fill a third. NextPrize 99 lies past the last
    // prize: the bar stays full at 15 / 15, but nothing is ready, or the last prize could be asked
    // for again.
    for (const auto& [received, next, label, fill, isReady] :
         {Case{4, 0, "4 / 5", 0.8f, false}, Case{5, 0, "5 / 5", 1, true},
          Case{5, 1, "5 / 15", 5 / 15.f, false}, Case{15, 1, "15 / 15", 1, true},
          Case{15, 99, "15 / 15", 1, false}}) {
        Entry.FriendGifts =
            Common::Entities::Social::FriendGiftsEntry{.GiftsReceived = received, .NextPrize = next};
        Push();
        EXPECT_EQ(group->GiftsProgressBarLabel(), label);
        EXPECT_FLOAT_EQ(group->GiftsProgressBarFillAmount(), fill) << label;
        EXPECT_EQ(group->IsPrizeReadyToReceive(), isReady) << label << " after " << next;
    }
}

TEST_F(SocialTest, WhoWasAskedIsLeftAloneUntilHeDoesSomethingElse) {
    Befriend({Friend(1, UserRuntimeStatus::InMeta), Friend(2, UserRuntimeStatus::Offline)});
    const auto group = Open<TeamAndFriendViewModel>()->FriendsGroup();
    // This one row is used to the end, so it must follow team and friend news without the window
    // being opened again.
    const auto row = group->Friends()[0];
    EXPECT_FALSE(row->IsInviteButtonActive()) << "there is no team";
    JoinTeam({77});
    EXPECT_TRUE(row->IsInviteButtonActive());
    EXPECT_FALSE(group->Friends()[1]->IsInviteButtonActive()) << "he is away";
    row->InviteButtonClickHandler();
    EXPECT_TRUE(row->IsInviteSent());
    // A refusal takes back the "sent" mark but leaves the button off. Just a change of the
    // friend's status, here to InBattle, turns it on again.
    ApiMsgSocialTeam::InviteToTeamS2C refusal;
    refusal.Result = Service::TeamInviteResponseCode::NotAllowed;
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(refusal));
    EXPECT_FALSE(row->IsInviteSent());
    EXPECT_FALSE(row->IsInviteButtonActive());
    ComeAs(1, UserRuntimeStatus::InBattle);
    EXPECT_TRUE(row->IsInviteButtonActive());

    row->InviteButtonClickHandler();
    // An answer left at its defaults is the accepted case: the invitation is under way and the
    // button waits.
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(ApiMsgSocialTeam::InviteToTeamS2C()));
    EXPECT_FALSE(row->IsInviteButtonActive());
    // He has neither come nor answered in this time, so the invitation lapses and he may be asked
    // again.
    Pass(61);
    EXPECT_TRUE(row->IsInviteButtonActive()) << "he has declined";

    row->InviteButtonClickHandler();
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(ApiMsgSocialTeam::InviteToTeamS2C()));
    // Joining ends the invitation that was under way. That is why the button is back as soon as he
    // leaves, without the wait needed above.
    ApiMsgSocialTeam::TeamMemberAddedS2C come;
    come.Member = Member(1);
    PushTeam(come);
    EXPECT_FALSE(row->IsInviteButtonActive()) << "he is there";
    ApiMsgSocialTeam::TeamMemberRemovedS2C go;
    go.UserId = 1;
    PushTeam(go);
    EXPECT_TRUE(row->IsInviteButtonActive());
    // Four members in four slots: a full team switches the button off even for a friend who is
    // here and unasked.
    JoinTeam({77, 2, 3, 4});
    EXPECT_FALSE(row->IsInviteButtonActive()) << "there is no place for him";
}

// The local alias Told hides the fixture's Told<T>() in this test, so events are read through
// Events->Last.
TEST_F(SocialTest, TheWindowTellsFromWhereItWasOpened) {
    using Told = Analytics::GameViewEventSocialFriendViewEnabled;
    const auto window = Open<TeamAndFriendViewModel>();
    // The opening place is given to the model, not to the window, and must be set before the time
    // passes, since the event is checked after a short delay.
    Core::As<TeamAndFriendModel>(window->GetModel())
        ->SetCurrentTab(TeamAndFriendGroupTab::Requests, TeamAndFriendOpenPlace::TitleScreen);
    Pass(0.1);
    ASSERT_TRUE(Events->Last<Told>());
    EXPECT_EQ(Events->Last<Told>()->Placement.String(), "TitleScreen");
    // Once a tab was tapped, hiding and showing the window must no longer report the place it was
    // first opened from.
    window->TeamsTabButtonClickHandler();
    window->SetIsShown(false);
    window->SetIsShown(true);
    Pass(0.1);
    EXPECT_EQ(Events->Last<Told>()->Placement.String(), "ChangeTab");
}

TEST_F(SocialTest, EverybodyKeepsHisPlaceInTheTeam) {
    JoinTeam({77, 1});
    // Made here without a window to own it, so the test must call Initialize and, at the end,
    // Dispose.
    const auto model = Core::Client::UI::ModelBase::Create<TeamModel>(Services);
    model->Initialize();
    // Lists all places in order, with "-" for an empty one, so a member who moved shows as well as
    // one who is missing.
    const auto seen = [&] {
        std::string names;
        for (const auto& place : model->Members.Items())
            names += place->Source() ? place->Source()->Name() + " " : "- ";
        return names;
    };
    const auto come = [&](int64_t id) {
        ApiMsgSocialTeam::TeamMemberAddedS2C news;
        news.Member = Member(id);
        PushTeam(news);
    };
    // The newcomer takes the first free place, the third. When 1 leaves, his place stays empty
    // until 3 fills it; 2 doesn't move up.
    come(2);
    EXPECT_EQ(seen(), "F77 F1 F2 - ");
    ApiMsgSocialTeam::TeamMemberRemovedS2C gone;
    gone.UserId = 1;
    PushTeam(gone);
    come(3);
    EXPECT_EQ(seen(), "F77 F3 F2 - ");
    // The place now holds 3, but the id passed in decides. 1 is no longer in the team, so no kick
    // is sent; 2 still is, so it is, though he sits elsewhere. A window that still shows the old
    // member can't throw out his successor.
    const auto place = model->Members.Items()[1];
    place->DeleteMemberFromTeam(1);
    EXPECT_EQ(Requests<ApiMsgSocialTeam::KickMemberC2S>(), 0)
        << "he has gone by himself; nobody goes in his place";
    place->DeleteMemberFromTeam(2);
    EXPECT_EQ(Requests<ApiMsgSocialTeam::KickMemberC2S>(), 1);

    // He must be ready first, or there would be no readiness to take back when he leaves the team
    // screen.
    Mark(Common::Entities::Social::TeamMemberStatus::Ready);
    model->SetStatusOffTeamScreen();
    const auto wish = Server->Last<ApiSocialTeamC2S>()->Msg.As<ApiMsgSocialTeam::SetReadyC2S>();
    ASSERT_TRUE(wish) << "whoever looks at something else isn't ready";
    EXPECT_FALSE(wish->IsReady);
    model->Dispose();
}

TEST_F(SocialTest, NothingThatOpensByItselfTakesHisReadinessBack) {
    using enum Common::Entities::Social::TeamMemberStatus;
    using Common::Definitions::Enums::FeatureCodes;
    Entry.AvailableFeatures = FeatureCodes::Squads;
    JoinTeam({77, 2});
    const auto hub = Open<TitleScreen::TitleScreenViewModel>();
    const auto team = hub->TeamViewModel();
    // Taken after the window has opened, so that requests sent on opening don't count.
    const int before = Requests<ApiMsgSocialTeam::SetReadyC2S>();
    // The first tap asks for readiness and the server grants it. The second comes so soon after
    // that it is dropped; taken as a fresh tap, it would undo the first.
    team->GoToBattleClickHandler();
    Mark(Ready);
    Wait(0.2f);
    team->GoToBattleClickHandler();
    EXPECT_EQ(Requests<ApiMsgSocialTeam::SetReadyC2S>(), before + 1) << "he has tapped twice";

    // An offer and an invitation both arrive while he is ready. Either window would take him off
    // the team screen and cost him his readiness, so both must wait.
    Offer(60);
    ApiMsgSocialTeam::TeamInvitedS2C invitation;
    invitation.TeamInfo = TeamInfo{.TeamId = 6};
    invitation.UserInfo = ShortUserInfo{.UserId = 9};
    PushTeam(invitation);
    Wait(1);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    // By now enough time has passed for the tap to count, and it asks to give readiness up.
    team->GoToBattleClickHandler();
    EXPECT_EQ(Requests<ApiMsgSocialTeam::SetReadyC2S>(), before + 2);
    // Not the tap but the server's confirmation lets the waiting windows out. Both must appear, so
    // holding them back loses neither.
    Mark(NotReady);
    Wait(0.2f);
    EXPECT_NE(Screens->Names().find("ShopPurchasingViewModel"), std::string::npos);
    EXPECT_NE(Screens->Names().find("TeamInvitationViewModel"), std::string::npos);
}

TEST_F(SocialTest, AnInvitationIsShownOnce) {
    using Common::Definitions::Enums::FeatureCodes;
    const auto model = Core::Client::UI::ModelBase::Create<TeamModel>(Services);
    const auto team = Core::Client::UI::ViewModel::Create<TeamViewModel>(Services, model);
    model->Initialize();
    team->Initialize();
    ApiMsgSocialTeam::TeamInvitedS2C invitation;
    invitation.UserInfo = ShortUserInfo{.UserId = 9};
    // Two invitations wait, to teams 5 and 6. Joining 5 below settles the first, so just the one
    // to 6 may still be shown.
    for (const int id : {5, 6}) {
        invitation.TeamInfo = TeamInfo{.TeamId = id};
        PushTeam(invitation);
    }
    JoinTeam({77}); // 5, by its code
    // With no features the invitation waits; with Squads it opens; with still more features on,
    // the same window mustn't open a second time. Hence the count stays at 1 in the last two
    // rounds.
    for (const int features : {0, static_cast<int>(FeatureCodes::Squads), 0xFFFF}) {
        Entry.AvailableFeatures = static_cast<FeatureCodes>(features);
        Push();
        Pass(0.2);
        const auto windows = std::ranges::count_if(Screens->All, [](const auto& screen) {
            return screen->Class().ShortName() == "TeamInvitationViewModel";
        });
        EXPECT_EQ(windows, features ? 1 : 0) << features;
    }
    EXPECT_EQ(Core::As<TeamInvitationModel>(Screens->All.back()->GetModel())->TeamId(), 6);
    model->Dispose();
}

TEST_F(SocialTest, ATeamIsOpenedOrClosed) {
    using enum TeamConfigFlag;
    struct Case {
        int Flags;
        bool IsPublic;
        TeamConfigFlag Sent;
    };
    // 31 has the bits 4 and 8, 27 lacks 4, and 19 lacks both. The team shows as public just in the
    // first case. What the tap sends doesn't follow from that alone: 27 and 19 both show as not
    // public, yet 27 is sent PresetOpen and 19 PresetClosed.
    for (const auto& [flags, isPublic, sent] :
         {Case{31, true, PresetClosed}, Case{27, false, PresetOpen}, Case{19, false, PresetClosed}}) {
        JoinTeam({77}, static_cast<TeamConfigFlag>(flags));
        const auto window = Open<TeamChangeTypeViewModel>();
        EXPECT_EQ(window->IsTeamPublic(), isPublic) << flags;
        window->ChangeTeamTypeButtonClickHandler();
        EXPECT_EQ(Server->Last<ApiSocialTeamC2S>()->Msg.As<ApiMsgSocialTeam::SetConfigC2S>()->Flags, sent)
            << flags;
        // The window closes on the tap itself, without waiting for an answer.
        EXPECT_FALSE(window->IsInitialized());
    }
}

TEST_F(SocialTest, TeamsOfBeforeHaveTwoOrders) {
    using enum Common::Entities::Social::TeamRuntimeStatus;
    using Common::Entities::Social::TeamStatusInfo;
    ApiMsgSocialTeam::ClientModelInitS2C history;
    history.Teams = Core::New;
    // 5 becomes the current team and 6 the one he is invited to. Both have rank 0, so any place
    // near the top is not owed to rank.
    for (const auto& [id, rank] :
         {std::pair(5, 0), std::pair(6, 0), std::pair(1, 5), std::pair(2, 9), std::pair(3, 7)})
        history.Teams.push_back(Common::Entities::Social::UserTeamHistoryEntryDto{
            .TeamId = id, .TeamCode = fmt::format("T{}", id), .Size = 4, .ComputedRank = rank});
    PushTeam(history);
    JoinTeam({77});
    ApiMsgSocialTeam::TeamInvitedS2C invitation;
    invitation.TeamInfo = TeamInfo{.TeamId = 6};
    invitation.UserInfo = ShortUserInfo{.UserId = 9};
    PushTeam(invitation);
    // Each window asks for the statuses when it opens, so this is called after each Open. Teams 5
    // and 6 are left out of the answer.
    const auto answer = [&] {
        ApiMsgSocialTeam::GetTeamHistoryStatusInfoS2C status;
        status.Teams = Core::New;
        status.Teams[1] = TeamStatusInfo{2, InMeta};
        status.Teams[2] = TeamStatusInfo{3, InBattle};
        status.Teams[3] = TeamStatusInfo{2, InMeta};
        Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(status));
    };
    const auto codes = [](const auto& teams) {
        std::string all;
        for (const auto& team : teams) all += team->TeamCode();
        return all;
    };
    const auto create = Open<TeamCreateViewModel>();
    answer();
    // The current team stands first, then the number in the status answer decides: T2 has 3, T1
    // and T3 have 2, T6 has none. Rank plays no part, or T3 with 7 would stand before T1 with 5.
    EXPECT_EQ(codes(create->Teams()), "T5T2T1T3T6");
    const auto group = Open<TeamAndFriendViewModel>()->TeamsGroup();
    answer();
    // Here the invitation comes right after the current team. Then teams in the menu go before
    // those in battle, by falling rank: T3 with 7, T1 with 5, and last T2, in battle in spite of
    // its 9.
    EXPECT_EQ(codes(group->Teams()), "T5T6T3T1T2");
    EXPECT_EQ(group->TeamCodeLabel(), "T5");
    EXPECT_FALSE(group->IsJoinButtonActive()) << "he is in it";
    // A change that carries an id and no entry means the team has left the history. It was the
    // selected one, so the selection passes to the next, T6.
    ApiMsgSocialTeam::TeamHistoryEntryChangedS2C gone;
    gone.TeamId = 5;
    PushTeam(gone);
    EXPECT_EQ(group->TeamCodeLabel(), "T6");
}

TEST_F(SocialTest, ACodeLeadsIntoATeam) {
    const auto window = Open<TeamCreateEnterCodeViewModel>();
    // The code is typed in small letters and must go out in capitals.
    window->SetCodeInput("ab12");
    window->JoinClickHandler();
    EXPECT_EQ(Server->Last<ApiSocialTeamC2S>()->Msg.As<ApiMsgSocialTeam::JoinTeamC2S>()->TeamCode.String(),
              "AB12");
    // Even a refusal closes the window.
    ApiMsgSocialTeam::JoinTeamS2C refusal;
    refusal.Result = Service::TeamJoinResponseCode::TeamIsFull;
    Server->Reply<ApiSocialTeamC2S>(Wrap<ApiSocialTeamS2C>(refusal));
    EXPECT_FALSE(window->IsInitialized());

    // Opened before he joins, so the buttons must look at the team of this moment and not at what
    // held on opening. Neither tap may tell an event or close the window.
    const auto create = Open<TeamCreateViewModel>();
    JoinTeam({77});
    const int before = Told<Analytics::GameViewEventSocialTeamJoinButtonClick>();
    create->CreateTeamClickHandler();
    create->JoinRandomButtonClickHandler();
    EXPECT_EQ(Told<Analytics::GameViewEventSocialTeamJoinButtonClick>(), before) << "he is in a team";
    EXPECT_TRUE(create->IsInitialized());
}

TEST_F(SocialTest, FiguresOfAPlayer) {
    struct Case {
        int Victories, Battles;
        const char* Rate;
    };
    // One decimal is kept: 4 of 7 is 57.14 and gives "57.1%". No victories give a bare "0%", and
    // so do no battles, where there is nothing to divide by.
    for (const auto& [victories, battles, rate] :
         {Case{4, 7, "57.1%"}, Case{1, 3, "33.3%"}, Case{1, 1, "100.0%"}, Case{0, 5, "0%"}, Case{0, 0, "0%"}})
        EXPECT_EQ(Profile::WinRate({.Battles = battles, .Victories = victories}), rate);
}

TEST_F(SocialTest, AnotherProfileIsToldOfOnceItIsThere) {
    const auto screen = Open<Profile::OtherProfileViewModel>();
    const auto model = Core::As<Profile::OtherProfileModel>(screen->GetModel());
    // This only asks for the profile. The event waits for the answer, so a profile that never
    // comes isn't told of.
    model->SetUser(9);
    EXPECT_EQ(Told<Analytics::GameViewEventProfileScreenAppear>(), 0);
    GetAnotherUserProfileS2C answer;
    answer.Status = StatusCode::Ok;
    // League 99 lies above the top one, and the label must fall back to the top league, not name
    // one that doesn't exist.
    answer.Profile = Common::Entities::Profile::UserProfileStatsEntry{
        .Id = 9, .UserCode = "MUR9", .Name = "Nelly", .MaxChampLeague = 99};
    Server->Reply<GetAnotherUserProfileC2S>(answer);
    EXPECT_EQ(Told<Analytics::GameViewEventProfileScreenAppear>(), 1);
    EXPECT_EQ(screen->Player()->UserName(), "Nelly");
    EXPECT_EQ(screen->Figures()->LeagueLabel(),
              fmt::format("LEAGUE_{}_HEADER", model->Championships->TopLeagueId()));
    // The label changes at once; no answer from the server is played here.
    screen->AddFriendClickHandler();
    EXPECT_EQ(screen->FriendButtonLabel(), "PROFILE_FRIEND_REQUEST_SENT_BUTTON");
    screen->CopyProfileIdClickHandler();
    EXPECT_EQ(Others.Clipboard->Text, "MUR9");

    // The same screen is given another player. The answer has no Ok status and no profile, so the
    // screen closes.
    model->SetUser(10);
    Server->Reply<GetAnotherUserProfileC2S>(GetAnotherUserProfileS2C());
    EXPECT_FALSE(screen->IsInitialized()) << "there is no such profile";
}

TEST_F(SocialTest, TheAvatarLookedAtLastIsWorn) {
    // He wears 8000 and owns 8001 too, without having looked at it, so both the card and its tab
    // are marked as new.
    Entry.AvatarId = 8000;
    Entry.AvatarIds = {8001};
    Push();
    const auto screen = Open<Profile::ChangeAvatarViewModel>();
    const auto card = [&](int id) {
        return *std::ranges::find(screen->Avatars(), id,
                                  [](const auto& avatar) { return avatar->AvatarId(); });
    };
    EXPECT_TRUE(screen->IsFreeTabNew());
    EXPECT_TRUE(card(8001)->IsNew());
    // The tap selects the avatar and clears both marks, but mustn't send anything yet.
    card(8001)->ClickHandler();
    EXPECT_FALSE(screen->IsFreeTabNew());
    EXPECT_FALSE(card(8001)->IsNew());
    EXPECT_EQ(screen->SelectedAvatar()->AvatarId(), 8001);
    // The choice is sent when the model goes, once, however many cards were looked at before. The
    // answer comes later still, so telling the event can't depend on the screen.
    screen->GetModel()->SafeDispose();
    ASSERT_EQ(Server->Count<SetAvatarC2S>(), 1);
    EXPECT_EQ(Server->Last<SetAvatarC2S>()->AvatarId, 8001);
    SetAvatarS2C answer;
    answer.Status = StatusCode::Ok;
    Server->Reply<SetAvatarC2S>(answer);
    EXPECT_EQ(Told<Analytics::GameViewEventProfileAvatarSelect>(), 1) << "also when the screen has gone";

    const auto again = Open<Profile::ChangeAvatarViewModel>();
    // Avatars of the pass can be selected to look at, but leaving with one he may not wear sends
    // nothing, and the count stays at 1.
    again->MurblePassTabClickHandler();
    again->Avatars()[0]->ClickHandler();
    EXPECT_FALSE(again->SelectedAvatar()->IsAvailable());
    again->GetModel()->SafeDispose();
    EXPECT_EQ(Server->Count<SetAvatarC2S>(), 1) << "he has no pass";
}

TEST_F(SocialTest, StylesLeadToWhereTheyComeFrom) {
    Entry.NameStyleId = 8200;
    Push();
    const auto screen = Open<Registration::RegistrationViewModel>();
    // Taps a style and gives the name of the topmost screen. If the tap opens nothing, that is the
    // registration window itself.
    const auto tap = [&](int id) {
        const auto& styles = screen->NameStyles();
        (*std::ranges::find(styles, id, [](const auto& style) {
            return style->UserNameThemeId();
        }))->ClickHandler();
        return std::string(Screens->All.back()->Class().ShortName());
    };
    // The style decides where the tap leads: his own leads nowhere, 8201 and 8203 to the shop once
    // that feature is on, and 8202 to a message even then.
    EXPECT_EQ(tap(8200), "RegistrationViewModel") << "it is his already";
    EXPECT_EQ(tap(8203), "InfoMessageViewModel") << "the shop is still closed";
    Entry.AvailableFeatures = Common::Definitions::Enums::FeatureCodes::Shop;
    Push();
    EXPECT_EQ(tap(8203), "ShopViewModel");
    EXPECT_EQ(tap(8201), "ShopViewModel");
    EXPECT_EQ(tap(8202), "InfoMessageViewModel");
}

TEST_F(SocialTest, ASecondNewNameCostsGold) {
    using Common::Definitions::Enums::ResourceType;
    Entry.AvailableFeatures = Common::Definitions::Enums::FeatureCodes::Shop;
    const auto screen = Open<Registration::RegistrationViewModel>();
    screen->SetNameInput("Roland");
    struct Case {
        int Changes, Gold;
        const char* Price;
        int Requests;
    };
    // The requests add up over the rounds: the free change and the one paid with 50 send one each,
    // and 40 gold against a price of 50 sends none, so the count stays at 2 and the shop opens.
    for (const auto& [changes, gold, price, requests] :
         {Case{0, 0, "PROFILE_NAME_FREE", 1}, Case{1, 50, "50", 2}, Case{1, 40, "50", 2}}) {
        // In spite of its name this counts changes already made: 0 means the next is free, 1 means
        // it costs gold.
        Entry.AdRewards->FreeNameChangesCount = changes;
        Entry.Resources[ResourceType::ZidaDurudud] = gold;
        Push();
        EXPECT_EQ(screen->PriceLabel(), price);
        screen->ChangeNameClickHandler();
        EXPECT_EQ(Server->Count<ApiAdsC2S>(), requests) << gold;
    }
    EXPECT_EQ(Screens->All.back()->Class().ShortName(), "ShopViewModel") << "40 are too few";
}

TEST(ReferralLadderTest, ClaimedOnesStayUntilMonday) {
    using namespace Client::UI::Models::ReferralBonus;
    using Common::Entities::ReferralBonuses::ReferralBonusActivationEntry;
    ReferralBonusEntry entry;
    const auto come = [&](int64_t user, Core::DateTime date, bool isReceived) {
        entry.OwnCodeActivations[user] =
            ReferralBonusActivationEntry{.CreatedAt = date, .IsReceived = isReceived};
    };
    // 5 was claimed on a Friday, in the week before; 7 on the Tuesday of the week looked at; 9 is
    // older than both but not claimed yet.
    come(5, {2024, 3, 1, 0, 0, 0}, true);
    come(7, {2024, 3, 5, 0, 0, 0}, true);
    come(9, {2024, 2, 20, 0, 0, 0}, false);
    using enum ReferralBonusRewardState;
    const Core::DateTime wednesday(2024, 3, 6, 15, 0, 0), sunday(2024, 3, 10, 23, 0, 0),
        monday(2024, 3, 11, 0, 0, 0);
    // Of the claimed ones just those of the current week stay, so 5 is gone. An unclaimed one
    // stays whatever its age, and the row is filled up to 3 steps with a locked one that has user
    // 0.
    EXPECT_EQ(LadderOf(entry, 3, wednesday),
              (std::vector<ReferralStep>{{7, Claimed}, {9, Available}, {0, Locked}}));
    // On Monday at midnight the claim of 7 falls away as well, and with 0 steps asked for nothing
    // is added.
    EXPECT_EQ(LadderOf(entry, 0, monday), (std::vector<ReferralStep>{{9, Available}}));
    EXPECT_EQ(NextWeek(wednesday), monday);
    EXPECT_EQ(NextWeek(sunday), monday);
    // Midnight on Monday already belongs to the new week, so the next one is seven days off and
    // not the same moment.
    EXPECT_EQ(NextWeek(monday), Core::DateTime(2024, 3, 18, 0, 0, 0));
}

} // namespace Game::Client::Engine::UI
