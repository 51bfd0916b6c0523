/*
 * Carries a perk from its use to the moment it takes effect. PerksSystem fills the descriptor and
 * creates the node with it, Initialize copies the links and the end tick and sets the properties
 * from them, and OnReturningToPool lets go of player and perk.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::PerkSystem {

struct PerkLaunchServerDescriptor final : IGameNodeDescriptor {
    Link<Actors::Player> Owner;
    Link<Common::Fight::PerkSystem::BasePerk> Perk;
    int PerkLaunchFinishedFrame = 0; // in game ticks
    Base::Vector2 Target;            // a point on the map, or a direction
};

/// A perk on its way. Clients show it.
class PerkLaunchServerDTO final : public BaseRavuvevaGameNode {
    CLASS(PerkLaunchServerDTO, BaseRavuvevaGameNode, Code<Protocol::EntityTypeCode::PerkLaunch, Side::Server>)
    PROPERTY(ApplierEntityPlayerId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;
    PROPERTY(Target, Base::Vector2) = {};
    PROPERTY(DefPerkId, int) = 0;
    PROPERTY(InLaunching, bool) = false;

public:
    Link<Actors::Player> Owner;
    Link<Common::Fight::PerkSystem::BasePerk> Perk;
    // The launch lasts while the game tick is below this number.
    int PerkLaunchFinishedFrame = 0;

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToPool() override;
};

} // namespace Game::Server::Fight::PerkSystem
