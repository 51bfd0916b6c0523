#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models {

/// The places on a player's skeleton that pictures are attached to; content numbers them.
enum class PlayerSkeletonSlot : int {};

/// What all characters have in common.
struct PlayerDef {
    RECORD(PlayerDef);

    float BackwardsSpeed = 0;     // times the usual one
    float WalkReferenceSpeed = 1; // at which the walk animation plays unchanged
    Core::SortedMap<PlayerSkeletonSlot, Core::Text> SlotNames;
    int PlayerSpawnDelayMs = 0;
    float ShowConusAlpha = 0;                          // of the aiming cone
    float ShowConusTime = 0;                           // milliseconds to fade it in
    Core::List<Core::Text> ExcludedSkeletonSlotsForUi; // hidden in menus
    Core::List<Core::Text> FrozenAnimationNames;
};

} // namespace Game::Common::Definitions::Models
