/*
 * Takes pictures of the social screens at three widths and checks that the texts on them have
 * enough room. The constructor feeds a profile and codes into the shared services; each test then
 * brings in friends, teams or a stranger's profile and opens a view model. Look plays frames,
 * saves the pictures and measures the labels. LookAt wraps this for screens that need nothing but
 * opening, and clears them away afterwards. Data goes in before the screen is shown, except where
 * a view model has to be handed it directly.
 */
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "Kit/Ui/Label.h"
#include "tests/Code/Crowd.h"
#include "tests/Code/PicturedScreens.h"
#include "tests/Game/Client/Engine/UI/SocialServices.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using namespace Game::Common::Protocol;
using Service::ApiMsgSocialTeam;

/// Everybody has a name of twelve wide letters. Pictures lie below build/social/.
class SocialPictureTest : public PicturedScreens {
protected:
    // Entry gets its wide name first and then travels as a message from the server. The codes do
    // not come with it and are set on the services that hold them.
    SocialPictureTest() {
        Entry.Name = "WWWWWWWWWWWW";
        Entry.CountryCode = "gb";
        ChangeProfileS2C news;
        news.Profile = Entry;
        Server->Receive(news);
        Others.Friends->SetMyUserCode("MUR77");
        Services.Resolve<UserProfile::UserRuntimeProfile>()->SetUserCode("MUR77");
        Services.Resolve<UserProfile::ReferralBonusStateModel>()->Initialize("MURBLE77", 3);
    }
    // Wraps the news as a team event, so that one call serves each kind of team message.
    template <class T> void PushTeam(const T& news) { Server->Receive(Wrap<ApiSocialTeamEvent>(news)); }
    // Puts the player into a team of four slots, of which the given number are taken. The first
    // member has the id 77, the same as LeaderId, and the others count on from 1, so four members
    // are 77, 1, 2 and 3. More than four would not agree with SlotCount.
    void JoinTeam(int members) {
        ApiMsgSocialTeam::TeamJoinedS2C joined;
        joined.Info = Service::TeamInfo{.TeamId = 5,
                                        .TeamCode = "TEAM77",
                                        .SlotCount = 4,
                                        .LeaderId = 77,
                                        .ConfigFlags = Service::TeamConfigFlag::PresetOpen};
        joined.Slots = Core::New;
        for (int i = 0; i < members; ++i) {
            auto user = WideUser(i == 0 ? 77 : i);
            auto look = Entry.ToBattleProfile();
            // The look is made from Entry for each member, so without this line all of them would
            // carry the id of Entry.
            look.Id = user.UserId;
            // The status goes round in threes: four members get 0, 1, 2 and 0 again.
            joined.Slots.push_back(Service::TeamMemberInfo{
                .ShortInfo = user, .Profile = look, .Status = static_cast<Service::TeamMemberStatus>(i % 3)});
        }
        PushTeam(joined);
    }
    /// A picture in each shape, in which all that is written has its room.
    void Look(const std::string& name, const std::string& screen) {
        // ASSERT_TRUE further down ends only this method, so a test that calls it goes on to its
        // next screen.
        Play(6);
        // The width of 1280 comes last, so what a test opens next starts at that width.
        for (const int width : {960, 1680, 1280}) {
            Kit::Drawing::SetScreen(Kit::SdlScreen::Memory(width, 720));
            // Frames at the new width have to pass first, so that the picture and the measured
            // sizes belong to it.
            Play(2);
            SavePicture(fmt::format("social/{}_{}.png", name, width));
            ASSERT_TRUE(Find(screen)) << screen;
            for (const auto& label : Find(screen)->GetAllBelow<Kit::Label>()) {
                // Hidden labels are passed over, and so are those that say they shorten their
                // text, as they may want more than they get.
                if (!label->Object()->IsActiveInScene() || label->Shortens()) continue;
                // The wanted size is asked for at the width of the room, so a text that wraps
                // shows its lack of room in the height. One unit too wide and six too high are let
                // pass: in a room of 200 x 40 a text of 201 x 46 is fine, and one of 202 x 40 is
                // not.
                const auto room = label->Rectangle()->Size(),
                           wanted = label->PreferredSize(label->Text(), room.X);
                EXPECT_TRUE(wanted.X <= room.X + 1 && wanted.Y <= room.Y + 6)
                    << name << ' ' << width << ": " << label->Object()->Path() << ": " << label->Text() << ' '
                    << wanted.X << " x " << wanted.Y << " in " << room.X << " x " << room.Y;
            }
        }
    }
    template <class TScreen> void LookAt(const std::string& name, const std::string& screen) {
        const auto model = Manager->ShowView<TScreen>();
        ASSERT_TRUE(model) << name;
        Look(name, screen);
        // This is reached even when a check in Look has failed, so the next screen does not open
        // on top of this one. The frame after it lets the removal take effect.
        model->SafeDispose();
        Play(1);
    }

    // As a member it is built before the constructor's body runs, which already uses
    // Others.Friends.
    const Game::Client::Engine::UI::SocialServices Others{Services};
};

