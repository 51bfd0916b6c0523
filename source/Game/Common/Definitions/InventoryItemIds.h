#pragma once

namespace Game::Common::Definitions {

/// The ids of each kind of inventory item: an id tells what it names.
struct InventoryItemIds {
    struct Range {
        int Min;
        int Max; // belongs to it, like Min
        constexpr bool Contains(int id) const { return Min <= id && id <= Max; }
    };

    static constexpr Range Perk = {1000, 1999};
    static constexpr Range Weapon = {2000, 2999};
    static constexpr Range Pedestal = {4000, 4999};
    static constexpr Range Grave = {5000, 5999};
    static constexpr Range Character = {6000, 6099};
    static constexpr Range Skin = {6100, 6999};
    static constexpr Range Avatar = {8000, 8199};
    static constexpr Range NameStyle = {8200, 8299};
};

} // namespace Game::Common::Definitions
