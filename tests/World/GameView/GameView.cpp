/*
 * Answers the creation of a player by connecting his weapons; the current profile's player also
 * gets an entity of the kind in Sticks, which must be an InputManagerEntity or the cast throws.
 */
#include "tests/World/GameView/GameView.h"

namespace World {

MEMBERS(GameView);

void GameView::Rules(ListenerContext& context) {
    context.For<Actors::PlayerCommon>()
        .When(LifetimeEventType::Created)
        .Do([this](Actors::PlayerCommon& player) {
            player.ConnectClientsWeapons();
            if (player.ProfileCommon()->IsCurrent())
                Node.RavuVeva->Container.Create(*Sticks, [&](Entity& made) {
                    dynamic_cast<Input::InputManagerEntity&>(made).SetPlayer(player);
                });
        });
}

} // namespace World
