/*
 * Running totals for one participant, with no logic of their own. Plain numbers start at 0 and the
 * flag at false, so a fresh record reads as somebody who has done nothing yet. Some totals have a
 * partner split by tags or by type; nothing here ties the two together, so code that raises one
 * has to raise the other.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/ArenaResourceType.h"
#include "Game/Common/Definitions/Enums/KillAssistTag.h"

namespace Game::Server::Fight::Counters {

/// What a participant has done in the match.
struct PlayerCounters {
    using Tags = Core::SlotMap<std::string, int>;

    int ZombiesKilled = 0; // of the waves; by their tags, too
    Tags ZombiesKilledByTags;
    int RageUsages = 0;
    int PerkUsages = 0;
    int KillAssists = 0;
    Core::Map<Common::Definitions::Enums::KillAssistTag, int> KillAssistsByTags = Core::New;
    Core::Map<Common::Definitions::Enums::ArenaResourceType, int> CollectedResources = Core::New;
    int VudovazPutIntoCollector = 0;
    int ManualAims = 0;
    int Deaths = 0;
    int DeathsByZombieAssisted = 0;
    int DeathsByPerk = 0;
    int ShotsTriggered = 0;
    int TimesBecomeLeader = 0;
    bool IsFirstLeader = false;
    int DamageToZombies = 0;
    Tags DamageToZombiesByTags;
    int VudovazFromGraves = 0;
    int VudovazByPerk = 0;
    int FramesAsLeader = 0;
    // Because 0 stands for never, a switch in frame 0 could not be told from none.
    int ReplacedByBotFrame = 0; // 0 for never
};

} // namespace Game::Server::Fight::Counters
