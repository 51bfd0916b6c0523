/*
 * Checks when a match for the flag tells the player something: that someone is close to winning,
 * or that the flag has been taken. The tests change the results or the owner of the flag, run a
 * tick and count the banners among the recorded events.
 */
#include "Game/Client/Engine/Fight/MatchView/MatchMessages.h"

#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::Fight::MatchView {

/// A match for the flag, which ten points win.
class MatchMessagesTest : public PlayersStage {
protected:
    MatchMessagesTest() : PlayersStage(false, false) {
        Common::Definitions::Models::GameModes::FlagCaptureConfig config;
        config.VudovazToCollect = 10;
        Domain().Get<MatchStaticParameters>()->Config = std::move(config);
        Flag = &Entities().Create<Client::Fight::GameModes::Logics::FlagCaptureGameModeLogic>();
        Entities().Create<MatchMessages>();
    }
    // Nothing empties the events in these tests, so this is a running total: 1 after a drop means
    // that no banner was added.
    int Banners() const {
        return static_cast<int>(std::ranges::count_if(Events->All, [](const auto& event) {
            return event.template As<Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage>();
        }));
    }

    Client::Fight::GameModes::Logics::FlagCaptureGameModeLogic* Flag;
};

TEST_F(MatchMessagesTest, EachIsToldOfOnceWhenHeIsCloseToWinning) {
    const auto results = AddPlayer(2, 2, 6101, {}).Profile()->Results();
    // With 10 to collect, 7 is too few and 8 brings the banner. Falling back to 7 and reaching 8
    // again must not bring another, so the total stays at 1.
    for (const auto& [score, banners] : {std::pair(7, 0), {8, 1}, {7, 1}, {8, 1}}) {
        results->SetTransferredVudovaz(score);
        Tick();
        EXPECT_EQ(Banners(), banners) << score;
    }
}

TEST_F(MatchMessagesTest, WhoComesLateIsToldOnceTheOwnerIsKnown) {
    auto& player = AddPlayer(2, 2, 6101, {});
    const auto profile = player.Profile();
    player.SetProfile({}); // the snapshot links it later
    Flag->SetFlagOwner(player);
    Tick();
    // The flag has an owner but his profile is not linked yet, so the message has to wait and must
    // not be lost.
    EXPECT_EQ(Banners(), 0);
    player.SetProfile(profile);
    Tick();
    EXPECT_EQ(Banners(), 1);
    EXPECT_TRUE(Events->Last<GameViewEvents::GameViewEventEnemyTakeFlag>());
}

TEST_F(MatchMessagesTest, EachGrabOfTheFlagIsTold) {
    auto& player = AddPlayer(1, 1, 6101, {});
    Flag->SetFlagOwner(player);
    Tick();
    EXPECT_EQ(Banners(), 1);
    // Clearing the owner makes the second grab by the same player a change again.
    Flag->SetFlagOwner({});
    Tick();
    EXPECT_EQ(Banners(), 1) << "it has been dropped";
    Flag->SetFlagOwner(player);
    Tick();
    EXPECT_EQ(Banners(), 2);
}

} // namespace Game::Client::Engine::Fight::MatchView
