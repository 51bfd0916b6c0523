/*
 * Chooses where a perk goes when the player has not aimed it himself. ResolveAutoAim tries the
 * perk's aims in their order, and AutoAim::Find maps each to a class of target, a filter and a
 * score. Best then scans the enabled targets within reach and returns the position of the highest
 * score. The result is turned into a point or a direction, depending on the aiming type.
 */
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"

#include <cmath>

namespace Game::Server::Fight::PerkSystem {

using Actors::Player;
using Actors::Enemies::Enemy;
using Actors::InteractiveObjects::Grave;
using Actors::InteractiveObjects::Pickup;

namespace {

class AutoAim {
public:
    // The radius counts towards the reach, as a perk that lands at its full distance can still
    // touch a target beyond that point.
    AutoAim(const Player& owner, const BasePerk& perk)
        : _owner(owner)
        , _reach(perk.Distance() + perk.Radius()) {}

    std::optional<Base::Vector2> Find(const PerkAutoAim& aim) const {
        using enum PerkAutoAim::Candidates;
        const auto score = [&](const auto& target) {
            // A whole number: 1 for who is unhurt, 0 for all others.
            const int hp = MaxHealthOf(target) > 0 ? target.Health() / MaxHealthOf(target) : 0;
            // Within reach this is below 1, which puts it on the scale of the health part. With
            // HpCoeff 1 and DistanceCoeff -0.5, an unhurt target at half the reach scores 0.75,
            // and a hurt one at a fifth scores -0.1.
            const float distance = std::sqrt(SqrDistanceTo(target)) / _reach;
            return aim.HpCoeff * static_cast<float>(hp) + distance * aim.DistanceCoeff;
        };
        // The highest score wins, so the squared distance itself picks the farthest target, with
        // no need for a root.
        const auto farthest = [&](const auto& target) { return SqrDistanceTo(target); };
        const auto isOpponent = [&](const Player& player) {
            return !player.IsDead() &&
                   !_owner.FightMatrix()->IsTeammates(_owner.PlayerNetId(), player.PlayerNetId());
        };
        switch (aim.From) {
        case Players: return Best<Player>(isOpponent, score);
        case PlayersByMurbles:
            return Best<Player>(isOpponent,
                                [](const Player& player) { return static_cast<float>(player.Vudovaz()); });
        case Enemies:
            return Best<Enemy>([](const Enemy& enemy) { return !enemy.IsDead() && enemy.CanReceiveDamage(); },
                               score);
        case Pickups:
            return Best<Pickup>(
                [](const Pickup& pickup) { return !pickup.IsPulledByMagnet() && !pickup.PickedBy(); },
                farthest);
        case Graves:
            return Best<Grave>([](const Grave& grave) { return grave.ResourceAmount() > 0; }, farthest);
        }
        return {};
    }

private:
    static int MaxHealthOf(const Player& player) { return player.MaxHealth(); }
    static int MaxHealthOf(const Enemy& enemy) { return enemy.MaxHealth; }

    template <class T> float SqrDistanceTo(const T& target) const {
        return (target.Position() - _owner.Position()).SqrMagnitude();
    }

    template <class T, class Fits, class Score>
    std::optional<Base::Vector2> Best(Fits fits, Score score) const {
        const T* best = nullptr;
        float bestScore = std::numeric_limits<float>::lowest();
        for (const auto target : GetAll<T>(_owner)) {
            const bool isInReach = SqrDistanceTo(*target) < _reach * _reach;
            if (!target->Enabled() || !isInReach || !fits(*target)) continue;
            const float value = score(*target);
            // Of equal scores the first found stays, and a score that is not a number is passed
            // over.
            if (!(value > bestScore)) continue;
            best = target.Get();
            bestScore = value;
        }
        return best ? std::optional(best->Position()) : std::nullopt;
    }

    const Player& _owner;
    const float _reach;
};

} // namespace

Base::Vector2 ResolveAutoAim(const Player& owner, const BasePerk& perk) {
    constexpr Base::Vector2 right(1, 0);
    const AutoAim search(owner, perk);
    Base::Vector2 way = right * perk.Distance();
    for (const auto& aim : KindOf(perk).AutoAims)
        if (const auto found = search.Find(aim)) {
            way = *found - owner.Position();
            // Keeps the direction but cuts the length. With distance 5 and radius 2, a target 6
            // away is in reach, and the perk is aimed at the point 5 away on the line to it.
            way = way.Normalized() * std::min(way.Magnitude(), perk.Distance());
            break;
        }
    // Callers get two kinds of value: a point on the map for other aiming types, and a direction
    // of length 1 for InSectorRelease.
    if (perk.AimingType() != Definitions::Enums::AimingType::InSectorRelease) return owner.Position() + way;
    return way.SqrMagnitude() > 0 ? way.Normalized() : right;
}

} // namespace Game::Server::Fight::PerkSystem