// Goes through the window twice, first with nobody and then with plenty. The number 50 gives 50
// requests, a friend hint and 50 / 4 = 12 teams in the history; 0 gives empty lists. The empty
// round has to come first, because nothing here takes the hint back once it is set.
TEST_F(SocialPictureTest, NobodyAndEverybodyHasRoom) {
    using Screens::Teams::TeamAndFriendGroupTab;
    const std::string window = "Canvas/Pages/TeamAndFriend";
    for (const int friends : {0, 50}) {
        Others.Friends->SetFriends(Crowd(friends));
        Social::UserList users;
        for (int i = 0; i < friends; ++i)
            users.push_back(Core::Make<Social::ShortUserInfoRx>(WideUser(100 + i)));
        Others.Friends->SetInvitesIn(users);
        if (friends) Others.Friends->SetFriendHint(WideFriend(60));
        ApiMsgSocialTeam::ClientModelInitS2C history;
        history.Teams = Core::New;
        // Ids count from 1 and ranks from 0, so the twelve teams have the ids 1 to 12 and the
        // ranks 0 to 11.
        for (int i = 0; i < friends / 4; ++i)
            history.Teams.push_back(Service::UserTeamHistoryEntryDto{
                .TeamId = i + 1, .TeamCode = "WWWWWW", .Size = 4, .ComputedRank = i});
        PushTeam(history);
        const auto model = Manager->ShowView<Screens::Teams::TeamAndFriendViewModel>();
        ASSERT_TRUE(model);
        for (const auto tab : {TeamAndFriendGroupTab::Friends, TeamAndFriendGroupTab::Requests,
                               TeamAndFriendGroupTab::Teams}) {
            model->SetCurrentTab(tab, Screens::Teams::TeamAndFriendOpenPlace::ChangeTab);
            // Without friends the history is empty too and there is no item 0 to select.
            if (friends && tab == TeamAndFriendGroupTab::Teams)
                model->TeamsGroup()->Select(model->TeamsGroup()->Teams.Items()[0]->Source());
            Look(fmt::format("{}_{}", Core::NameOf(tab), friends), window);
        }
        model->Dispose();
        Play(1);
        LookAt<Screens::Teams::TeamCreateViewModel>(fmt::format("create_{}", friends),
                                                    "Canvas/Pages/TeamCreate");
    }
}

// Shows the hub anew for each size of team, always after the message that the team was joined. The
// team of four comes last and no message takes it away, so the windows after the loop open while
// the player is in it.
TEST_F(SocialPictureTest, TheTeamStandsOnTheSquare) {
    Others.Friends->SetFriends(Crowd(5));
    for (const int members : {1, 4}) {
        JoinTeam(members);
        const auto hub = Manager->ShowView<Screens::TitleScreen::TitleScreenViewModel>();
        Play(20);
        Look(fmt::format("team_{}", members), "Canvas/Hub/TitleScreen/TeamPlace");
        hub->Dispose();
        Play(1);
    }
    LookAt<Screens::Teams::TeamInviteViewModel>("invite", "Canvas/Stack/TeamInvite");
    LookAt<Screens::Teams::TeamChangeTypeViewModel>("type", "Canvas/Stack/TeamChangeType");
    const auto invitation = Manager->ShowView<Screens::Teams::TeamInvitationViewModel>();
    // The invitation is handed over after the view is shown. The frames that Look plays first
    // bring it onto the screen.
    invitation->SetInvite({WideUser(3), Service::TeamInfo{.TeamId = 9}});
    Look("invitation", "Canvas/Messages/TeamInvitation");
}

// Screens that live on the services alone go through LookAt. The profile of another player needs
// its entry set after opening, and the share window is opened by ShareInvite, so both of them call
// Look directly.
TEST_F(SocialPictureTest, WhoIsWho) {
    LookAt<Screens::Teams::TeamCreateEnterCodeViewModel>("code", "Canvas/Stack/TeamCode");
    LookAt<Screens::Teams::TeamAndFriendAddFriendByIdViewModel>("add", "Canvas/Stack/AddFriend");
    LookAt<Screens::Profile::ProfileViewModel>("profile", "Canvas/Pages/Profile");
    LookAt<Screens::Profile::ChangeAvatarViewModel>("avatars", "Canvas/Pages/ChangeAvatar");
    LookAt<Screens::Registration::RegistrationViewModel>("name", "Canvas/Stack/ChangeName");
    LookAt<Screens::ReferralBonus::ReferralBonusViewModel>("referral", "Canvas/Pages/ReferralBonus");
    const auto other = Manager->ShowView<Screens::Profile::OtherProfileViewModel>();
    ASSERT_TRUE(other);
    other->SetEntry(Game::Common::Entities::Profile::UserProfileStatsEntry{.Id = 9,
                                                                           .UserCode = "MUR9",
                                                                           .Name = "WWWWWWWWWWWW",
                                                                           .AvatarId = 8003,
                                                                           .CountryCode = "fr",
                                                                           .BattleCount = 12345,
                                                                           .BattleWinCount = 6789,
                                                                           .TotalReputationMax = 12000,
                                                                           .UnlockedCharacters = 12});
    Look("other", "Canvas/Pages/OtherProfile");
    other->SafeDispose();
    Screens::Share::ShareInvite(*Manager, Screens::Share::SharePlacement::FriendCode, "MUR77");
    Look("share", "Canvas/Stack/Share");
}

} // namespace Code
