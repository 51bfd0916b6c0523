/*
 * Declares the views of the arena and its obstacles. CanShow tells which obstacles get a view, and
 * KeyOf reduces one to its definition id, which SetKey has to store before Rules looks the
 * definition up.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Client/Fight/Actors/Obstacle.h"
#include "Game/Client/Fight/Arena.h"
#include "Kit/Draw/SpriteRenderer.h"

namespace Game::Client::Engine::Fight::MatchView {

/// The ground with its decor, and the fog around it.
class ArenaView final : public ModelView<Client::Fight::Arena> {
    CLASS(ArenaView, ModelView<Client::Fight::Arena>)
public:
    void Rules(ListenerContext& context) override;

private:
    void AddDecor(const Common::Definitions::Models::Level::LevelDef& level);
};

class ObstacleView final : public ModelView<Client::Fight::Actors::Obstacle> {
    CLASS(ObstacleView, ModelView<Client::Fight::Actors::Obstacle>)
public:
    /// Some only stand in the way, like the border of a level.
    static bool HasPicture(const Common::Definitions::Models::Level::ObstacleDef& obstacle);
    static bool CanShow(const Client::Fight::Actors::Obstacle& obstacle) {
        return HasPicture(obstacle.ObstacleDef());
    }
    // Obstacles of the same definition share a key, so a view must not rest on anything else about
    // its obstacle before OnReturningToGame.
    static int KeyOf(const Client::Fight::Actors::Obstacle& obstacle) { return obstacle.ObstacleDefId(); }
    void SetKey(int obstacleDefId) { _definition = obstacleDefId; }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;

private:
    // Must be an id that the obstacle definitions hold by the time Rules runs.
    int _definition = 0;
    // Attached in Rules and checked before its size is set.
    Kit::Handle<Kit::SpriteRenderer> _sprite;
};

} // namespace Game::Client::Engine::Fight::MatchView
