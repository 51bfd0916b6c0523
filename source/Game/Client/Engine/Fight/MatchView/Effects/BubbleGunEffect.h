#pragma once

#include "Kit/Draw/SortingGroup.h"
#include "Kit/Effects/ParticleSystem.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// On the effect of a weapon that fires on and on: the spray is as long and as wide as the weapon reaches.
class BubbleGunEffect final : public Kit::Component {
    CLASS(BubbleGunEffect, Kit::Component)
    FIELD(Particles, Kit::Handle<Kit::ParticleSystem>);
    FIELD(Background, Kit::Handle<Kit::ParticleSystem>);

public:
    void SetReach(float distance, float angle);
    /// Ahead of the gun. What goes up lies behind the player.
    void SetDirectedPosition(Kit::Vector2 position, Kit::Vector2 direction);

private:
    Kit::Handle<Kit::SortingGroup> _group;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
