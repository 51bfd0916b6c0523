#pragma once

#include "Core/Base/FunctionRef.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

#include <span>

namespace Game::Server::Fight::Actors::Enemies {

/// Shares the enemies out among those whom they can hunt: how many may follow each of them, and who follows
/// whom when somebody draws them to himself.
class EnemyAggressionController {
public:
    explicit EnemyAggressionController(const Domain& domain) : _domain(domain) {}

    bool HasRoomForAggressive(const IAggrTarget& target) const;
    /// For those that come near him by chance: the more he has delivered, the more of them.
    bool HasRoomForPassive(const Player& player) const;
    /// What he has delivered, in percent of all that was delivered.
    int GetAggressionForProfile(const BattleProfile& profile) const;

    /// One of the players that fit, the more likely the more he has delivered; empty when none fits.
    Link<Player> Choose(Core::FunctionRef<bool(const Player&)> fits, Base::Rnd& rnd);
    /// Lets an enemy that has no target follow who has hit it.
    void SetNewTarget(Enemy& enemy, Link<Player> player) const;

    /// Sends the enemies within the radius of a target to it, the nearest first, until it has enough.
    void ReaggrTo(std::span<const Link<IAggrTarget>> targets, float radius) const;
    /// Sends those in the circle to the targets near them, beginning with the innermost.
    void ReaggrToInCircle(std::span<const Link<IAggrTarget>> targets, Base::Vector2 center,
                          float radius) const;
    void ReaggrToInCircle(IAggrTarget& target, Base::Vector2 center, float radius) const {
        ReaggrToInCircle(std::array{Link<IAggrTarget>(target)}, center, radius);
    }

private:
    int CountEnemies(const IAggrTarget& target, bool areAggressive) const;
    int GetMaxAggressiveEnemiesForTarget(const IAggrTarget& target) const;
    int GetMaxPassiveEnemiesForPlayer(const Player& player) const;

    const Domain& _domain;
    std::vector<Link<Player>> _candidates; // kept for its memory, as are their weights
    std::vector<int> _weights;
};

} // namespace Game::Server::Fight::Actors::Enemies
