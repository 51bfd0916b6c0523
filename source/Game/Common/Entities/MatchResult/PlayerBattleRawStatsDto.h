/*
 * Gathers the raw numbers of one player's match: kills, assists, resources, damage, and the frames
 * at which things happened. A second, smaller type notes a player caught cheating, with the kind
 * of cheat and the time. Both are plain structs without RECORD, unlike the results and rewards
 * beside them.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/ArenaResourceType.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Definitions/Enums/KillAssistTag.h"

namespace Game::Common::Entities::MatchResult {

using Definitions::Enums::ArenaResourceType;
using Definitions::Enums::GameModeCode;
using Definitions::Enums::KillAssistTag;

/// What the server counts for a player during a match.
struct PlayerBattleRawStatsDto {
    int64_t ProfileId = 0;
    GameModeCode GameMode = GameModeCode::Undefined;
    int CharacterId = 0;
    bool IsEmbeddedBot = false;
    int Place = 0;
    int Score = 0;
    int ZombiesKilled = 0;
    // Kept apart from the total above; nothing in the struct ties the two together, so a change to
    // one doesn't reach the other.
    Core::Map<int, int> ZombiesKilledByTags;
    int RageUsages = 0;
    int PerkUsages = 0;
    int KillAssists = 0;
    Core::Map<KillAssistTag, int> KillAssistsByTags;
    Core::Map<ArenaResourceType, int> CollectedResources;
    int VudovazTakenAway = 0;
    int VudovazPutIntoCollector = 0;
    int ManualAims = 0;
    int Deaths = 0;
    int DeathsByPerk = 0;
    int DeathsByZombieAssisted = 0;
    int ShotsTriggered = 0;
    int TimesBecomeLeader = 0;
    bool IsFirstLeader = false;
    int DamageToZombies = 0;
    Core::Map<int, int> DamageToZombiesByTags;
    int MaxVudovaz = 0;
    // A frame number, not a time, unlike SecondsAsLeader.
    int LastFrame = 0;
    int VudovazFromGraves = 0;
    int VudovazByPerk = 0;
    int SecondsAsLeader = 0;
    int ReplacedByBotFrame = 0;
    int StartFrame = 0;
};

ENUM(CheatType, int16_t, Undefined, HighMessageRate);

struct CheaterPlayerDto {
    int64_t UserId = 0;
    int SessionId = 0;
    // The enum is qualified because the member takes its name, which would otherwise change
    // meaning within the struct.
    MatchResult::CheatType CheatType = MatchResult::CheatType::Undefined;
    Core::DateTime AddedAt;
};

} // namespace Game::Common::Entities::MatchResult
