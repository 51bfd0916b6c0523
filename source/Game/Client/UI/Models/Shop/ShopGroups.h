#pragma once

#include "Game/Client/UI/Models/Shop/GoodData.h"

#include <span>

namespace Game::Client::UI::Models::Shop {

/// One kind of goods on the board. Lengths are in units of a page 2436 wide.
struct ShopGroup {
    ClientStoreGroupType Type;
    ClientStoreGroupType Category; // whose tab leads there
    float CardWidth = 455;
    float Offset = 40;  // between two cards
    float Borders = 30; // on either side
    float Gap = 40;     // behind the group
    bool IsTwoRows = false;

    float Width(size_t goods) const;
};

/// In the order of the board.
std::span<const ShopGroup> ShopGroups();
const ShopGroup& GroupOf(ClientStoreGroupType type);
/// Whose tab leads to it; itself when it is a category and no group.
ClientStoreGroupType CategoryOf(ClientStoreGroupType type);

/// From where on the player looks at a category: a position of the board from 0 to 1.
struct ShopGroupScrollBorders {
    float BorderValue = 0;
    ClientStoreGroupType GroupType = ClientStoreGroupType::Undefined;

    friend bool operator==(const ShopGroupScrollBorders&, const ShopGroupScrollBorders&) = default;
};

struct ShopLayout {
    std::vector<ShopGroupScrollBorders> Borders; // one for each category
    float ScrollWidth = 0;                       // by how much the board is wider than the page

    /// The category at that position. Halfway between two it stays the one that it was.
    ClientStoreGroupType CategoryAt(float position, ClientStoreGroupType before) const;
};

/// `goods`: how many each group has, in the order of the board.
ShopLayout LayOut(std::span<const std::pair<ClientStoreGroupType, size_t>> goods, float viewWidth);

} // namespace Game::Client::UI::Models::Shop
