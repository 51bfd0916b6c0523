#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Program/Doors.h"
#include "tests/Program/Stroller.h"

namespace Code {

using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;

/// Presses every button that can be reached from the hub, and goes back from wherever it leads.
class WaysTest : public Stroller {
protected:
    WaysTest() : Stroller(5, 1) {
        Local->ChangePlayer([](auto& player) {
            player.Profile.AvailableFeatures = static_cast<FeatureCodes>(0xFFFF);
            for (const auto purse :
                 {ResourceType::Vudovaz, ResourceType::ZidaDurudud, ResourceType::DiverOdodadu})
                player.Profile.Resources[purse] = 100'000;
        });
    }

    /// What it takes to come to a screen: the buttons to press, from the hub on.
    using Way = std::vector<std::string>;

    /// All that a finger can press, each kind once.
    static Way Buttons() {
        Kit::Drawing::Arrange();
        Way found;
        for (const auto& button : Kit::Scene::FindAll<Kit::Button>()) {
            const auto path = button->Object()->Path();
            if (button->CanInteract() && IsInFront(*button->Object()) &&
                std::ranges::find(found, path) == found.end())
                found.push_back(path);
        }
        return found;
    }
    /// False when no finger gets there.
    bool Press(const std::string& path) {
        Kit::Drawing::Arrange();
        for (const auto& button : Kit::Scene::FindAll<Kit::Button>())
            if (button->Object()->Path() == path && button->CanInteract() && IsInFront(*button->Object())) {
                TapOn(*button->Object());
                Frames(10);
                return true;
            }
        return false;
    }
    /// What a player has got wants to be looked at, and a message to be answered.
    void PassRewards() {
        for (int i = 0; i < 60 && Find("Canvas/Stack/RewardSeries"); ++i) {
            Tap("Canvas/Stack/RewardSeries");
            Frames(4);
        }
    }
    /// How many steps it took; far too many when there is no way.
    int GoHome() {
        for (int steps = 0; steps < 12; ++steps) {
            PassRewards();
            if (Front() == TitleScreen) return steps;
            GoBack();
        }
        return 99;
    }
    bool Follow(const Way& way) {
        if (GoHome() == 99) return false;
        for (const auto& button : way) Press(button);
        return true;
    }
    static std::string Say(const Way& way) {
        std::string text = "hub";
        for (const auto& step : way) text += " > " + step.substr(step.find('/') + 1);
        return text;
    }
    /// They leave the hub.
    static bool IsExit(const std::string& button) {
        return button.ends_with("TitleScreen/Battle") || button.ends_with("/GoToBattle");
    }
};

TEST_F(WaysTest, EachLeadsBackToWhereItBegan) {
    ASSERT_TRUE(BeginsInTheHub());
    Frames(30);
    std::map<std::string, Way> ways = {{TitleScreen, {}}};
    std::vector<std::string> toVisit = {TitleScreen};
    int pressed = 0;
    for (size_t i = 0; i < toVisit.size(); ++i) {
        const auto screen = toVisit[i];
        const auto way = ways[screen];
        ASSERT_TRUE(Follow(way)) << Say(way);
        if (Front() != screen) continue; // it was there once
        for (const auto& button : Buttons()) {
            if (IsExit(button)) continue;
            if (Front() != screen) {
                ASSERT_TRUE(Follow(way)) << Say(way);
                if (Front() != screen) break;
            }
            auto there = way;
            there.push_back(button);
            SCOPED_TRACE(Say(there));
            const auto errors = Errors().size();
            ++pressed;
            if (!Press(button)) { // a menu lies over it, or it is gone
                GoBack();
                if (!Press(button)) continue;
            }
            const auto lines = Errors();
            for (size_t e = errors; e < lines.size(); ++e)
                if (lines[e].find("clipboard") == std::string::npos)
                    ADD_FAILURE() << lines[e]; // there is none in memory
            if (!IsInHubRoom()) {
                Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::Meta);
                ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta); }));
                continue;
            }
            PassRewards();
            const auto next = Front();
            if (next == screen) continue;
            if (next == "nothing") ADD_FAILURE() << "nothing has the focus";
            if (const auto known = ways.find(next);
                known != ways.end() && known->second.size() < there.size() &&
                std::ranges::equal(known->second, std::span(there).first(known->second.size())))
                continue; // the button leads back itself
            if (ways.emplace(next, there).second) toVisit.push_back(next);
            GoBack();
            PassRewards();
            const bool isWindow = screen.starts_with("Canvas/Stack") || screen.starts_with("Canvas/Messages");
            const bool hadMore = Front() == next; // rewards, or what lay on the page
            if (!isWindow && !hadMore)
                EXPECT_EQ(Front(), screen) << "one step back from " << next; // pages end windows
            EXPECT_LE(GoHome(), 3);
        }
    }
    EXPECT_GT(pressed, 120);
}

/// News that can come at any time, and what the player finds then: the screen on which he was.
TEST_F(WaysTest, NothingThatComesLosesAPage) {
    using namespace Game::Common::Protocol;
    constexpr const char* Invitation = "Canvas/Messages/TeamInvitation";
    Clock.GoTo(Core::DateTime(2024, 12, 28)); // one of these midnights ends the season, too
    ASSERT_TRUE(BeginsInTheHub());
    Frames(30);
    const auto preferences = Folder.Path / "preferences.json";
    int team = 10;
    for (const auto& [name, button] : Pages) {
        SCOPED_TRACE(name);
        const Way way = {std::string("Canvas/") + button};
        ASSERT_TRUE(Follow(way));
        const auto page = Front();
        EXPECT_NE(page, TitleScreen);

        Game::Common::Protocol::Service::ApiMsgSocialTeam::TeamInvitedS2C news;
        news.TeamInfo = Game::Common::Entities::Social::TeamInfo{.TeamId = ++team};
        news.UserInfo = Game::Common::Entities::Social::ShortUserInfo::Default(1000 + team);
        Local->Send(Wrap<ApiSocialTeamEvent>(news));
        EXPECT_TRUE(PlayUntil([&] { return Front() == Invitation; }));
        Press(std::string(Invitation) + "/Window/Close");
        EXPECT_EQ(Front(), page) << "after an invitation";

        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(24));
        Frames(20);
        PassRewards();
        EXPECT_TRUE(IsInHubRoom()) << "after midnight";
        EXPECT_NE(Front(), "nothing") << "after midnight";
        EXPECT_LE(GoHome(), 6) << "after midnight, which brings results";

        // Nothing can be stored any more.
        std::filesystem::remove_all(preferences);
        std::filesystem::create_directories(preferences / "full");
        EXPECT_TRUE(Follow(way));
        EXPECT_EQ(Front(), page) << "with a full disk";
        EXPECT_LE(GoHome(), 3) << "with a full disk";
        std::filesystem::remove_all(preferences);
    }
}

TEST_F(WaysTest, ALostConnectionEndsInTheHub) {
    ASSERT_TRUE(ReachesTheHub());
    auto settings = SettingsForReturn();
    for (const auto* button :
         {"Canvas/Top/TopControls/Bar/Purses/Soft/Plus", "Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body"}) {
        SCOPED_TRACE(button);
        Frames(20);
        Press(button);
        EXPECT_NE(Front(), TitleScreen);
        Local.reset();
        ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
        Local = std::make_unique<Service>(settings);
        AnswerMessage();
        ASSERT_TRUE(
            PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta) && Front() == TitleScreen; }));
    }
}

} // namespace Code
