/*
 * Builds a complete match on small definitions and runs it by hand, frame by frame. The
 * constructor fills in defaults, lets the test change them, and only then creates the fight, the
 * game mode, the participants and the session. Start begins the mode, and GoTo drives the loop, in
 * which the session does the work of a host. Net ids tie it together: 0 is the server, and
 * participant i of the list has i + 1 in the net players, in his profile and in Player().
 */
#include "tests/Game/Server/Fight/TestMatch.h"

#include "tests/World/Match.h"

namespace Game::Server::Fight {

MEMBERS(PlainGameMode);

namespace {

// The ids given are those of the users; the net ids follow from their order. A net id is a single
// byte, which limits the number of participants to 255.
Core::Ref<NetPlayerManager> NetPlayers(const std::vector<int64_t>& ids) {
    World::Log();
    auto players = Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(0, 0, true);
    for (size_t i = 0; i < ids.size(); ++i)
        players->CreateNetPlayer(static_cast<uint8_t>(i + 1), ids[i], false);
    return players;
}

/// Everybody has what he needs, and attributes that change nothing.
void Complete(Definitions::Models::Dto::DefinitionsDto& definitions) {
    using enum Definitions::Models::Attributes::AttributeType;
    using Projectile = Definitions::Models::Inventory::WeaponDef::ProjectileType;
    auto& things = *definitions.Customization;
    for (auto& [id, weapon] : things.WeaponDefs) weapon->Projectile = Projectile::BallisticProjectile;
    for (auto& [id, skin] : things.CharacterSkinDefs)
        skin->MainWeaponSkinDefId = skin->RageWeaponSkinDefId = World::Content::WeaponSkin;
    // WithWalkers writes through these objects without creating them, so they have to exist before
    // the change runs.
    definitions.Battle->CommonSettings->Aggr = Core::New;
    definitions.Battle->CommonSettings->EnemyBehaviour = Core::New;
    definitions.LocationDefs = {
        {TestMatch::Location,
         Definitions::Models::Level::LocationDef{
             .Level = Definitions::Models::Level::LevelDef{.Rect = {-20, -10, 60, 30}, .Objects = Core::New},
             .EnemySettings = Definitions::Models::Enemies::EnemySettings{.EnemyTypes = Core::New},
             .InteractiveObjectSettings =
                 Definitions::Models::Level::InteractiveObjectSettings{.EnemySpawnZones = Core::New}}}};
    auto murble = Definitions::WithId<Definitions::Models::Loot::PickupDef>(TestMatch::Murble);
    murble.Name = "Vudovaz1";
    definitions.BattleObject = Core::New;
    definitions.BattleObject->PickupDefs = {{murble.Id, murble}};
    // These are used as factors or divisors, so 1 leaves values as they are.
    for (const auto factor : {PlayerArmor, PlayerVudovaSpeed, PlayerOthersPerkDuration})
        definitions.Attribute->Attributes[factor]->BaseValue = 1;
}

} // namespace

// Relies on the objects that Complete has created, so it has to be called from within a change. A
// test that wants other numbers sets them after this call.
void WithWalkers(Definitions::Models::Dto::DefinitionsDto& definitions) {
    using namespace Definitions::Models::Enemies;
    auto view = Definitions::WithId<EnemyViewDef>(1);
    view.Name = "walker";
    view.ColliderRadius = 0.3f;
    view.DeathDelay = 500;
    // The blow falls after a third of the animation, 600 / 3 = 200 ms. With the AttackDelayMs of
    // 300 below, that makes 500 ms from the beginning of an attack.
    view.HitDelayRatio = 1.0f / 3;
    view.AttackAnimationDurationMs = 600;
    view.Polygon = Base::Polygon{.Points = {{-0.35f, 1.2f}, {0.35f, 1.2f}, {0.35f, 0}, {-0.35f, 0}}};
    definitions.BattleObject->EnemyViewDefs = {{1, view}};

    auto& aggression = *definitions.Battle->CommonSettings->Aggr;
    aggression.MaxPassiveEnemies = aggression.MaxAggressiveEnemies = 20;
    aggression.LosePassiveTargetSeconds = aggression.LoseAggressiveTargetSeconds = 3;
    definitions.Battle->CommonSettings->EnemyBehaviour->RadiusNearSpawn = 1;
    definitions.Battle->PlayerDef->PlayerSpawnDelayMs = 1000;

    // EnemyViewDefId must be a key of EnemyViewDefs, here the 1 under which the view was entered.
    EnemySubType walker{.Id = 1, .Name = "walker", .Weight = 1, .EnemyViewDefId = 1};
    // With factors of 1 the walkers have just the basic stats set below.
    walker.StatsMultipliers = BasicEnemyStatsMultipliers{1, 1, 1, 1, 1, 1};
    auto& enemies = *definitions.LocationDefs[TestMatch::Location]->EnemySettings;
    enemies.BasicEnemyStats = BasicEnemyStats{.MaxHealth = 100,
                                              .MaxSpeed = 2,
                                              .AttackCooldownMs = 1000,
                                              .DamagePerHit = 10,
                                              .Range = 1,
                                              .AttackDelayMs = 300};
    enemies.EnemyTypes = {EnemyType{.Id = 1, .Weight = 1, .SubTypes = {walker}}};
}

// Stands in for the host's loop. It keeps references to the fight and the mode, so both have to
// outlive it.
class TestMatch::Session final : public ServerGameSessionBase {
public:
    Session(RavuVeva& core, GameModes::GameModeBase& match) : ServerGameSessionBase(core), _match(match) {}

private:
    void OnUpdate(int) override {
        // Users who do nothing; their bodies move only with their messages.
        for (const auto& player : Core.Domain.NetPlayerManager->Players())
            if (!player->IsServer()) ApplyEventsFromClient({}, *player);
        // A paused match skips its core logic only; what runs regardless of a pause and the
        // cleanup go on.
        if (_match.State() != MatchState::IsPaused) ProcessCoreLogic();
        UpdateNonPauseSteppable();
        ProcessCleanup();
    }

