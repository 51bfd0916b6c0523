/*
 * Takes a snapshot of the teams and answers from it who belongs together. One pass over the
 * players fills two maps, net id to team and team to entity ids, and the queries read nothing
 * else. So Initialize has to run first, and a later change of team goes unnoticed until it runs
 * again.
 */
#include "Game/Server/Fight/FightSystem/FightMatrix.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::FightSystem {

void FightMatrix::Initialize(LiveList<Actors::Player> players) {
    // Without clearing, players of an earlier call would stay teammates.
    _teamIds.clear();
    _entityIds.clear();
    for (const auto player : players) {
        const auto team = player->Profile()->Team()->Id();
        _teamIds[player->PlayerNetId()] = team;
        _entityIds[team].insert(player->EntityId());
    }
}

bool FightMatrix::IsTeammates(uint8_t leftNetId, const Impacts::IUniversalImpactApi& toImpact) const {
    // A target that is not a player gives null here, and so false.
    const auto* player = dynamic_cast<const Actors::Player*>(&toImpact);
    return player && IsTeammates(leftNetId, player->PlayerNetId());
}

bool FightMatrix::IsTeammates(uint8_t leftNetId, uint8_t rightNetId) const {
    const auto left = _teamIds.find(leftNetId);
    const auto right = _teamIds.find(rightNetId);
    // An id missing from the map fails even when compared with itself.
    return left != _teamIds.end() && right != _teamIds.end() && left->second == right->second;
}

Core::Ptr<const RavuvevaTargetQueryResolver::Ignored>
FightMatrix::GetTeammatesEntitiesIds(uint8_t netId) const {
    const auto team = _teamIds.find(netId);
    // Both maps are filled together, so at() finds the team of a known player. The pointer leads
    // into the map and does not outlive the next Initialize.
    return team != _teamIds.end() ? &_entityIds.at(team->second) : nullptr;
}

} // namespace Game::Server::Fight::FightSystem
