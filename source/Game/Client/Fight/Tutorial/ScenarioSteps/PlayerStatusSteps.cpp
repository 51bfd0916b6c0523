/*
 * Takes players out of the game, either by signalling their net ids to the views or by stopping
 * them on the server side. Both steps are instant and go through all players, bots included.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlayerStatusSteps.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Server::Fight::Actors::Player;

MEMBERS(PlayerDisabledScenarioStep);
MEMBERS(PlayerInterruptInputScenarioStep);

void PlayerDisabledScenarioStep::SetUpDisableSettings(bool disableBots, bool disablePlayers) {
    _disableBots = disableBots;
    _disablePlayers = disablePlayers;
}

void PlayerDisabledScenarioStep::Run() {
    // `_disablePlayers` alone is enough for everyone; `_disableBots` matters only without it.
    for (const auto player : GetAll<Player>(*this))
        if (_disablePlayers || (_disableBots && player->Profile()->IsEmbeddedBot))
            IsDead().Call(player->NetPlayerOwnerNetId());
}

void PlayerDisabledScenarioStep::Reset() {
    InstantStep::Reset();
    // Back to the defaults, so a row without settings takes everyone.
    _disableBots = _disablePlayers = true;
}

void PlayerInterruptInputScenarioStep::Run() {
    for (const auto player : GetAll<Player>(*this)) {
        player->ServerPhysicBody->SetIsEnabled(false);
        // Input from before the stop is dropped, so that it can't act on afterwards.
        player->Profile()->Input()->Clear();
        player->StatusEffectHolder().ClearAllEffects();
        player->SetEnabled(false);
    }
    ScenarioManager()->HideAllMainHudControls().Call();
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
