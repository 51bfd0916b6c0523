#pragma once

#include "Game/Client/Fight/Actors/Player.h"

namespace Game::Client::Fight::Bot {

class IPlayerBotListener {
public:
    virtual ~IPlayerBotListener() = default;
    virtual void OnPlayerCreated(Actors::Player& player) = 0;
    virtual void OnPlayerIsDeadChanged(Actors::Player& player, bool isDead) = 0;
};

/// Tells a bot of the players. Until it has a listener it does nothing.
class PlayerBotAdapter final : public Entity, public IListener {
    CLASS(PlayerBotAdapter, Entity, IListener)
public:
    void Initialize(IPlayerBotListener& listener) { _listener = &listener; }
    void Rules(ListenerContext& context) override;

private:
    Core::Ptr<IPlayerBotListener> _listener;
};

} // namespace Game::Client::Fight::Bot
