/*
 * Decides which player or other target an enemy goes after, and keeps the number of followers
 * within limits. Followers are counted afresh from the living enemies at each question, in two
 * separate groups, aggressive and passive, so there is no tally to keep in step. The aggressive
 * limit is the same for all but for an extra of the target's own, while the passive one also grows
 * with what a player has delivered. That same share weighs the draw in Choose. The two ways of
 * drawing enemies to targets first collect and sort, and only then send.
 */
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Fight/Selection.h"

#include <cmath>
#include <numeric>

namespace Game::Server::Fight::Actors::Enemies {

namespace {

const Definitions::Models::CommonSettings::AggrSettings& Settings() {
    return *Definitions::BaseDataFacade::Instance().CommonSettings()->Aggr;
}

float SqrDistance(Base::Vector2 a, Base::Vector2 b) {
    return (a - b).SqrMagnitude();
}

} // namespace

/// Only those that can still do something, so that nobody keeps a place who is gone.
int EnemyAggressionController::CountEnemies(const IAggrTarget& target, bool areAggressive) const {
    return static_cast<int>(std::ranges::count_if(_domain.All<Enemy>(), [&](Link<Enemy> enemy) {
        return enemy->AggrTarget().Get() == &target && enemy->IsAggressive == areAggressive &&
               enemy->IsAlive();
    }));
}

bool EnemyAggressionController::HasRoomForAggressive(const IAggrTarget& target) const {
    return CountEnemies(target, true) < GetMaxAggressiveEnemiesForTarget(target);
}

bool EnemyAggressionController::HasRoomForPassive(const Player& player) const {
    return CountEnemies(player, false) < GetMaxPassiveEnemiesForPlayer(player);
}

int EnemyAggressionController::GetMaxAggressiveEnemiesForTarget(const IAggrTarget& target) const {
    return Settings().MaxAggressiveEnemies + target.ExtraMaxAggressiveEnemies;
}

// Sets the player's share against that of the others, not against the whole. With 60 for him, 40
// for the others and a modifier of 2, the ratio is 1.5 and he gets 3 more. When the others have
// nothing there is no extra, which also avoids a division by zero.
int EnemyAggressionController::GetMaxPassiveEnemiesForPlayer(const Player& player) const {
    int others = 0;
    for (const auto profile : _domain.All<BattleProfile>())
        if (profile != player.Profile()) others += GetAggressionForProfile(*profile);
    int extra = 0;
    if (others > 0) {
        const auto share =
            static_cast<float>(GetAggressionForProfile(*player.Profile())) / static_cast<float>(others);
        extra = Core::ToInt(std::floor(Settings().MaxPassiveEnemiesModifier * share));
    }
    return extra + Settings().MaxPassiveEnemies + player.ExtraMaxPassiveEnemies;
}

int EnemyAggressionController::GetAggressionForProfile(const BattleProfile& profile) const {
    int sum = 0;
    for (const auto each : _domain.All<BattleProfile>()) sum += each->Results()->TransferredVudovaz();
    // Before the first delivery everybody has 0, and the division below would have no meaning.
    if (sum == 0) return 0;
    const auto own = static_cast<float>(profile.Results()->TransferredVudovaz());
    // Each share is rounded by itself, so they needn't add up to 100: three equal ones give 33
    // each.
    return Core::ToInt(std::nearbyint(own / static_cast<float>(sum) * 100));
}

Link<Player> EnemyAggressionController::Choose(Core::FunctionRef<bool(const Player&)> fits, Base::Rnd& rnd) {
    // The lists are members and are filled anew here, so the function passed in must not call
    // Choose itself.
    _candidates.clear();
    for (const auto player : _domain.All<Player>())
        if (fits(*player)) _candidates.push_back(player);
    if (_candidates.size() < 2) return _candidates.empty() ? nullptr : _candidates[0];
    _weights.clear();
    // In the same order as the candidates, so that the index drawn fits both lists. Whoever has
    // delivered nothing weighs 0.
    for (const auto player : _candidates) _weights.push_back(GetAggressionForProfile(*player->Profile()));
    return _candidates[static_cast<size_t>(rnd.GetWeighted(_weights))];
}

void EnemyAggressionController::SetNewTarget(Enemy& enemy, Link<Player> player) const {
    // Also turns away a hit enemy that already hunts somebody, so hits don't make it swap targets.
    // The player may be empty, as TakeDamage passes on whatever it found.
    const bool canTake =
        !enemy.AggrTarget() && enemy.IsAlive() && !enemy.IsPassive && enemy.IsEnableChangeTarget();
    if (!canTake || !player || !HasRoomForAggressive(*player)) return;
    enemy.IsAggressive = true;
    enemy.Follow(player);
}

// Lists each pair of enemy and target within reach and goes through them from the shortest. If
// target A has one place left, and enemies stand 2 and 3 away from it, the first gets it; the
// second can still go to a target B that is 4 away, by a later pair.
void EnemyAggressionController::ReaggrTo(std::span<const Link<IAggrTarget>> targets, float radius) const {
    struct Way {
        Link<Enemy> Who;
        Link<IAggrTarget> Where;
        float SqrLength;
    };
    std::vector<Way> ways;
    for (const auto enemy : _domain.All<Enemy>()) {
        if (!enemy->IsEnabled() || !enemy->IsAllowReagr()) continue;
        for (const auto target : targets)
            if (const float sqr = SqrDistance(enemy->Position(), target->Position()); sqr < radius * radius)
                ways.push_back({enemy, target, sqr});
    }
    std::ranges::stable_sort(ways, {}, &Way::SqrLength);
    std::vector<Link<Enemy>> sent;
    for (const auto& way : ways) {
        // The room is counted again for each pair, so those who have just begun to follow are
        // taken into account.
        if (std::ranges::find(sent, way.Who) != sent.end() || !HasRoomForAggressive(*way.Where)) continue;
        // Noted before it is sent, so an enemy that refuses isn't asked again for another target.
        sent.push_back(way.Who);
        way.Who->SetAggressiveTarget(*way.Where);
    }
}

// Here each enemy, from the innermost outwards, picks the nearest target that still has room. The
// radius is used twice: around the center to choose the enemies, and around each enemy to reach a
// target.
void EnemyAggressionController::ReaggrToInCircle(std::span<const Link<IAggrTarget>> targets,
                                                 Base::Vector2 center, float radius) const {
    const float sqrRadius = radius * radius;
    std::vector<Link<Enemy>> near;
    for (const auto enemy : _domain.All<Enemy>())
        if (enemy->IsEnabled() && enemy->IsAllowReagr() && SqrDistance(enemy->Position(), center) < sqrRadius)
            near.push_back(enemy);
    std::ranges::stable_sort(near, {},
                             [&](Link<Enemy> enemy) { return SqrDistance(enemy->Position(), center); });

    // Who is sent counts, also one that refuses to go.
    struct Room {
        Link<IAggrTarget> For;
        int Left;
    };
    std::vector<Room> rooms;
    for (const auto target : targets)
        rooms.push_back({target, GetMaxAggressiveEnemiesForTarget(*target) - CountEnemies(*target, true)});
    for (const auto enemy : near) {
        std::erase_if(rooms, [](const Room& room) { return room.Left < 1; });
        const auto distance = [&](const Room& room) {
            return SqrDistance(room.For->Position(), enemy->Position());
        };
        const auto nearest = std::ranges::min_element(rooms, {}, distance);
        // With no target left the search gives the end, which must not be dereferenced below;
        // nobody further out could be sent either.
        if (nearest == rooms.end()) return;
        // Skips only this enemy and uses up no place, as one further from the center may be closer
        // to a target. With a radius of 10, an enemy 6 to one side of the center is 13 from a
        // target 7 to the other side, and stays.
        if (distance(*nearest) >= sqrRadius) continue;
        --nearest->Left;
        enemy->SetAggressiveTarget(*nearest->For);
    }
}

} // namespace Game::Server::Fight::Actors::Enemies
