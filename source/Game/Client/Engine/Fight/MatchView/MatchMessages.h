#pragma once

#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

#include <set>

namespace Game::Client::Engine::Fight::MatchView {

using namespace Common::Fight;

/// Says who leads, who has the flag, and who is about to win: a banner for each, and what belongs to it.
class MatchMessages final : public Entity, public IObserver {
    CLASS(MatchMessages, Entity, IObserver)
    PROPERTY(MatchStaticParameters, Singleton<Common::Fight::MatchStaticParameters>) = {};

public:
    void Rules(ListenerContext& context) override;

private:
    using Player = Client::Fight::Actors::Player;

    void FollowLeader(ListenerContext& context);
    void FollowFlag(ListenerContext& context);
    void OnScore(const Player& player, int score);

    bool _hasToldOfLeader = false;
    bool _hasToldOfEnd = false;
    bool _isLeader = false;            // the player of this phone
    int _closeToWin = 0;               // points of the flag
    std::set<uint8_t> _closeToVictory; // each is told of once
};

} // namespace Game::Client::Engine::Fight::MatchView
