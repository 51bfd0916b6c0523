/*
 * Checks the observable objects that RxRavuvevaFacade makes from the entities of a match. Match
 * joins a server core and a client core: a change on the server reaches the client with Tick, and
 * the facade's objects then tell their subscribers. The facade works on one core at a time, set by
 * SetCore and let go by Dispose. Some tests change the client's entities directly, where no server
 * is needed.
 */
#include "Game/Client/Fight/RxFacade/RxRavuvevaFacade.h"

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/Fight/RxFacade/RxStatusEffect.h"
#include "Game/Client/Fight/StatusEffectsSystem/StatusEffects.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/World/Content.h"
#include "tests/World/GameView/GameView.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace Game::Client::Fight::RxFacade {

using Actors::InteractiveObjects::Collector;
using Common::Definitions::Models::GameModes::BattleForMurbleConfig;
using Core::TimeSpan;
using Core::Rx::When;
using GameModes::BattleForVudovazGameMode;
using GameModes::Logics::BattleForVudovazGameModeLogic;

/// A match of one player, who has the id 1.
struct Match {
    explicit Match(int health) {
        auto& player = World::Join(Server.Core, 1, {1, 1}).Player;
        player.SetHealth(health);
        ServerPlayer = &player;
        // Parameters, static state and view are set up before the snapshot is heard, so that they
        // are there for the entities that it brings.
        Guest.Core.Container.Create<MatchStaticParameters>([](MatchStaticParameters& parameters) {
            BattleForMurbleConfig config;
            config.VudovazToCollect = 100;
            parameters.Config = std::move(config);
        });
        Guest.Core.Container.AddService<IoC::IClientStaticState>(State);
        Guest.Core.Container.Create<World::GameView>();
        Guest.Hear(Server.Snapshot(1));
    }
    // The order matters: the server makes its news, the client hears it, and the client's own tick
    // comes last. A change thus arrives within a single call.
    void Tick() {
        Server.Tick();
        Guest.Hear(Server.News(1));
        Guest.Tick();
    }
    void SetHealth(int health) {
        ServerPlayer->SetHealth(health);
        Tick();
    }
    // The Ref has an empty owner and just the address of the core, so it doesn't keep the Match
    // alive. The Match has to outlive its use by a facade.
    Core::Ref<RavuVeva> Core() { return {Core::Ref<Match>(), &Guest.Core}; }

    // Declared before Guest, and so destroyed after the core that has it as a service.
    IoC::ClientStaticState State{1};
    World::Server Server;
    World::Client Guest;
    World::Player<Side::Server>* ServerPlayer;
};

class RxRavuvevaFacadeTest : public testing::Test {
protected:
    RxRavuvevaFacadeTest() {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        Facade.SetCore(Now.Core());
    }

    Core::RecordedLog Log;
    World::Content Content;
    Match Now{80};
    // Declared after Now, so the facade goes first and never holds a core that is gone.
    RxRavuvevaFacade Facade;
    Container& Entities = Now.Guest.Core.Container;
};

TEST_F(RxRavuvevaFacadeTest, TellsEachChangeOnceAndMayEndWhileItDoes) {
    const auto player = Facade.GetCurrentPlayer();
    EXPECT_EQ(player->Health(), 80);
    EXPECT_EQ(player->MaxHealth(), 100);
    EXPECT_EQ(Facade.GetPlayer(1), player);
    EXPECT_FALSE(Facade.GetPlayer(9));

    std::vector<float> told;
    const auto hearing = When<&RxPlayer::Health>(player).Subscribe([&](float health) {
        told.push_back(health);
        if (health < 50) Facade.Dispose();
    });
    // The second 55 changes nothing and isn't told. At 40 the subscriber disposes of the facade in
    // the middle of its own notification, and 30 is no longer heard. The starting value of 80
    // isn't told either.
    for (const int health : {55, 55, 40, 30}) Now.SetHealth(health);
    EXPECT_EQ(told, (std::vector<float>{55, 40}));
    EXPECT_FALSE(player->Entity);
    EXPECT_EQ(player->Health(), 40) << "who holds it still reads the last value";
    EXPECT_THROW(Facade.GetCurrentPlayer(), Core::Error);
}

TEST_F(RxRavuvevaFacadeTest, AShotHoldsItsStickUntilTheTickThatSendsIt) {
    const auto input = Facade.GetCurrentInput();
    input->SetMainAttackAxis({1, 0});
    input->SetMainWeaponAxisState(InputAxisState::ManualShoot);
    // The shot is set but not yet sent, so this later direction must not turn it.
    input->SetMainAttackAxis({0, 1});
    EXPECT_EQ(input->AttackAxis(), Vector2(1, 0));
    Now.Tick();
    const auto sent = Now.Guest.Core.Domain.Get<Input::InputDTO>();
    EXPECT_EQ(sent->AttackAxisState(), InputAxisState::ManualShoot);
    EXPECT_EQ(sent->AttackAxis(), Vector2(1, 0));
    // Once sent, the shot and its direction are cleared. Otherwise the next tick would fire again.
    EXPECT_EQ(input->AttackAxisState(), InputAxisState::None);
    EXPECT_EQ(input->AttackAxis(), Vector2());
}

