/*
 * Describes a joined room as one of several variants. The base carries the room's descriptor, and
 * each struct derived from it names its kind in VARIANT and adds only what that kind needs. Code
 * that has just the base can tell the variants apart by Type.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigBase.h"
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"
#include "Game/Common/Entities/Room/RoomDescriptor.h"

namespace Game::Common::Entities::Room {

using Definitions::Models::GameModes::GameModeConfigBase;
using Profile::UserProfileBattleEntry;
using Profile::UserProfileProtectedEntry;

/// A room that the player has joined, with what its kind needs to begin.
struct RoomExtendDescriptor {
    MEMBER_ENUM(Type, int, Null, Authenticate, Registration, Wait, Meta, MatchMaking, PVP, Tutorial);
    FAMILY(RoomExtendDescriptor, Type, 40);

    // Only declared here, because they derive from the enclosing struct, which must be complete
    // before they can be defined.
    struct Registration;
    struct Wait;
    struct Meta;
    struct MatchMaking;
    struct PVP;
    struct Tutorial;

    // Lies in the base, so it can be read without knowing the variant.
    Core::Box<RoomDescriptor> Descriptor;
};

struct RoomExtendDescriptor::Registration : RoomExtendDescriptor {
    VARIANT(Registration, RoomExtendDescriptor, Type::Registration);
};

struct RoomExtendDescriptor::Wait : RoomExtendDescriptor {
    VARIANT(Wait, RoomExtendDescriptor, Type::Wait);
};

struct RoomExtendDescriptor::Meta : RoomExtendDescriptor {
    VARIANT(Meta, RoomExtendDescriptor, Type::Meta);
};

struct RoomExtendDescriptor::MatchMaking : RoomExtendDescriptor {
    VARIANT(MatchMaking, RoomExtendDescriptor, Type::MatchMaking);

    int MatchmakingDelay = 0; // seconds before the battle room is joined
};

struct RoomExtendDescriptor::PVP : RoomExtendDescriptor {
    VARIANT(PVP, RoomExtendDescriptor, Type::PVP);

    Core::TimeSpan BattleTickDuration;
    Core::List<Core::Box<UserProfileBattleEntry>> Players; // everyone, the own player included
    int64_t SquadId = 0;
    bool IsReplay = false;
    Core::Poly<GameModeConfigBase> Config;
};

// Takes a single protected profile, where PVP takes a list of battle profiles.
struct RoomExtendDescriptor::Tutorial : RoomExtendDescriptor {
    VARIANT(Tutorial, RoomExtendDescriptor, Type::Tutorial);

    Core::TimeSpan BattleTickDuration;
    Core::Box<UserProfileProtectedEntry> Player;
};

} // namespace Game::Common::Entities::Room
