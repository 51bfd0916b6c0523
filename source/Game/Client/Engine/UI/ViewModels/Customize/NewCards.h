#pragma once

#include <span>

namespace Game::Client::Engine::UI::ViewModels::Customize {

/// The nearest new cards that can't be seen: above the visible part of the list, and below it. -1 for none.
struct NewCards {
    struct Card {
        bool IsSeen = false;
        bool IsNew = false;
    };
    int Before = -1, After = -1;

    /// In the order of the list. With nothing in sight there are none.
    static constexpr NewCards Of(std::span<const Card> cards) {
        NewCards found;
        int hidden = -1; // the last new one so far
        bool isPast = false;
        for (int i = 0; i < static_cast<int>(cards.size()); ++i) {
            const auto& card = cards[static_cast<size_t>(i)];
            if (card.IsSeen) {
                found.Before = hidden;
                isPast = true;
            } else if (card.IsNew) {
                hidden = i;
                if (isPast && found.After < 0) found.After = i;
            }
        }
        return found;
    }
};

} // namespace Game::Client::Engine::UI::ViewModels::Customize
