/*
 * Tells mates from others by searching the players of the domain at each call, so the answer
 * follows whoever is there at that moment. A player who isn't found or has no team counts as team
 * -1, which IsCurrentPlayerTeam turns down, so two players without a team are not mates.
 */
#include "Game/Client/Engine/Fight/Services/PlayerTeamInfoService.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Client::Engine::Fight::Services {

using Client::Fight::Actors::Player;

MEMBERS(PlayerTeamInfoServiceSettings);
MEMBERS(PlayerTeamInfoService);

namespace {

int TeamOf(const Link<Player>& player) {
    const auto profile = player ? player->Profile() : nullptr;
    return profile && profile->Team() ? profile->Team()->Id() : -1;
}

// Passes over players without a profile, so the conditions given to it may read the profile
// untested.
Link<Player> Find(const Domain& domain, auto matches) {
    for (const auto player : domain.All<Player>())
        if (player->Profile() && matches(*player)) return player;
    return nullptr;
}

} // namespace

Link<Player> PlayerTeamInfoService::CurrentPlayer() const {
    return Find(_domain, [](const Player& player) { return player.Profile()->IsCurrent(); });
}

bool PlayerTeamInfoService::IsCurrentPlayerTeam(int teamId) const {
    return teamId >= 0 && TeamOf(CurrentPlayer()) == teamId;
}

bool PlayerTeamInfoService::IsTeammate(uint8_t netId) const {
    return IsCurrentPlayerTeam(
        TeamOf(Find(_domain, [&](const Player& player) { return player.Profile()->NetId() == netId; })));
}

Kit::Color PlayerTeamInfoService::GetTeamColorByPlayerNetId(uint8_t netId) const {
    const auto own = CurrentPlayer();
    // Asked first, because IsTeammate also holds for the player himself once he has a team.
    if (own && own->Profile()->NetId() == netId) return _settings->CurrentPlayerColor;
    return IsTeammate(netId) ? _settings->TeammateColor : _settings->EnemyColor;
}

Kit::Color PlayerTeamInfoService::GetTeamColorByTeamId(int teamId) const {
    return IsCurrentPlayerTeam(teamId) ? _settings->TeammateColor : _settings->EnemyColor;
}

} // namespace Game::Client::Engine::Fight::Services
