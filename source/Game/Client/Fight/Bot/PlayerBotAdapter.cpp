#include "Game/Client/Fight/Bot/PlayerBotAdapter.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::Bot {

using Actors::Player;

MEMBERS(PlayerBotAdapter);

void PlayerBotAdapter::Rules(ListenerContext& context) {
    context.For<Player>().When(LifetimeEventType::Created).Do([this](Player& player) {
        if (_listener) _listener->OnPlayerCreated(player);
    });
    context.For<Player>()
        .On([](const Player& player) { return player.IsDead(); })
        .BindToValueFrom([this](Player& player, bool isDead) {
            if (_listener) _listener->OnPlayerIsDeadChanged(player, isDead);
        });
}

} // namespace Game::Client::Fight::Bot
