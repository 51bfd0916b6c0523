/*
 * Sets up short fights and checks what the HUD's view models make of them: player rows, visible
 * parts, banners, the clock, the goal text, the arrow and reports of idle players. A test calls
 * Start first, which begins a mode, adds four players and opens the HUD model with its view; it
 * then changes the game state or publishes an event and reads the view again. Time is moved by
 * hand, with Coroutines->Update for timed texts and reports and with Frame or Tick for the arrow
 * and its goal. Published events pile up in Events, so their counts add up over a test.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Fight/Actors/Activatables/ActivatableObject.h"
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::UI {

using namespace Client::Fight::UI::MainHUD;
using namespace Common::Definitions::Models::GameModes;
using namespace MainHUD;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Common::Base::Vector2;
using GameViewEvents::GameViewEventFinalTimerTick;

// Gives a default config with one field changed. T is deduced from the member pointer alone,
// because type_identity_t keeps the value out of the deduction; that is why a plain 25 or a braced
// list such as {3000, 2000, 1000} converts to the type of the field.
template <class Config, class T> Config With(T Config::*member, std::type_identity_t<T> value) {
    Config config;
    config.*member = std::move(value);
    return config;
}

// Players, Hud and View are empty until Start has run, so Start has to come before anything that
// reads them.
class MainHUDTest : public HudStage {
protected:
    /// With players 1 to 4, of a team each.
    template <class Mode, class Config> Mode& Start(GameModeCode code, Config config) {
        auto& mode = Begin<Mode>(code, std::move(config));
        // Ids begin at 1 and the vector at 0, so Players[0] is player 1. The HUD is seen through
        // his eyes: the clock says "Winning" when he leads and "Losing" when player 2 does.
        for (uint8_t id = 1; id <= 4; ++id) Players.push_back(&AddPlayer(id, id, 6101, {0, 0}));
        PassGameTime(0.1);
        // The HUD opens on a match that already has its players; those who join or leave later
        // have to reach it through the running game.
        Hud = Open<MainHUDModel>();
        View = Show<MainHUDViewModel>(Hud);
        return mode;
    }
    // Puts a space after each id, the last one too, so expected strings end with a space, as in "3
    // 2 1 4 ".
    std::string Order() {
        std::string ids;
        for (const auto& player : View->SortedPlayers()) ids += fmt::format("{} ", player->PlayerId());
        return ids;
    }
    std::string Parts() { return fmt::format("{}", fmt::join(View->Parts(), " ")); }
    // Counts over all recorded events, not over those since the last call. To learn what one step
    // has added, take the difference, as IdlePlayersAreReported does.
    template <class T> long Count() {
        return std::ranges::count_if(Events->All,
                                     [](const auto& event) { return event.template As<T>() != nullptr; });
    }

    std::vector<Player*> Players;
    Core::Ref<MainHUDModel> Hud;
    Core::Ref<MainHUDViewModel> View;
};

TEST_F(MainHUDTest, RowsFollowTheFight) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz,
                                    With(&BattleForMurbleConfig::VudovazToCollect, 25));
    // The pairs hold an index into Players and a score: player 1 gets 5, players 2 and 3 get 9
    // each, and player 4 gets 0. Of the two with 9 the one with the higher id stands first, hence
    // 3 before 2.
    for (const auto& [id, score] : {std::pair(0, 5), {1, 9}, {2, 9}, {3, 0}}) SetScore(*Players[id], score);
    EXPECT_EQ(Order(), "3 2 1 4 ");
    // The newcomer has no score, like player 4, and is sorted before him by the same rule for
    // ties.
    AddPlayer(5, 5, 6101, {0, 0});
    EXPECT_EQ(View->Players().size(), 5u);
    Entities().Destroy(*Players[1]);
    EXPECT_EQ(Order(), "3 1 5 4 ");
    EXPECT_EQ(Parts(), "Minimap Timer Avatar MovementStick AttackStick Perk1 RageMode");
    // Visibility is kept per part: after everything is hidden, switching one part on brings back
    // that part alone.
    Hud->ChangeHUDPartsVisibility(MainHudPartsEnum::All, false);
    Hud->ChangeHUDPartsVisibility(MainHudPartsEnum::MovementStick, true);
    EXPECT_EQ(Parts(), "MovementStick");
    // Undoes both changes at once; seven is the number of parts listed for this mode above.
    Hud->SetDefaultHudPartsVisibility();
    EXPECT_EQ(View->Parts().size(), 7u);
}

TEST_F(MainHUDTest, ModesShowTheirParts) {
    Start<CoopHotSpotGameMode>(GameModeCode::CoopHotSpot, CoopHotSpotConfig{});
    EXPECT_EQ(Parts(), "Minimap Timer MovementStick AttackStick Perk1 RageMode CoopTeamScore");
    EXPECT_FALSE(View->IsUiToggleForHeaderActive());
    // The mode is swapped under an open HUD, and the header toggle is read after the defaults have
    // been asked for again.
    Room->GameMode = GameModeCode::FlagCapture;
    Hud->SetDefaultHudPartsVisibility();
    EXPECT_TRUE(View->IsUiToggleForHeaderActive());
    // Scheme and mode are both set before the second HUD is opened. As both differ from the first
    // HUD, a part missing from the new list may be due to either of them.
    Platform->Scheme = Client::App::InputScheme::MouseAndKeyboard;
    Room->GameMode = GameModeCode::BattleNewbieKillAssist;
    const auto keys = Show<MainHUDViewModel>(Open<MainHUDModel>());
    EXPECT_EQ(fmt::format("{}", fmt::join(keys->Parts(), " ")), "Avatar Perk1 RageMode NewAccountButtons");
    EXPECT_FALSE(keys->IsUiToggleForHeaderActive());
}

TEST_F(MainHUDTest, PlayersAreCalledAsTheyLike) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    // One name looks like a localization key and the other like a rich text tag. Both must come
    // out letter by letter, neither translated nor dropped.
    for (const char* name : {"YOU_LABEL", "<size=90>"}) {
        Players[1]->Profile()->Info()->SetName(name);
        // Player 2 stands at index 2 of the view's list, though at index 1 of the fixture's: the
        // two lists are ordered differently, so an index can't be carried over.
        EXPECT_EQ(View->Players()[2]->NameValue(), name);
        const auto banners = Show<MainHUDMessageContainerViewModel>(Open<MainHUDMessageContainerModel>());
        Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage::OtherPlayerGetVudovaz(name, {}, {}));
        // A banner needs two updates to come up: one of no length after the message is published,
        // then one that lets a little time pass.
        Coroutines->Update(0);
        Coroutines->Update(0.1f);
        ASSERT_EQ(banners->Messages().size(), 1u);
        EXPECT_EQ(banners->Messages()[0]->Title(), name);
        // Each name gets a container of its own; with the first one disposed, the second message
        // finds a single listener and the count stays at one.
        banners->GetModel()->Dispose();
    }
}

TEST_F(MainHUDTest, InkOutlastsSteam) {
    using namespace Client::Fight::StatusEffectsSystem::StatusEffects;
    using Common::Fight::StatusEffectsSystem::StatusEffectType;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    Hud->SetIsVisible(true);
    auto& effects = *Players[0]->StatusEffectHolder()->StatusEffects();
    effects.Add(StatusEffectType::Ink, Entities().Create<InkStatusEffect>());
    effects.Add(StatusEffectType::Blur, Entities().Create<BlurStatusEffect>());
    EXPECT_TRUE(View->IsInkVisible() && View->IsBlurVisible());
    // Both effects cover the view at the same time, each with its own flag, so the end of one must
    // not clear the other.
    effects.Remove(StatusEffectType::Blur);
    EXPECT_TRUE(View->IsInkVisible() && !View->IsBlurVisible());
}

TEST_F(MainHUDTest, AReportStaysForThreeSeconds) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    const auto tracker = Domain().Get<Client::Fight::ActivityTracker>();
    // Player 2 kills player 1. The report shows the killer's name and, as no perk is given, does
    // not count as a kill by perk.
    tracker->PlayerDead().Call({.Victim = *Players[0]->Profile(), .Killer = *Players[1]->Profile()});
    ASSERT_EQ(View->DeathReasons().size(), 1u);
    EXPECT_EQ(View->DeathReasons()[0]->KillerNameValue(), "Player 2");
    EXPECT_FALSE(View->DeathReasons()[0]->IsKilledByPerk());
    Coroutines->Update(0);
    // The two steps lie on either side of three seconds: at 2.9 the report is still there, at 3.1
    // it is gone.
    Coroutines->Update(2.9f);
    EXPECT_EQ(View->DeathReasons().size(), 1u);
    Coroutines->Update(0.2f);
    EXPECT_EQ(View->DeathReasons().size(), 0u);
    // A death without a killer is still reported, with an icon in place of a player.
    tracker->PlayerDead().Call({.Victim = *Players[0]->Profile()});
    EXPECT_EQ(View->DeathReasons()[0]->KillerIcon(), "zombie");
    // The HUD goes while the second report is still waiting for its three seconds. The update
    // after it passes that moment, which must do no harm to a model already disposed.
    Hud->Dispose();
    Coroutines->Update(4);
}

TEST_F(MainHUDTest, TheClockCountsTheLastSecondsAloud) {
    auto& mode = Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    const auto clock = View->Timer();
    // The tenth of a second keeps the value off a whole second. 95.1 seconds read as 01:35, so the
    // clock does not round up.
    SetTimeLeft(mode, 95.1);
    EXPECT_EQ(clock->TimeValue(), "01:35");
    EXPECT_EQ(clock->State(), "Normal");
    EXPECT_EQ(Count<GameViewEventFinalTimerTick>(), 0);
    // The final timer may start long before the end, here with 95 seconds left. With no leader
    // yet, the state is neither "Winning" nor "Losing".
    mode.GameModeLogic()->SetIsFinalTimerStarted(true);
    EXPECT_EQ(clock->State(), "Attention") << "it may be a long one";
    mode.GameModeLogic()->SetLeader(*Players[0]);
    SetTimeLeft(mode, 30.1);
    EXPECT_EQ(clock->State(), "Winning");
    // As counts add up, this 1 covers everything since the start, the beginning of the final timer
    // included.
    EXPECT_EQ(Count<GameViewEventFinalTimerTick>(), 1);
    // A change of leader within the same second changes the state but must not sound a second
    // tick.
    mode.GameModeLogic()->SetLeader(*Players[1]);
    EXPECT_EQ(clock->State(), "Losing");
    EXPECT_EQ(Count<GameViewEventFinalTimerTick>(), 1);
}

TEST_F(MainHUDTest, TheLineAnnouncesANewLeaderForASecond) {
    auto& mode = Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz,
                                                 With(&BattleForMurbleConfig::VudovazToCollect, 25));
    // Reads the text anew at each call, as it is replaced while the test runs.
    const auto line = [&] { return View->PlayerTarget()->NewPlayerTargetValue(); };
    EXPECT_EQ(line(), "MAIN_HUD_PLAYER_TARGET_GET_VUDOVAZ_LABEL 25");
    mode.GameModeLogic()->SetIsFinalTimerStarted(true);
    mode.GameModeLogic()->SetLeader(*Players[1]);
    Coroutines->Update(0);
    Coroutines->Update(0.6f);
    // The second leader comes 0.6 s after the first. At the next check 1.2 s have passed since the
    // first change and 0.6 s since the second, so a timer left over from the first would already
    // have ended the announcement.
    mode.GameModeLogic()->SetLeader(*Players[0]);
    Coroutines->Update(0);
    Coroutines->Update(0.6f);
    EXPECT_TRUE(line().starts_with("MAIN_HUD_PLAYER_TARGET_CHANGING_LEADER_LABEL"))
        << "the first one is forgotten";
    // Now the second announcement is 1.2 s old and has run out. Player 1 leads, so he is told to
    // keep what he has.
    Coroutines->Update(0.6f);
    EXPECT_TRUE(line().starts_with("MAIN_HUD_PLAYER_TARGET_SAVE_VUDOVAZ_LABEL"));
}

TEST_F(MainHUDTest, NewPlayersSeeHowMuchIsMissing) {
    Start<NewbieCollectVudovazGameMode>(GameModeCode::BattleNewbieCollectVudovaz,
                                        With(&NewbieCollectVudovazConfig::VudovazToCollect, 30));
    // With 12 of 30 collected, 18 are missing and the bar is filled to 12 / 30 = 0.4.
    SetScore(*Players[0], 12);
    const auto target = View->PlayerTarget();
    EXPECT_EQ(target->NewPlayerTargetValue(), "MAIN_HUD_MATCH_PLAYER_TARGET_TUTORIAL_COLLECT_VUDOVAZ 18");
    EXPECT_FLOAT_EQ(target->TutorialProgressBarFill(), 0.4f);
    // More than the goal is possible. 35 of 30 must give 0 missing and a full bar, not -5 and more
    // than 1.
    SetScore(*Players[0], 35);
    EXPECT_EQ(target->NewPlayerTargetValue(), "MAIN_HUD_MATCH_PLAYER_TARGET_TUTORIAL_COLLECT_VUDOVAZ 0");
    EXPECT_EQ(target->TutorialProgressBarFill(), 1);
}

TEST_F(MainHUDTest, TheArrowFollowsTheFlag) {
    auto& mode = Start<FlagCaptureGameMode>(GameModeCode::FlagCapture,
                                            With(&FlagCaptureConfig::OneMurbleTimingMs, {3000, 2000, 1000}));
    const auto goal = [&] { return Hud->Markers()->Find(); };
    EXPECT_FALSE(goal());
    Domain().Get<Common::Fight::MatchStaticParameters>()->SetLocationId(401); // which has lottery boxes
    // Player 1 stands at the origin, so the boxes are 10 and 6 away, and the one above him is the
    // goal.
    for (const Vector2 place : {Vector2(10, 0), Vector2(0, 6)})
        Entities().Create<Client::Fight::Actors::Activatables::ActivatableObject>([&](auto& made) {
            made.SetConfigId(0);
            made.SetPosition(place);
        });
    ASSERT_TRUE(goal());
    EXPECT_EQ(goal()->Type, MainHUDMarkersType::FlagBox);
    for (int frame = 0; frame < 60; ++frame) Frame();
    // Straight up may come out as 180 or -180, which is the same direction, hence the absolute
    // value. A goal to the right gives 90, as the end of this test shows.
    EXPECT_NEAR(std::abs(View->Markers()->MarkerEulerAngles().Z), 180, 1) << "the nearest one is above";
    mode.GameModeLogic()->SetFlagSpeedStage(2);
    EXPECT_FALSE(View->Timer()->HasBonus()) << "nobody has seen the flag yet";
    EXPECT_TRUE(View->PlayerTarget()->NewPlayerTargetValue().starts_with("MAIN_HUD_FLAG_FIND_GOAL"));

    // A flag on the ground takes over from the boxes as the goal. Its distance is a vector from
    // player 1, who is at the origin, so it equals the position.
    Entities().Create<Client::Fight::Actors::InteractiveObjects::Pickup>([](auto& made) {
        made.SetPickupDefId(20);
        made.SetPosition({2, 1});
    });
    ASSERT_TRUE(goal());
    EXPECT_EQ(goal()->Type, MainHUDMarkersType::Flag);
    EXPECT_EQ(goal()->Distance, Vector2(2, 1));
    // Stage 2 was set before the flag appeared and is shown from now on. It picks 1000 ms from the
    // config against 3000 ms at stage 0, three times as fast.
    EXPECT_EQ(View->Timer()->Bonus(), "3");
    EXPECT_EQ(Count<GameEventMainHUDMessage>(), 1);
    Frame();
    EXPECT_FALSE(View->Markers()->IsVisible()) << "it is in sight";
    EXPECT_TRUE(View->PlayerTarget()->NewPlayerTargetValue().starts_with("MAIN_HUD_FLAG_HOLD_GOAL"));

    // Once somebody carries the flag, the goal is where he is. His position is set first, so that
    // the tick after the change of owner finds it; at 9 away the arrow is needed again.
    Players[2]->ServerState()->SetPosition({9, 0});
    mode.GameModeLogic()->SetFlagOwner(*Players[2]);
    Tick();
    EXPECT_EQ(goal()->Distance, Vector2(9, 0));
    for (int frame = 0; frame < 60; ++frame) Frame();
    EXPECT_TRUE(View->Markers()->IsVisible());
    EXPECT_NEAR(View->Markers()->MarkerEulerAngles().Z, 90, 1);
}

TEST_F(MainHUDTest, AFlagMatchCountsItsLastTenSeconds) {
    auto& mode = Start<FlagCaptureGameMode>(GameModeCode::FlagCapture, FlagCaptureConfig{});
    // No final timer is started here, unlike in the other mode: a flag match goes by its time
    // left. Player 1 holds the flag throughout, yet at 11.1 seconds the state is still "Normal".
    mode.GameModeLogic()->SetFlagOwner(*Players[0]);
    SetTimeLeft(mode, 11.1);
    EXPECT_EQ(Count<GameViewEventFinalTimerTick>(), 0);
    EXPECT_EQ(View->Timer()->State(), "Normal");
    SetTimeLeft(mode, 10.1);
    EXPECT_EQ(Count<GameViewEventFinalTimerTick>(), 1);
    EXPECT_EQ(View->Timer()->State(), "Winning");
}

TEST_F(MainHUDTest, TheFlagWeakensItsOwner) {
    FlagCaptureConfig config;
    config.OneMurbleTimingMs = {3000, 0};
    config.FlagOwnerBuffs = {4}; // of the sample definitions: 1, 0.75, 0.5, 0.25
    auto& mode = Start<FlagCaptureGameMode>(GameModeCode::FlagCapture, config);
    mode.GameModeLogic()->SetFlagOwner(*Players[2]);
    // The row is looked up by name because the view's list does not follow the ids.
    const auto row = std::ranges::find(View->Players(), "Player 3", &MainHUDPlayerViewModel::NameValue);
    EXPECT_TRUE((*row)->IsFirsPlace());
    EXPECT_FALSE((*row)->HasDebuff());
    // Level 1 leaves 0.75 of the strength, shown as -25%. Level 7 lies beyond the four values and
    // takes the last one, 0.25, shown as -75%.
    for (const auto& [level, label] : {std::pair(1, "-25%"), {7, "-75%"}}) {
        mode.GameModeLogic()->SetOwnerDebuffLevel(static_cast<uint8_t>(level));
        EXPECT_EQ((*row)->DebuffLabel(), label);
    }
    // Stage 1 has a timing of 0 ms, from which no bonus can be worked out; it is hidden and the
    // log says why.
    mode.GameModeLogic()->SetFlagSpeedStage(1);
    EXPECT_FALSE(View->Timer()->HasBonus());
    EXPECT_TRUE(Log.Contains("The flag pays every 0 ms at speed 1"));
}

TEST_F(MainHUDTest, ATeamsPointIsAnnounced) {
    CoopLamaConfig config;
    config.CollectorsToFinish = 3;
    Start<CoopLamaGameMode>(GameModeCode::CoopLama, config);
    // Player 2 is of another team than player 1, so his point goes to the enemy's score and the
    // banner is red.
    SetScore(*Players[1], 1);
    EXPECT_EQ(View->CoopTeamScore()->EnemyTeamScore(), 1);
    ASSERT_EQ(Count<GameEventMainHUDMessage>(), 1);
    EXPECT_EQ(Events->Last<GameEventMainHUDMessage>()->MessageType,
              Client::Fight::GameEvents::MainHUD::MainHUDMessageEventType::Red);
}

TEST_F(MainHUDTest, IdlePlayersAreReported) {
    // Lets 21 seconds pass in steps of one, with the given action before each, and returns how
    // many idle reports they have added.
    const auto reports = [this](auto doEachSecond) {
        const auto before = Count<Analytics::GameViewEventGameBattleAfk>();
        for (int second = 0; second < 21; ++second) {
            doEachSecond(second);
            Coroutines->Update(1);
        }
        return Count<Analytics::GameViewEventGameBattleAfk>() - before;
    };
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    EXPECT_EQ(reports([](int) {}), 1);
    EXPECT_EQ(Events->Last<Analytics::GameViewEventGameBattleAfk>()->OrderId, "1");
    // Each HUD is disposed before the next opens, or the old one would go on counting idle seconds
    // beside it.
    Hud->Dispose();

    Platform->Scheme = Client::App::InputScheme::MouseAndKeyboard;
    Hud = Open<MainHUDModel>();
    // The axis is pushed at seconds 0, 5, 10, 15 and 20 and released in between. These short
    // pauses must not add up to an idle spell.
    EXPECT_EQ(reports([&](int second) { Hud->PcInput()->SetMoveAxis({0, second % 5 == 0 ? 1.f : 0.f}); }), 0);
    Hud->Dispose();

    // Somebody who stands still in the tutorial is not reported, though he does nothing for the
    // same 21 seconds.
    Room->GameMode = GameModeCode::Tutorial;
    Hud = Open<MainHUDModel>();
    EXPECT_EQ(reports([](int) {}), 0);
}

TEST_F(MainHUDTest, BannersGoByTheirUrgency) {
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, BattleForMurbleConfig{});
    const auto container = Open<MainHUDMessageContainerModel>();
    // Gives 0 for an empty container, so no banner in this test may have that priority.
    const auto shown = [&] {
        const auto items = container->Messages.Items();
        return items.empty() ? 0 : items.front()->Message.Priority;
    };
    // All three arrive before the next update and are then shown one by one, the lowest number
    // first: 10, 100, 999.
    for (const int priority : {999, 10, 100})
        Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage{.Priority = priority});
    Coroutines->Update(0);
    for (const int priority : {10, 100, 999}) {
        Coroutines->Update(0.1f);
        EXPECT_EQ(shown(), priority);
        // A banner is still up 3.45 s after its turn has begun. The last step takes it to 3.55 s,
        // and after the first step of the next round the following banner must be there.
        Coroutines->Update(3.35f);
        EXPECT_EQ(shown(), priority);
        Coroutines->Update(0.1f);
    }
    // Lets each message come up before the next is published. They don't queue in that case: the
    // newer one wins, even with a less urgent number.
    const auto publish = [&](int priority) {
        Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage{.Priority = priority});
        Coroutines->Update(0);
        Coroutines->Update(0.1f);
    };
    publish(100);
    publish(10);
    publish(999);
    EXPECT_EQ(shown(), 999) << "each takes the place of the one before, which is gone for good";
    // If 100 or 10 had been put back in the queue, one of them would show now.
    Coroutines->Update(3.6f);
    EXPECT_EQ(shown(), 0);
    container->Dispose();
    // A disposed container must no longer listen, so this message is not taken in.
    Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage{});
    Coroutines->Update(0);
    EXPECT_EQ(container->Messages.Count(), 0u);
}

} // namespace Game::Client::Engine::Fight::UI
