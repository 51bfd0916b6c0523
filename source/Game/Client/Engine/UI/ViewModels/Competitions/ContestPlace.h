#pragma once

#include "Game/Client/HighScores/IHighScoreService.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

/// What screens say of the player's place in a contest, as locale keys.
struct ContestPlace {
    explicit ContestPlace(const HighScores::ContestCounters& counter);

    std::string_view Header; // a format for the number
    int Number;              // the leaders' place; the others are told in how large a group they are
    std::string_view Info;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
