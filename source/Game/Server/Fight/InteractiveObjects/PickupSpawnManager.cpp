/*
 * Turns a loot table into pickups on the map: items are grouped, a weighted draw takes at most one
 * item from each group, and the drawn amounts are spread over computed positions. The draws share
 * one generator, so with a given seed the order of the calls decides the loot. The positions
 * involve no chance.
 */
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Loot/PickupTableDef.h"
#include "Game/Server/Fight/Actors/Player.h"

#include <numeric>

namespace Game::Server::Fight::InteractiveObjects {

using Definitions::Models::Loot::PickupItemDef;

namespace {

using Items = std::vector<const PickupItemDef*>;

/// In the order of their first items; within a group the heaviest first.
std::vector<Items> Groups(const Definitions::Models::Loot::PickupTableDef& table) {
    std::vector<Items> groups;
    for (const auto& item : table.Items) {
        // A new group receives its item in the same statement that creates it, so each[0] exists
        // in every group searched.
        const auto group =
            std::ranges::find_if(groups, [&](const Items& each) { return each[0]->Group == item->Group; });
        (group != groups.end() ? *group : groups.emplace_back()).push_back(&*item);
    }
    // The stable sort keeps equal weights in the table's order, so the same draw leads to the same
    // item.
    for (auto& group : groups) std::ranges::stable_sort(group, std::greater(), &PickupItemDef::Weight);
    return groups;
}

/// Null for a group without weights.
const PickupItemDef* Pick(const Items& group, Base::Rnd& rnd) {
    const int sum = std::accumulate(group.begin(), group.end(), 0, [](int total, const PickupItemDef* item) {
        return total + item->Weight;
    });
    // Returns before the draw, so such a group doesn't advance the generator.
    if (sum < 1) return nullptr;
    // With weights 5, 3 and 2 the sum is 10. A draw of 6 leaves 1 after the first item and falls
    // below 0 at the second, which is taken.
    int drawn = rnd.GetNext(sum);
    for (const auto* item : group)
        if ((drawn -= item->Weight) < 0) return item;
    return nullptr;
}

} // namespace

std::vector<Base::Vector2> DropPositions(int count, Base::Vector2 start, float dropRadius) {
    const bool isHeap = dropRadius <= 0.01f;
    // A count of zero or less is full from the start, so no ring is begun and the result is empty.
    const auto isFull = [&](const auto& positions) { return std::ssize(positions) >= count; };
    std::vector<Base::Vector2> positions;
    positions.reserve(static_cast<size_t>(std::max(count, 0)));
    // Only a heap uses the start itself; with a radius the first position already lies on ring 1.
    if (isHeap && count > 0) positions.push_back(start);
    for (int ring = 1; !isFull(positions); ++ring) {
        const float step = 2 * dropRadius;
        // A ring starts at its left corner and has six sides of as many steps as its number, with
        // a turn of 60 degrees after each. With a radius of 1 the step is 2: ring 1 starts 2 to
        // the left and has 6 nodes, ring 2 starts 4 to the left and has 12. A seventh thing
        // therefore opens ring 2.
        auto point = start + Base::Vector2(-1, 0) * (step * static_cast<float>(ring));
        auto direction = Base::Vector2::Rotate({-1, 0}, 120);
        for (int i = 1; i <= 6 * ring && !isFull(positions); ++i) {
            positions.push_back(point);
            point += direction * step;
            if (i % ring == 0) direction = Base::Vector2::Rotate(direction, 60);
        }
    }
    if (!isHeap || positions.empty()) return positions;
    // An unfinished ring pulls the heap to one side; the shift brings its centre back to the
    // start.
    Base::Vector2 mean;
    for (const auto position : positions) mean += position * (1 / static_cast<float>(count));
    for (auto& position : positions) position += start - mean;
    return positions;
}

std::vector<PickupSpawnManager::Drop> PickupSpawnManager::GeneratePickupsTable(int lootTableDefId) {
    const auto table = Definitions::BaseDataFacade::Instance().PickupTableDefs().Get(lootTableDefId);
    if (!table) {
        _log->Error("Invalid Loot table def ID: {0}", lootTableDefId);
        return {};
    }
    std::vector<Drop> drops;
    for (const auto& group : Groups(*table)) {
        const auto* item = Pick(group, _rnd);
        // An item with an amount below 1 makes its group drop nothing, though the draw is used up.
        if (!item || item->Amount < 1) continue;
        // Groups may yield the same pickup: 2 from one and 3 from another become a single drop of
        // 5.
        const auto known = std::ranges::find(drops, item->PickupDefId, &Drop::PickupDefId);
        (known != drops.end() ? *known : drops.emplace_back(Drop{item->PickupDefId})).Count += item->Amount;
    }
    return drops;
}

PickupSpawnManager::Pickups PickupSpawnManager::CreatePickupsInPoint(std::span<const Drop> drops,
                                                                     Base::Vector2 startPosition,
                                                                     float dropRadius) {
    Pickups made;
    // A negative count adds nothing here, just as the loop below makes nothing of it. So there is
    // one position for each pickup, and made.size() stays a valid index.
    const int total = std::accumulate(drops.begin(), drops.end(), 0, [](int sum, const Drop& drop) {
        return sum + std::max(drop.Count, 0);
    });
    const auto positions = DropPositions(total, startPosition, dropRadius);
    made.reserve(positions.size());
    for (const auto& drop : drops)
        for (int i = 0; i < drop.Count; ++i)
            made.push_back(_interactiveObjectFacade.Create(Descriptors::PickupDescriptor{
                .Position = positions[made.size()], .PickupDefId = drop.PickupDefId}));
    return made;
}

} // namespace Game::Server::Fight::InteractiveObjects
