#pragma once

#include "Game/Common/Fight/PerkSystem/BasePerk.h"
#include "Game/Server/Fight/SharedNames.h"

/// What perks do. How it is told when and to whom stands in PerksSystem.h.
namespace Game::Server::Fight::PerkSystem {

/// One of the things that a perk does.
struct PerkComponent {
    PerkComponentTypes Type;
    PerkComponentTargetType Target;
    int Kind = 0; // the status effect, the enemy's behaviour or the trap
    int Quantity = 1;
    bool IgnoreTarget = false; // a summoned enemy runs to the point, whoever stands there
};

/// Finds a target for who lets the game aim. The coefficients weigh distance and health.
struct PerkAutoAim {
    enum class Candidates { Players, Enemies, PlayersByMurbles, Pickups, Graves };
    Candidates From;
    float DistanceCoeff = 0;
    float HpCoeff = 0;
};

struct PerkKind {
    Protocol::EntityTypeCode Code;
    std::vector<PerkComponent> Components;
    std::vector<PerkAutoAim> AutoAims; // the first that finds somebody counts
};

const PerkKind& KindOf(const BasePerk& perk);

} // namespace Game::Server::Fight::PerkSystem