    GameModes::GameModeBase& _match;
};

// `_content` is the first member, so the definitions are ready before Fight is built on them, and
// they are destroyed after it.
TestMatch::TestMatch(std::vector<int64_t> playerIds, const Change& change, const Core::ClassInfo& mode)
    : _content([&](auto& definitions) {
        // The defaults come first, so that a change can override or remove any of them.
        Complete(definitions);
        change(definitions);
    })
    , Fight(Core::TimeSpan(World::TickMs * Core::TimeSpan::TicksPerMillisecond), NetPlayers(playerIds),
            Side::Server, 1) {
    auto& container = Fight.Container;
    Clock = container.Create<TimersService>();
    container.Create<MatchStaticParameters>([](auto& match) { match.SetLocationId(Location); });
    // The class comes from the caller. The cast to a reference throws std::bad_cast if it isn't a
    // game mode.
    Match = dynamic_cast<GameModes::GameModeBase&>(container.Create(mode, [](Entity&) {}));
    for (size_t i = 0; i < playerIds.size(); ++i)
        _players.push_back(Join(Fight, {.NetId = static_cast<uint8_t>(i + 1),
                                        .TeamId = static_cast<uint8_t>(i + 1),
                                        .Describe = [](ProfileData& data) {
                                            data.SetSkinId(World::Content::Skin);
                                            data.SetMainWeaponDefId(World::Content::MainWeapon);
                                            data.SetRageWeaponDefId(World::Content::RageWeapon);
                                            data.SetPerkDefId(World::Content::Perk);
                                            data.SetLevel(1);
                                        }}));
    _session = std::make_unique<Session>(Fight, *Match);
}

// Runs before the members are destroyed, so the mode is disposed of while the session, the fight
// and the definitions still exist.
TestMatch::~TestMatch() {
    Match->Dispose();
}

void TestMatch::Start(int durationInSeconds) {
    Match->Start({.DurationInSeconds = durationInSeconds}, {});
}

void TestMatch::GoTo(int frame) {
    // Each round names the frame and then runs it, so GoTo(11) after GoTo(10) runs frame 10 alone.
    // A frame that has already been reached runs nothing.
    for (; Fight.LoopProvider.CurrentTick() + 1 < frame; Fight.LoopProvider.Update())
        Fight.Container.CurrentFrameId = Fight.LoopProvider.CurrentTick() + 1;
    // What a test does between two ticks thus belongs to the coming frame.
    Fight.Container.CurrentFrameId = frame;
}

} // namespace Game::Server::Fight
