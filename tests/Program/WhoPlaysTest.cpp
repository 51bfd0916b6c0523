/*
 * Starts the program several times against one local service, whose player data outlives each
 * start, to see that consent and account are kept. One test stops at the privacy question and then
 * agrees. The other ties an account to player 1, comes back as a new player 2 and signs in with
 * the same account: he first declines the old game, is then refused while she plays, and gets it
 * once she is gone.
 */
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

/// Of a program that only stays connected.
class SilentProgram final : public Tools::GameService::Connection {
    void Write(std::vector<std::byte>) override {}
    // The attempt to take over her player must not end her connection.
    void Close() override { ADD_FAILURE() << "who plays is sent away"; }
    void Abort() override {}
    void After(std::chrono::milliseconds, std::function<void()>) override {}
};

/// Before he plays: to what he agrees, and as whom he goes on.
class WhoPlaysTest : public AppStage {
protected:
    // User is already built when this body runs, and the program is launched later, so it finds
    // the variable set.
    WhoPlaysTest() { setenv("XDG_DATA_HOME", User.Path.c_str(), true); }

    static std::string Message() {
        return Find("Canvas/Messages/MessageBox/Window/Message")->Get<Kit::Label>()->Text();
    }
    /// In the menu of the hub; then he agrees.
    void SignsIn() {
        Frames(8);
        // Called several times in one test, and the menu may still be open from before.
        if (!Find("Canvas/Hub/TitleScreen/SideMenu/Body")->IsActiveInScene())
            Tap("Canvas/Hub/TitleScreen/Menu");
        Frames(8);
        Tap("Canvas/Hub/TitleScreen/SideMenu/Body/Slide/Menu/Entries/Account");
        Frames(4);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
        Frames(4);
    }
    /// Another program of the same user.
    void StartsAnotherProgram() {
        // Stopped first, so that it can't write its files again after they are deleted. Without
        // them the next start is a new player; the User folder stays.
        Program.reset();
        for (const auto& file : std::filesystem::directory_iterator(Folder.Path))
            if (file.is_regular_file()) std::filesystem::remove(file);
        ConnectTo(Local->Web().Address());
    }

    const Core::TempFolder User;
};

TEST_F(WhoPlaysTest, NobodyComesToTheHubWithoutAgreeing) {
    constexpr auto Question = "Canvas/Messages/PrivacyPolicy";
    SeesPrivacyPolicy = true;
    Program->Launch();
    ASSERT_TRUE(PlayUntil([] { return bool(Find(Question)); }));
    // The condition never holds, so this waits out the limit, in which the hub must not appear.
    PlayUntil([] { return false; }, 2);
    SavePicture("program/privacy.png");
    EXPECT_FALSE(Find(TitleScreen));
    ASSERT_TRUE(TapUntilGone(std::string(Question) + "/Window/Accept"));
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta); }));
    Local->Do([&] {
        EXPECT_EQ(Local->Player.Profile.PrivacyPolicyVersion, Tools::GameService::PrivacyPolicyVersion);
    });
    ConnectTo(Local->Web().Address());
    EXPECT_TRUE(ReachesTheHub()) << "he is asked once";
}

TEST_F(WhoPlaysTest, AnAccountLeadsBackToItsPlayer) {
    Local->ChangePlayer([](auto& player) { player.Profile.Name = "Ann"; });
    ASSERT_TRUE(ReachesTheHub());
    SignsIn();
    Local->Do([&] { ASSERT_EQ(Local->Player.Accounts.size(), 1u); });

    StartsAnotherProgram();
    ASSERT_TRUE(ReachesTheHub());
    const auto own = [&] {
        return Program->Services().Resolve<UserProfile::UserProfileController>()->ProfileId();
    };
    EXPECT_EQ(own(), 2);
    SignsIn();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    Frames(4);
    SavePicture("program/play_as_him.png");
    EXPECT_EQ(Message(),
              "This account belongs to Ann with 0 battles. If you go on with that game, the present "
              "one is lost.");
    // In this message button 1 declines and button 0 goes on, whereas in SignsIn() button 1
    // agrees.
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    Frames(4);
    EXPECT_EQ(own(), 2) << "he stays";
    const auto agree = [&] {
        SignsIn();
        ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
        Frames(4);
        Tap("Canvas/Messages/MessageBox/Window/Buttons", 0);
    };
    auto ann = std::make_shared<SilentProgram>();
    // From here until ann is reset, player 1 counts as playing.
    Local->Do([&] { ASSERT_TRUE(Local->SignIn(*ann, Local->Players.NewKey(Local->Player))); });
    // An ASSERT inside the lambda leaves only the lambda; this macro ends the test as well.
    ASSERT_NO_FATAL_FAILURE(agree());
    ASSERT_TRUE(
        PlayUntil([&] { return Program->ShowsMessage() && Message().starts_with("You can't change"); }));
    Frames(4);
    SavePicture("program/ann_plays.png");
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 0);
    Frames(4);
    EXPECT_EQ(own(), 2) << "she plays";
    Local->Do([&] { ann.reset(); });
    ASSERT_NO_FATAL_FAILURE(agree());
    EXPECT_TRUE(PlayUntil([&] { return own() == 1 && ShowsRoom(Rooms::RoomTypeCode::Meta); }));
    // A new start shows that the choice was kept.
    ConnectTo(Local->Web().Address());
    ASSERT_TRUE(ReachesTheHub());
    EXPECT_EQ(own(), 1) << "from now on";
}

} // namespace Code
