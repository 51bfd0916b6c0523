/*
 * Keeps a list of promised and living enemies and takes each from request to death. The public
 * ways of asking all end in CreateEnemy, which puts a SpawnResult in the list and shares it with
 * the caller. Step counts down its delay, builds the enemy, steps it and lets it go once it is
 * dead. The state in SpawnResult decides which of these applies, and the caller can follow it
 * there.
 */
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"

namespace Game::Server::Fight::SpawnSystem {

using Actors::Enemies::Enemy;
using Enemies::EnemyDescription::EnemySettingsSources;
using Protocol::EntityTypeCode;

MEMBERS(SpawnServerEnemySystemEntity);

namespace {

// Chooses the entity to build. Black and BlackFly share one, and a behaviour without a case, such
// as CommonEnemy, becomes the plain Enemy. A new behaviour with its own class needs a case here,
// or it silently gets the plain one.
EntityTypeCode CodeOf(EnemyBehaviorTypes behaviour) {
    using enum EnemyBehaviorTypes;
    switch (behaviour) {
    case Fat: return EntityTypeCode::FatEnemy;
    case FatEnemyForTests: return EntityTypeCode::FatEnemyForTests;
    case Black:
    case BlackFly: return EntityTypeCode::BlackEnemy;
    case Beetle: return EntityTypeCode::BeetleEnemy;
    case Icecream: return EntityTypeCode::IcecreamEnemy;
    case Cop: return EntityTypeCode::CopEnemy;
    case TovikZombie: return EntityTypeCode::TovikZombie;
    case Pompel: return EntityTypeCode::PompelEnemy;
    case Creeper: return EntityTypeCode::CreeperEnemy;
    case DeliveryZombie: return EntityTypeCode::DeliveryZombieEnemy;
    case InstantDeathBomb: return EntityTypeCode::InstantDeathBombEnemy;
    case DelvoToy: return EntityTypeCode::DelvoToyEnemy;
    default: return EntityTypeCode::Enemy;
    }
}

} // namespace

EnemyBehaviorTypes SpawnServerEnemySystemEntity::BehaviorTypeOf(int enemyTypeId, int enemySubTypeId) const {
    using enum EnemyBehaviorTypes;
    const auto& subType =
        MatchStaticParameters()->GetEnemySettings().GetEnemySubType(enemyTypeId, enemySubTypeId);
    // Goes by the subtype's own name and comes first, so it wins whatever the view is called.
    if (subType.Name == "FatEnemyForTests") return FatEnemyForTests;
    // A view named Beetle gives Beetle; a name that is no behaviour gives CommonEnemy.
    return Core::ParseEnum<EnemyBehaviorTypes>(subType.EnemyViewDef().Name).value_or(CommonEnemy);
}

Core::Ref<SpawnResult> SpawnServerEnemySystemEntity::CreateEnemyBySpawnEvent(int enemyTypeId,
                                                                             int enemySubTypeId,
                                                                             Base::Vector2 position) {
    // The event borrows a wave's settings source and has no delay. The flag is set by the
    // callback, so the enemy has it before its first step.
    return CreateEnemy(BehaviorTypeOf(enemyTypeId, enemySubTypeId),
                       {EnemySettingsSources::Wave, enemyTypeId, enemySubTypeId, 1}, position, 0,
                       [](Enemy& enemy) { enemy.IsNewSpawnSystem = true; });
}

Core::Ref<SpawnResult>
SpawnServerEnemySystemEntity::CreateEnemyBySpawnWave(const EnemySettingsInfo& descriptor,
                                                     Base::Vector2 position, OnCreated onCreated) {
    return CreateEnemy(BehaviorTypeOf(descriptor.EnemySettingsGroupId, descriptor.EnemySettingsSubGroupId),
                       descriptor, position, 0, std::move(onCreated));
}

Core::Ref<SpawnResult> SpawnServerEnemySystemEntity::CreateEnemyByPerk(EnemyBehaviorTypes behaviorType,
                                                                       const EnemySettingsInfo& descriptor,
                                                                       Base::Vector2 position,
                                                                       int spawnDelayMs,
                                                                       OnCreated onCreated) {
    const int tickMs = static_cast<int>(Node.RavuVeva->LoopProvider.TickDuration.Milliseconds());
    // Whole ticks, rounded down: with ticks of 50 ms, a delay of 120 ms gives 2. A negative delay
    // counts as 0.
    return CreateEnemy(behaviorType, descriptor, position, std::max(spawnDelayMs, 0) / tickMs,
                       std::move(onCreated));
}

Core::Ref<SpawnResult> SpawnServerEnemySystemEntity::CreateEnemy(EnemyBehaviorTypes behaviorType,
                                                                 const EnemySettingsInfo& descriptor,
                                                                 Base::Vector2 position, int delayTicks,
                                                                 OnCreated onCreated) {
    // A copy of the reference, so the list and the caller share one SpawnResult.
    auto spawn = _spawns.emplace_back(Core::Make<SpawnResult>());
    spawn->_behaviorType = behaviorType;
    spawn->_descriptor = descriptor;
    spawn->_position = position;
    spawn->_ticksLeft = delayTicks;
    spawn->_onCreated = std::move(onCreated);
    return spawn;
}

void SpawnServerEnemySystemEntity::Step() {
    // An enemy that dies may call for others. They wait for the next tick.
    for (size_t i = 0, count = _spawns.size(); i < std::min(count, _spawns.size()); ++i) {
        // The copy keeps this spawn valid when the enemy's step adds to the list, which may move
        // its storage.
        const auto spawn = _spawns[i];
        Step(*spawn);
    }
    // After the loop, since erasing inside it would shift the indexes and skip a spawn.
    std::erase_if(_spawns, [](const auto& spawn) { return spawn->State() == SpawnStates::Dead; });
}

void SpawnServerEnemySystemEntity::Step(SpawnResult& spawn) {
    // Counts before it tests: delays of 0 and 1 both build in the first step, a delay of 3 in the
    // third.
    if (spawn._state == SpawnStates::Promised && --spawn._ticksLeft < 1) Build(spawn);
    // An enemy built just now passes, and takes its first step in the same tick.
    if (spawn._state != SpawnStates::Alive) return;
    spawn._enemy->Step();
    if (spawn._enemy->IsDead()) Release(spawn);
}

void SpawnServerEnemySystemEntity::ScatteredUpdate() {
    // By index, as an update may lengthen the list. Newcomers are still Promised and are passed
    // over.
    for (size_t i = 0; i < _spawns.size(); ++i)
        if (_spawns[i]->State() == SpawnStates::Alive) _spawns[i]->_enemy->ScatteredUpdate();
}

void SpawnServerEnemySystemEntity::Build(SpawnResult& spawn) {
    spawn._state = SpawnStates::Dead; // for good if it can't be made
    Actors::Enemies::ServerEnemyDescriptor made;
    made.Position = spawn._position;
    made.EnemyDescriptor = spawn._descriptor;
    made.SettingsData = EnemySettingsDataProvider()->GetEnemySettingsData(spawn._descriptor);
    // Without settings the spawn stays Dead, its callback isn't called, and Step drops it from the
    // list.
    if (!made.SettingsData) return;
    const auto& type = Metatype::Of(CodeOf(spawn._behaviorType), Side::Server).Class();
    // Throws if the class made for this code isn't an Enemy; the state is still Dead then.
    spawn._enemy = dynamic_cast<Enemy&>(*Node.RavuVeva->GameNodeFactory.CreateWithInject(type, &made));
    spawn._state = SpawnStates::Alive;
    // Taken out of the spawn first, so it runs once and what it captured isn't kept as long as the
    // SpawnResult.
    if (const auto onCreated = std::exchange(spawn._onCreated, nullptr)) onCreated(*spawn._enemy);
}

// Works in any state. A promised spawn has no enemy yet, so it just turns Dead and is never built;
// a second call finds the link empty and releases nothing.
void SpawnServerEnemySystemEntity::Release(SpawnResult& spawn) {
    spawn._state = SpawnStates::Dead;
    if (const auto enemy = std::exchange(spawn._enemy, nullptr)) ReleaseSelf(*enemy);
}

void SpawnServerEnemySystemEntity::ReleaseAllSpawnedEnemy() {
    // The list is emptied before the first release, so anything asked for meanwhile goes into the
    // new list and isn't released here.
    for (const auto& spawn : std::exchange(_spawns, {})) Release(*spawn);
}

void SpawnServerEnemySystemEntity::OnFinish() {
    // Comes first, so that no spawn still links to an enemy when the rest are destroyed.
    ReleaseAllSpawnedEnemy();
    DestroyAll<Enemy>(*this);
}

} // namespace Game::Server::Fight::SpawnSystem
