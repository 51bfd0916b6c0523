/*
 * Ties the entity type code of a perk to the components it applies and to the ways the game can
 * aim it. Small constexpr builders fill the rows of one static list, and KindOf searches it by the
 * code of the perk's node. The rows only describe: PerksSystem finds the targets of each component
 * and has it applied. A new perk needs a row here, or KindOf ends in Core::Fail.
 */
#include "Game/Server/Fight/PerkSystem/PerkTable.h"

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::PerkSystem {

namespace {

using enum PerkComponentTypes;
using enum PerkComponentTargetType;
using PerkAutoAim::Candidates::Graves;
using PerkAutoAim::Candidates::Pickups;
using PerkAutoAim::Candidates::PlayersByMurbles;
using SpawnSystem::EnemyBehaviorTypes;
using Effect = Definitions::Models::StatusEffects::StatusEffectType;
using Targets = PerkComponentTargetType;

constexpr int DelvoPerkTrapId = 15;

constexpr PerkComponent Do(PerkComponentTypes type, Targets target = NoTarget) {
    return {type, target};
}
// The effect is stored as an int in Kind, which for other components holds an enemy's behaviour or
// a trap, so Kind can only be read together with Type.
constexpr PerkComponent Put(Effect effect, Targets target) {
    return {StatusEffect, target, static_cast<int>(effect)};
}
// The target type is fixed to Players. Spawn(Beetle, 3, false) gives type EnemySpawn, Kind Beetle
// as an int, Quantity 3 and IgnoreTarget false.
constexpr PerkComponent Spawn(EnemyBehaviorTypes enemy, int quantity, bool ignoreTarget) {
    return {EnemySpawn, Targets::Players, static_cast<int>(enemy), quantity, ignoreTarget};
}
constexpr PerkAutoAim Opponents(float distance, float hp) {
    return {PerkAutoAim::Candidates::Players, distance, hp};
}
constexpr PerkAutoAim Zombies(float distance, float hp) {
    return {PerkAutoAim::Candidates::Enemies, distance, hp};
}

const PerkComponent DrawEnemies = Do(ReagrToPlayersInPerkArea, Targets::Players);
const PerkComponent DrawEnemiesNearby = Do(ReagrInPerkAreaOnly, Targets::Players);

const std::vector<PerkKind>& Kinds() {
    using enum Protocol::EntityTypeCode;
    // Built on the first call and kept from then on. The order of components in a row decides only
    // between those with equal ExecutionOrder. The order of the auto aims counts by itself:
    // FreezePerk looks among Players first, and among Enemies when that finds nobody.
    static const std::vector<PerkKind> kinds = {
        {BaitPerk, {Do(ReagrByBait, OnePlayer), Put(Effect::Bait, OnePlayer)}, {Opponents(1, -1)}},
        {BedwetterPerk,
         {DrawEnemies, Do(ObjectTrap), Put(Effect::Sleep, Targets::Players)},
         {Opponents(-1, -1)}},
        {LollipopPerk,
         {DrawEnemies, Spawn(EnemyBehaviorTypes::Beetle, 3, false), Do(ObjectTrap)},
         {Opponents(1, -1)}},
        {FreezePerk,
         {DrawEnemies, Do(ObjectTrap), Put(Effect::Freeze, EnemiesAndPlayers)},
         {Opponents(-1, -1), Zombies(-1, -1)}},
        {InkPerk, {DrawEnemies, Put(Effect::Ink, Targets::Players)}, {Opponents(1, -1)}},
        {MagnetPerk, {Do(ObjectMagnet)}, {{Graves}, {Pickups}}},
        {WallPerk,
         {DrawEnemiesNearby, Put(Effect::Wall, Targets::Players), Do(ObjectWall)},
         {Opponents(1, -1), Zombies(1, -1)}},
        {NemoPerk,
         {DrawEnemies, Do(ObjectTrap), Put(Effect::NetTrap, Targets::Players)},
         {Opponents(-1, -1)}},
        {SodapopPerk,
         {DrawEnemies, Do(ObjectTrap), Put(Effect::Vigour, Self), Put(Effect::Weaknesses, Targets::Players)},
         {Opponents(-1, -1)}},
        {StealZonePerk, {Do(ObjectStealZone)}, {Opponents(-1, -1)}},
        {CrafterPerk, {DrawEnemies, Spawn(EnemyBehaviorTypes::Creeper, 1, false)}, {Opponents(1, -1)}},
        {BaristaPerk,
         {DrawEnemies, Do(ResetAgroOnPlayer, Targets::Enemies), Do(ObjectTrap),
          Put(Effect::Boost, Targets::Enemies), Do(AttributeBooster, Targets::Enemies)},
         {Opponents(1, 0)}},
        {PonyPerk, {Do(ObjectStealCloud)}, {{PlayersByMurbles}}},
        {TeleportPerk,
         {{Teleport, OnePlayerIncludeTeamMates, static_cast<int>(EnemyBehaviorTypes::InstantDeathBomb)}},
         {Opponents(1, 0)}},
        {DelvoPerk, {DrawEnemiesNearby, {ObjectEnemyTrap, NoTarget, DelvoPerkTrapId}}, {Opponents(-1, -1)}},
        {DelvoAltPerk, {DrawEnemies, Spawn(EnemyBehaviorTypes::DelvoToy, 1, true)}, {Opponents(1, -1)}},
        {TeacherPerk, {DrawEnemies, Put(Effect::Blur, Targets::Players)}, {Opponents(1, -1)}},
    };
    return kinds;
}

} // namespace

// The reference points into the static list, so ApplyPerk may keep pointers to the components
// while it works.
const PerkKind& KindOf(const BasePerk& perk) {
    // The first row with the code wins, so a second row for the same perk would have no effect.
    const auto found = std::ranges::find(Kinds(), perk.Node.Metatype->Code()->Code, &PerkKind::Code);
    if (found == Kinds().end())
        Core::Fail(Core::ErrorKind::InvalidOperation, "Nobody knows what {0} does", perk.ToString());
    return *found;
}

} // namespace Game::Server::Fight::PerkSystem
