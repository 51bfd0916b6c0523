#pragma once

#include "Game/Client/Engine/Fight/MatchView/GameCamera.h"

namespace Game::Client::Engine::Fight::MatchView {

/// Gives the players of a match their views, the own one his sticks and the camera that follows him.
class GameView : public FightView, public ISingleton {
    CLASS(GameView, FightView, ISingleton)
public:
    void Rules(ListenerContext& context) override;

private:
    void Show(Client::Fight::Actors::Player& player);
    void SetMatchState(MatchState state);
};

} // namespace Game::Client::Engine::Fight::MatchView