TEST_F(RxRavuvevaFacadeTest, InputAskedForTooEarlyWorksWhenItIsThere) {
    World::Client early;
    Facade.SetCore({Core::Ref<Match>(), &early.Core});
    // There is no input entity yet, so this call has no effect but must not fail.
    Facade.GetCurrentInput()->SetWalkAxis({1, 0});
    early.Core.Container.Create<InputManagerEntity>();
    Facade.GetCurrentInput()->SetWalkAxis({0, 1});
    EXPECT_EQ(Facade.GetCurrentInput()->WalkAxis(), Vector2(0, 1));
    // The facade outlives this local client, so it has to let go of the core here.
    Facade.Dispose();
}

TEST_F(RxRavuvevaFacadeTest, CountsWholeSeconds) {
    Now.Guest.Core.Domain.Get<Actors::Player>()->ReSpawnTimer()->Start(TimeSpan::FromSeconds(75.05));
    auto& mode = Entities.Create<BattleForVudovazGameMode>();
    mode.MatchTimer()->Start(TimeSpan::FromSeconds(2.95));
    const auto player = Facade.GetCurrentPlayer();
    const auto match = Facade.GetMatch();
    Now.Tick();
    // Of 75 seconds the 15 beyond the full minute are shown. The match time is cut down to whole
    // seconds, not rounded, or 2.95 would give 3.
    EXPECT_EQ(player->RespawnTimerProgress(), 15);
    EXPECT_EQ(match->RemainedSeconds(), 2);
}

TEST_F(RxRavuvevaFacadeTest, KnowsTheModeOfTheMatch) {
    EXPECT_THROW(Facade.GetGameMode(), Core::Error);
    const auto create = [&](Vector2 position) -> Collector& {
        return Entities.Create<Collector>([&](Collector& made) { made.SetPosition(position); });
    };
    auto& logic = Entities.Create<BattleForVudovazGameModeLogic>();
    Entities.Create<BattleForVudovazGameMode>([&](auto& made) { made.SetGameModeLogic(logic); });
    auto& first = create({1, 0});
    create({2, 0});
    // Asking for a mode of another type gives nothing, where GetGameMode without any mode throws.
    EXPECT_FALSE(Facade.TryGetGameMode<RxFlagCaptureGameMode>());
    const auto mode = Facade.TryGetGameMode<RxBattleForVudovazGameMode>();
    ASSERT_TRUE(mode);
    EXPECT_EQ(mode, Facade.GetGameMode());
    // The target is VudovazToCollect from the parameters that Match sets.
    EXPECT_EQ(mode->TargetScore(), 100);
    // 255 stands for no leader, so it can't be mistaken for the player with id 1.
    EXPECT_EQ(mode->LeaderId(), 255);
    logic.SetLeader(*Now.Guest.Core.Domain.Get<Actors::Player>());
    EXPECT_EQ(mode->LeaderId(), 1);
    Entities.Destroy(first);
    // The list follows the entities: the destroyed collector leaves it and the other stays.
    EXPECT_EQ(mode->CollectorPositions(), (Core::List<Vector2>{{2, 0}}));
}

TEST_F(RxRavuvevaFacadeTest, AnEffectTellsWhoHasCausedIt) {
    auto& ice = Entities.Create<StatusEffectsSystem::StatusEffects::FreezeStatusEffect>();
    const auto seen =
        Core::Make<RxStatusEffect>(Link<Common::Fight::StatusEffectsSystem::IBaseStatusEffect>(ice));
    Entities.Activate(*seen, [](Common::Fight::Entity&) {});
    EXPECT_EQ(seen->StatusEffectType(), StatusEffectType::Freeze);
    // The initiator is set after the wrapper was made, so the wrapper has to follow the effect and
    // not copy it once.
    ice.SetInitiatorId(7);
    EXPECT_EQ(seen->OwnerPlayerId(), 7);
    seen->Dispose();
}

TEST_F(RxRavuvevaFacadeTest, TheNextMatchHasNothingOfTheLast) {
    int calls = 0;
    const auto before = Facade.GetCurrentPlayer();
    const auto hearing = When<&RxPlayer::Health>(before).Subscribe([&](float) { ++calls; });
    Match next(30);
    Facade.SetCore(next.Core());
    const auto after = Facade.GetCurrentPlayer();
    EXPECT_EQ(after->Health(), 30);
    // The old match still runs and changes, but its subscriber belongs to a core that the facade
    // has left.
    Now.SetHealth(70);
    EXPECT_EQ(calls, 0);
    next.SetHealth(20);
    EXPECT_EQ(after->Health(), 20);
    // The local match is destroyed before the facade of the fixture, so the facade is released
    // first.
    Facade.Dispose();
}

} // namespace Game::Client::Fight::RxFacade
