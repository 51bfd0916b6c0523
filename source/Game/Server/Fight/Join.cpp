/*
 * Brings a participant into a fight by creating what he needs in order: team, input, data, profile
 * with scores, and then the player. The profile is built from the input and the data, and the
 * player from the profile, so these steps can't be swapped.
 */
#include "Game/Server/Fight/Join.h"

#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

namespace Game::Server::Fight {

namespace {

// Looks through the existing teams first, so participants with the same TeamId end up together.
PlayerTeam& FindOrCreateTeam(RavuVeva& fight, uint8_t id) {
    for (const auto team : fight.Domain.All<PlayerTeam>())
        if (team->Id() == id) return *team;
    return fight.Container.Create<PlayerTeam>([&](PlayerTeam& team) { team.SetId(id); });
}

} // namespace

Actors::Player& Join(RavuVeva& fight, const ParticipantInfo& info) {
    auto& container = fight.Container;
    auto& team = FindOrCreateTeam(fight, info.TeamId);
    auto& input =
        container.Create<Input::InputDTO>([&](Input::InputDTO& made) { made.SetOwnerId(info.NetId); });
    auto& data = container.Create<ProfileData>(info.Describe);
    auto& profile = container.Create<BattleProfile>([&](BattleProfile& made) {
        made.SetInfo(data);
        // Scores are made inside the profile's initializer because each of the two has to refer to
        // the other.
        made.SetResults(
            container.Create<PlayerScores>([&](PlayerScores& scores) { scores.SetProfile(made); }));
        made.SetInput(input);
        made.SetNetId(info.NetId);
        made.IsEmbeddedBot = info.IsEmbeddedBot;
        made.SetState(ProfileState::Connected);
    });
    auto& player = container.Create<Actors::Player>([&](Actors::Player& made) { made.SetProfile(profile); });
    team.AddPlayer(player);
    return player;
}

} // namespace Game::Server::Fight
