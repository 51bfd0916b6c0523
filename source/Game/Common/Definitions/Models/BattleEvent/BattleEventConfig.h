/*
 * Describes the events of a match as a family of plain records. The base carries the one-shot flag
 * and the hash, and each variant adds the ids, amounts or distances that its event is checked
 * against. VARIANT ties a struct to one value of BattleEventType, by which an event held through
 * the base can be told apart. A new event therefore needs its enum value, a struct here and a
 * FIELDS line beside the others, from which the hash takes its fields.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Enums/BattleEventType.h"
#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"

namespace Game::Common::Definitions::Models::BattleEvent {

/// Something that can happen in a match, for enemy zones and cut scenes to wait for. Two equal ones are one
/// event: whoever waits for it, it is watched once.
struct BattleEventConfigBase {
    FAMILY(BattleEventConfigBase, Enums::BattleEventType, 54);

    bool IsOneShot = false; // happens no more after the first time

    // Mixes IsOneShot and the type with the own fields of the variant it is called on, so equal
    // events hash alike. Different events may still collide, so the hash can't replace a
    // comparison.
    int GetHashCode() const;
};

// Has the same shape as the next event; with the same zone and flag only the type keeps their
// hashes apart.
struct PlayerEnemySpawnBorderIntersectsEnemySpawnZoneConfig : BattleEventConfigBase {
    VARIANT(PlayerEnemySpawnBorderIntersectsEnemySpawnZoneConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerEnemySpawnBorderIntersectsEnemySpawnZone);
    int SpawnZoneId = 0;
};

struct PlayerIntersectsEnemySpawnZoneConfig : BattleEventConfigBase {
    VARIANT(PlayerIntersectsEnemySpawnZoneConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerIntersectsEnemySpawnZone);
    int SpawnZoneId = 0;
};

struct TimeSinceStartElapsedConfig : BattleEventConfigBase {
    VARIANT(TimeSinceStartElapsedConfig, BattleEventConfigBase,
            Enums::BattleEventType::TimeSinceStartElapsed);
    int Seconds = 0;
};

/// Counts all enemies of the zone unless both type and subtype are given.
struct EnemySpawnZoneEnemyCountConfig : BattleEventConfigBase {
    VARIANT(EnemySpawnZoneEnemyCountConfig, BattleEventConfigBase,
            Enums::BattleEventType::EnemySpawnZoneEnemyCount);
    int Count = 0;
    int SpawnZoneId = 0;
    int EnemyType = 0;
    int EnemySubType = 0;
};

// Has no fields of its own, so two of these can differ only in IsOneShot.
struct LeaderHasChangedConfig : BattleEventConfigBase {
    VARIANT(LeaderHasChangedConfig, BattleEventConfigBase, Enums::BattleEventType::LeaderHasChanged);
};

struct LastTimerHasStartedConfig : BattleEventConfigBase {
    VARIANT(LastTimerHasStartedConfig, BattleEventConfigBase, Enums::BattleEventType::LastTimerHasStarted);
};

struct PlayerTeamScoreHasChangedConfig : BattleEventConfigBase {
    VARIANT(PlayerTeamScoreHasChangedConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerTeamScoreHasChanged);
};

struct FlagOwnerHasChangeConfig : BattleEventConfigBase {
    VARIANT(FlagOwnerHasChangeConfig, BattleEventConfigBase, Enums::BattleEventType::FlagOwnerHasChange);
};

struct VudovazOnTheGroundConfig : BattleEventConfigBase {
    VARIANT(VudovazOnTheGroundConfig, BattleEventConfigBase, Enums::BattleEventType::VudovazOnTheGround);
    int Amount = 0;
};

// The flag enters the hash as 0 or 1: a minimum of 5 with the flag set gives 5 * 397 ^ 1 = 1984
// for the own fields.
struct PlayerHasNumberOfVudovazConfig : BattleEventConfigBase {
    VARIANT(PlayerHasNumberOfVudovazConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerHasNumberOfVudovaz);
    int AmountInPackMin = 0;
    bool IsSkipEmbeddedBots = false;
};

// The enum value is spelled differently from the struct, so a search for one name doesn't find the
// other.
struct PlayerDontTransferVudovazConfig : BattleEventConfigBase {
    VARIANT(PlayerDontTransferVudovazConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerDoesNotTransferVudovaz);
    int AmountInPackMin = 0;
    int AmountAlreadyTransferredMax = 0;
    bool IsSkipEmbeddedBots = false;
};

struct OneHotSpotCollectorLeftForAnyTeamConfig : BattleEventConfigBase {
    VARIANT(OneHotSpotCollectorLeftForAnyTeamConfig, BattleEventConfigBase,
            Enums::BattleEventType::OneHotSpotCollectorLeftForAnyTeam);
    int AmountInLastCollectorMax = 0;
    bool IsSkipEmbeddedBots = false;
};

// The two bounds aren't interchangeable in the hash: 10 and 20 give 3990, 20 and 10 give 7950.
struct TimeLeftRangeConfig : BattleEventConfigBase {
    VARIANT(TimeLeftRangeConfig, BattleEventConfigBase, Enums::BattleEventType::TimeLeftRange);
    int MinSeconds = 0;
    int MaxSeconds = 0;
};

struct PlayerHasEnoughVudovazToFullHotSpotCollectorConfig : BattleEventConfigBase {
    VARIANT(PlayerHasEnoughVudovazToFullHotSpotCollectorConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerHasEnoughVudovazToFullHotSpotCollector);
    bool IsSkipEmbeddedBots = false;
};

struct PlayerPerkLaunchedConfig : BattleEventConfigBase {
    VARIANT(PlayerPerkLaunchedConfig, BattleEventConfigBase, Enums::BattleEventType::PlayerPerkLaunched);
    bool IsSkipEmbeddedBots = false;
};

// StatusEffectType is hashed even when AnyStatusEffect is set, so two such events with different
// types have different field values and needn't hash alike.
struct PlayerStatusEffectAppliedConfig : BattleEventConfigBase {
    VARIANT(PlayerStatusEffectAppliedConfig, BattleEventConfigBase,
            Enums::BattleEventType::PlayerStatusEffectApplied);
    StatusEffects::StatusEffectType StatusEffectType = StatusEffects::StatusEffectType::Bait;
    int DurationMs = 0;
    bool IsSkipEmbeddedBots = false;
    bool AnyStatusEffect = false;
};

struct PlayerNearCollectorConfig : BattleEventConfigBase {
    VARIANT(PlayerNearCollectorConfig, BattleEventConfigBase, Enums::BattleEventType::PlayerNearCollector);
    bool IsSkipEmbeddedBots = false;
    float DistanceToCollector = 0;
    int CollectorMurbleCount = 0; // room that the collector has left
};

// GetHashCode takes EnemiesAroundBot before EnemiesMaxDistanceToBot for this event alone. It does
// so by position, so a field put among the first two would change which ones are swapped.
struct CutScenePerkLaunchEventConfig : BattleEventConfigBase {
    VARIANT(CutScenePerkLaunchEventConfig, BattleEventConfigBase,
            Enums::BattleEventType::CutScenePerkLaunchEvent);
    float EnemiesMaxDistanceToBot = 0;
    int EnemiesAroundBot = 0;
    float PlayerMaxDistanceToBot = 0;
};

// Distances are hashed by their exact bits, so even a tiny difference between two of them makes
// another event.
struct CutSceneKillAssistEventConfig : BattleEventConfigBase {
    VARIANT(CutSceneKillAssistEventConfig, BattleEventConfigBase,
            Enums::BattleEventType::CutSceneKillAssistEvent);
    float MaxEnemyDistanceToPlayer = 0;
    int EnemiesAroundPlayer = 0;
    float MaxEnemyDistanceToBot = 0;
    int EnemiesAroundBot = 0;
    int WaitForThisCutSceneId = 0;
};

} // namespace Game::Common::Definitions::Models::BattleEvent
