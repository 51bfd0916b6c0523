/*
 * Fits a particle spray to a weapon's reach and holds it at the gun. SetReach has to come first,
 * since it fills the _group that SetDirectedPosition uses unchecked.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/BubbleGunEffect.h"

#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(BubbleGunEffect);

void BubbleGunEffect::SetReach(float distance, float angle) {
    constexpr float MuzzleDistance = 0.8f;
    _group = SetLayer(Object(), SortingLayer::Main, 0);
    // A distance of 5 gives a length of 4.2; anything under 0.8 gives 0 instead of a negative
    // length.
    const float length = std::max(0.0f, distance - MuzzleDistance);
    Particles->Settings.Length = length;
    Particles->Settings.Angle = angle / 2; // to either side
    Background->Settings.SizeFactorY = length * 4;
    Background->Transform()->SetLocalPosition({length / 2, 0}); // its particles lie about their middle
}

void BubbleGunEffect::SetDirectedPosition(Kit::Vector2 position, Kit::Vector2 direction) {
    // A level aim, with Y at 0, counts as in front.
    _group->SortingOrder = direction.Y > 0 ? -1 : 1;
    Transform()->SetPosition(position + direction * Kit::Vector2{0.6f, 0.21f});
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
