/*
 * Shows a door of the tutorial: Rules hangs one of several pictures, picked at random, on the
 * view's object and ties the object's place to the position of the model.
 */
#include "Game/Client/Engine/Fight/Tutorial/TutorialDoorView.h"

#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Kit/Base/Random.h"

namespace Game::Client::Engine::Fight::Tutorial {

using Client::Fight::Tutorial::Actors::TutorialDoor;

MEMBERS(TutorialDoorView);

void TutorialDoorView::Rules(Common::Fight::ListenerContext& context) {
    constexpr int Looks = 3;
    ModelView::Rules(context);
    // The names are numbered from 1, hence the range. The pivot 0, 0 lays the picture's corner,
    // not its middle, on the door's position.
    Services::GraphicManager::AttachSprite(
        Resources(), Object(),
        {"atlases_effects_wallperk", fmt::format("door{}", Kit::Random::Range(1, Looks + 1))}, {0, 0});
    MatchView::SetLayer(Object(), MatchView::SortingLayer::Main, 0);
    OnModel<&TutorialDoor::Position>(context).BindToValue(
        [this](Common::Base::Vector2 position) { Transform()->SetPosition(ToEngine(position)); });
}

} // namespace Game::Client::Engine::Fight::Tutorial
