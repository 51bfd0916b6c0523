/*
 * Picks the locale keys and the number that tell a player his place in a contest.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ContestPlace.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

// Place 3 is told as 3, but place 57 with a PlaceTop of 100 as 100.
ContestPlace::ContestPlace(const HighScores::ContestCounters& counter)
    : Header(counter.Place == 1 ? "MATCH_RESULT_HIGHSCORE_FIRST_PLACE_HEADER"
                                : "MATCH_RESULT_HIGHSCORE_TOP_HEADER")
    , Number(counter.Place < 4 ? counter.Place : counter.PlaceTop)
    , Info(counter.Place == 1 ? "MATCH_RESULT_HIGHSCORE_FIRST_PLACE_INFO"
                              : "MATCH_RESULT_HIGHSCORE_NEED_MORE_LABEL") {}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
