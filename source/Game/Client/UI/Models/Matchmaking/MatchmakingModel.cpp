/*
 * Seats the players of a lobby in a fixed number of places that are made on initialization and
 * emptied on disposal. Entering fills a free place, and leaving turns the place back into a
 * placeholder. The model without teams then renumbers its four places. The one with teams must
 * know the current player's team before it can tell friend from enemy, so it holds the others back
 * until he enters.
 */
#include "Game/Client/UI/Models/Matchmaking/MatchmakingModel.h"

#include <ranges>

namespace Game::Client::UI::Models::Matchmaking {

MEMBERS(MatchmakingModel);
MEMBERS(CoopMatchmakingModel);

// ---- Everybody for himself

void MatchmakingModel::OnInitialize() {
    constexpr int MaxPlayersInMatchmaking = 4;
    AddPlaces(Players, MaxPlayersInMatchmaking);
    LobbyModel::OnInitialize();
}

void MatchmakingModel::OnDispose() {
    LobbyModel::OnDispose();
    Players.Clear();
}

void MatchmakingModel::Enter(const Player& player) {
    // The search runs from the last place to the first; when none is free, nothing changes.
    for (const auto& place : Players.Items() | std::views::reverse) {
        if (!place->IsPlaceholder()) continue;
        place->Take(player);
        return SortPlayers();
    }
}

void MatchmakingModel::Leave(const Player& player) {
    if (const auto place = PlaceOf(player->Id)) place->PlaceholderState(0);
    SortPlayers();
}

/// Players come first, free places after them.
void MatchmakingModel::SortPlayers() {
    // Walks in the same direction as Enter, so whoever took the last place gets index 0. With
    // players in places 3 and 2 of four, these get 0 and 1, while the free places 1 and 0 get 3
    // and 2.
    int nextPlayer = 0, nextFree = static_cast<int>(Players.Count());
    for (const auto& place : Players.Items() | std::views::reverse)
        place->SetSortIndex(place->IsPlaceholder() ? --nextFree : nextPlayer++);
}

// ---- Two teams

void CoopMatchmakingModel::OnInitialize() {
    constexpr int PlayersInTeam = 2;
    AddPlaces(Team, PlayersInTeam);
    AddPlaces(EnemyTeam, PlayersInTeam);
    LobbyModel::OnInitialize();
}

void CoopMatchmakingModel::OnDispose() {
    LobbyModel::OnDispose();
    Team.Clear();
    EnemyTeam.Clear();
    _ownTeam.reset();
    _waiting.clear();
}

Core::List<CoopMatchmakingModel::Place> CoopMatchmakingModel::Places() const {
    auto places = Team.Items();
    for (const auto& place : EnemyTeam.Items()) places.push_back(place);
    return places;
}

void CoopMatchmakingModel::Enter(const Player& player) {
    if (!player->IsCurrent && !_ownTeam) return _waiting.push_back(player);
    if (player->IsCurrent) _ownTeam = player->TeamId;
    AddPlayer(player);
    // The list is emptied as it is handed over, so those who waited are seated once.
    for (const auto& other : std::exchange(_waiting, {})) AddPlayer(other);
}

void CoopMatchmakingModel::Leave(const Player& player) {
    // One who leaves while still waiting must go from the list, or he would be seated later.
    std::erase(_waiting, player);
    if (const auto place = PlaceOf(player->Id)) place->PlaceholderState(0);
}

void CoopMatchmakingModel::AddPlayer(const Player& player) {
    const auto& team = (player->TeamId == _ownTeam ? Team : EnemyTeam).Items();
    const auto place = std::ranges::find_if(team, &MatchmakingPlayerModel::IsPlaceholder);
    // A player whose team has no free place is not shown.
    if (place != team.end()) (*place)->Take(player);
}

} // namespace Game::Client::UI::Models::Matchmaking
