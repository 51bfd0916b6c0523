/*
 * Lists the record fields of each battle event and hashes events of all types with one method.
 * GetHashCode walks the fields that the event's own type adds and lets HashOf turn each into 32
 * bits. The order of the fields counts, so moving one within its list changes the hashes of that
 * event.
 */
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"

namespace Game::Common::Definitions::Models::BattleEvent {

namespace {

// Adds the field's offset to the address of the base part, so offsets have to be measured from
// there. Whatever is neither bool nor float is read as an integer, enums included; a field of
// another kind, such as text, would need its own branch.
uint32_t HashOf(const BattleEventConfigBase& event, const Core::FieldInfo& field) {
    const void* value = reinterpret_cast<const std::byte*>(&event) + field.Offset;
    if (field.Kind == Core::TypeKind::Bool) return *static_cast<const bool*>(value);
    if (field.Kind != Core::TypeKind::Float)
        return static_cast<uint32_t>(Core::ReadInteger(*field.Type, value));
    const float number = *static_cast<const float*>(value);
    return number == 0 ? 0 : std::bit_cast<uint32_t>(number); // both zeros are one value
}

} // namespace

FIELDS(BattleEventConfigBase, IsOneShot);
FIELDS(PlayerEnemySpawnBorderIntersectsEnemySpawnZoneConfig, SpawnZoneId);
FIELDS(PlayerIntersectsEnemySpawnZoneConfig, SpawnZoneId);
FIELDS(TimeSinceStartElapsedConfig, Seconds);
FIELDS(EnemySpawnZoneEnemyCountConfig, Count, SpawnZoneId, EnemyType, EnemySubType);
// An event without own fields still has its line, with an empty list; its own hash stays 0.
FIELDS(LeaderHasChangedConfig);
FIELDS(LastTimerHasStartedConfig);
FIELDS(PlayerTeamScoreHasChangedConfig);
FIELDS(FlagOwnerHasChangeConfig);
FIELDS(VudovazOnTheGroundConfig, Amount);
FIELDS(PlayerHasNumberOfVudovazConfig, AmountInPackMin, IsSkipEmbeddedBots);
FIELDS(PlayerDontTransferVudovazConfig, AmountInPackMin, AmountAlreadyTransferredMax, IsSkipEmbeddedBots);
FIELDS(OneHotSpotCollectorLeftForAnyTeamConfig, AmountInLastCollectorMax, IsSkipEmbeddedBots);
FIELDS(TimeLeftRangeConfig, MinSeconds, MaxSeconds);
FIELDS(PlayerHasEnoughVudovazToFullHotSpotCollectorConfig, IsSkipEmbeddedBots);
FIELDS(PlayerPerkLaunchedConfig, IsSkipEmbeddedBots);
FIELDS(PlayerStatusEffectAppliedConfig, StatusEffectType, DurationMs, IsSkipEmbeddedBots, AnyStatusEffect);
FIELDS(PlayerNearCollectorConfig, IsSkipEmbeddedBots, DistanceToCollector, CollectorMurbleCount);
FIELDS(CutScenePerkLaunchEventConfig, EnemiesMaxDistanceToBot, EnemiesAroundBot, PlayerMaxDistanceToBot);
FIELDS(CutSceneKillAssistEventConfig, MaxEnemyDistanceToPlayer, EnemiesAroundPlayer, MaxEnemyDistanceToBot,
       EnemiesAroundBot, WaitForThisCutSceneId);

int BattleEventConfigBase::GetHashCode() const {
    const auto own = Record().OwnFields();
    // This one counts its second field first.
    const bool isSwapped = ClassType() == Enums::BattleEventType::CutScenePerkLaunchEvent;
    uint32_t ownHash = 0;
    // For the swapped event the indices run 1, 0, 2. A time range of 10 to 20 seconds gives 10 and
    // then 10 * 397 ^ 20 = 3990, as the product is taken before the xor.
    for (size_t i = 0; i < own.size(); ++i)
        ownHash = ownHash * 397 ^ HashOf(*this, own[isSwapped && i < 2 ? 1 - i : i]);
    // The arithmetic is unsigned, so overflow wraps around and is well defined; only the result
    // becomes an int.
    return static_cast<int>((IsOneShot * 397u ^ static_cast<uint32_t>(ClassType())) * 397 ^ ownHash);
}

} // namespace Game::Common::Definitions::Models::BattleEvent
