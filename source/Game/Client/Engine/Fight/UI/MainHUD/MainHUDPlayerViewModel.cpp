/*
 * Chooses the style names of a player's row by precedence.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDPlayerViewModel.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDPlayerViewModel);
MEMBERS(MainHUDDeathReasonViewModel);

// Death goes first, then the lead: a dead leader is "Die", and the own player in the lead is
// "FirstPlace", not "CurrentPlayer".
std::string MainHUDPlayerViewModel::FrameState() const {
    return Model->IsDie()             ? "Die"
           : Model->IsLeader()        ? "FirstPlace"
           : Model->IsCurrentPlayer() ? "CurrentPlayer"
                                      : "Enemy";
}

std::string MainHUDPlayerViewModel::NameAndScoreTextState() const {
    return Model->IsDie() ? "Die" : Model->IsCurrentPlayer() ? "Current" : "Normal";
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
