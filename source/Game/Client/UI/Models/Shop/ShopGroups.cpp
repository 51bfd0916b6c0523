/*
 * Describes the shop's groups and works out where its categories lie on the scrolled shelf. Groups
 * are gathered into categories, whose widths give the borders as fractions of the way that can be
 * scrolled, from 0 to 1. LayOut computes these once for a set of goods and a view; CategoryAt then
 * reads them to tell which category a position belongs to.
 */
#include "Game/Client/UI/Models/Shop/ShopGroups.h"

#include <algorithm>
#include <cmath>

namespace Game::Client::UI::Models::Shop {

namespace {

using enum ClientStoreGroupType;

constexpr float StartEndOffset = 150; // before the first group and behind the last
constexpr float FocusOffset = 400;    // how far from the left side a category begins when one goes there
constexpr float Attention = 300;      // so near to its border a category counts already

constexpr ShopGroup Groups[] = {
    {Offers, Offers, 784},
    {OffersMedium, Offers, 445},
    {VipPass, Offers, 1056, 40, 80},
    {DailyReward, DailyReward, 445, 50},
    {AdvertisingReward, DailyReward, 445, 40, 40, 0},
    {VipPassReward, DailyReward, 445, 40, 30, 0},
    {Chests, Chests, 445},
    {Skins, Skins, 445, 150, 80},
    {HighScores, Bonuses, 445},
    {MurbleMultipliers, Bonuses, 445},
    {BpMultipliers, Bonuses, 445},
    {Championships, Bonuses, 445},
    {SoftCurrency, SoftCurrency, 505, 40, 30, 40, true},
    {HardCurrency, HardCurrency, 505, 40, 30, 0, true},
    {SuperLeague, SuperLeague, 455, 40, 30, 0},
    {SuperLeagueSmall, SuperLeague, 505, 40, 30, 0, true},
};

} // namespace

std::span<const ShopGroup> ShopGroups() {
    return Groups;
}

const ShopGroup& GroupOf(ClientStoreGroupType type) {
    // Only for types that stand in the table, since the result of the search is used unchecked.
    // CategoryOf takes others too and returns them as they are.
    return *std::ranges::find(Groups, type, &ShopGroup::Type);
}

ClientStoreGroupType CategoryOf(ClientStoreGroupType type) {
    const auto group = std::ranges::find(Groups, type, &ShopGroup::Type);
    return group != std::end(Groups) ? group->Category : type;
}

float ShopGroup::Width(size_t goods) const {
    if (goods == 0) return 0;
    const auto count = static_cast<float>(goods);
    const float columns = IsTwoRows ? std::nearbyint(count / 2) : count; // halves to the even one
    // The spaces lie between columns, so there is one less than columns, but never fewer than
    // none.
    return CardWidth * columns + Offset * std::max(columns - 1, 0.0f) + 2 * Borders + Gap;
}

ShopLayout LayOut(std::span<const std::pair<ClientStoreGroupType, size_t>> goods, float viewWidth) {
    std::vector<std::pair<ClientStoreGroupType, float>> widths; // of the categories
    float width = 2 * StartEndOffset;
    for (const auto& [type, count] : goods) {
        if (count == 0) continue;
        const auto& group = GroupOf(type);
        // Only neighbours are joined, so the groups of a category must come one after the other in
        // the goods. Otherwise it would get two borders.
        if (widths.empty() || widths.back().first != group.Category)
            widths.emplace_back(group.Category, 0.0f);
        widths.back().second += group.Width(count);
        width += group.Width(count);
    }
    ShopLayout layout{.ScrollWidth = std::max(width - viewWidth, 0.0f)};
    float place = StartEndOffset;
    for (const auto& [category, categoryWidth] : widths) {
        const float border = place > FocusOffset ? place - FocusOffset : place;
        // Where all fits into the view there is no way to scroll, and 0 avoids the division by it.
        layout.Borders.push_back({layout.ScrollWidth > 0 ? border / layout.ScrollWidth : 0, category});
        place += categoryWidth;
    }
    if (layout.Borders.empty()) return layout;
    if (layout.ScrollWidth > 0) {
        // The last category counts at the very end. From there back, a border that isn't before
        // its follower is moved 600 units ahead of it. With a ScrollWidth of 2000 that is 0.3, so
        // 1.1 before 1 becomes 0.7, and 0.8 before that becomes 0.4.
        layout.Borders.back().BorderValue = 1;
        // Short stalls at the end would lie beyond it. Each needs a place where it counts.
        for (auto next = layout.Borders.rbegin(), border = std::next(next); border != layout.Borders.rend();
             next = border++)
            if (border->BorderValue >= next->BorderValue)
                border->BorderValue = std::max(next->BorderValue - 2 * Attention / layout.ScrollWidth, 0.0f);
    }
    // Comes after the last border is set to 1, so that a single category begins at 0.
    layout.Borders.front().BorderValue = 0;
    return layout;
}

ClientStoreGroupType ShopLayout::CategoryAt(float position, ClientStoreGroupType before) const {
    if (Borders.empty()) return Undefined;
    if (ScrollWidth <= 0) return Borders.front().GroupType; // all of it is seen
    auto next =
        std::ranges::find_if(Borders, [&](const auto& border) { return border.BorderValue > position; });
    // A position before the first border still belongs to the first category.
    const auto& reached = next == Borders.begin() ? Borders.front() : *std::prev(next);
    if (next == Borders.end()) return reached.GroupType;
    const float near = Attention / ScrollWidth;
    if (position <= reached.BorderValue + near) return reached.GroupType;
    // Between the two near zones the category shown before decides, so that it doesn't flicker.
    // With borders at 0 and 1 and a ScrollWidth of 2000, near is 0.15: 0.1 gives the first and 0.9
    // the second, while 0.5 gives the second only if one comes from there.
    if (position >= next->BorderValue - near || before == next->GroupType) return next->GroupType;
    return reached.GroupType;
}

} // namespace Game::Client::UI::Models::Shop
