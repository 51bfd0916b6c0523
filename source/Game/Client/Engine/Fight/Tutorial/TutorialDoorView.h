/*
 * Declares the view of a tutorial door, which is set up wholly in Rules and adds no state to its
 * base.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Fight/Tutorial/Actors/TutorialDoor.h"

namespace Game::Client::Engine::Fight::Tutorial {

class TutorialDoorView final : public MatchView::ModelView<Client::Fight::Tutorial::Actors::TutorialDoor> {
    CLASS(TutorialDoorView, MatchView::ModelView<Client::Fight::Tutorial::Actors::TutorialDoor>)
public:
    void Rules(Common::Fight::ListenerContext& context) override;
};

} // namespace Game::Client::Engine::Fight::Tutorial
