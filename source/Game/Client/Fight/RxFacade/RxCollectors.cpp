/*
 * Copies the state of the pulled collector and of a goal zone into values that screens can watch.
 * Both Rules register reads through Follow, which sets a property at once and again whenever what
 * it reads changes. Nothing here is polled.
 */
#include "Game/Client/Fight/RxFacade/RxCollectors.h"

namespace Game::Client::Fight::RxFacade {

using Goal = PulledCollectorGoalZone;

MEMBERS(RxPulledCollector);
MEMBERS(RxPulledCollectorGoalZone);

void RxPulledCollector::Rules(ListenerContext& context) {
    using Self = RxPulledCollector;
    Follow(
        context, [](const PulledCollector& lama) { return lama.IsDead(); }, &Self::SetIsDead);
    Follow(
        context, [](const PulledCollector& lama) { return lama.IsCollecting(); }, &Self::SetIsCollecting);
    Follow(
        context, [](const PulledCollector& lama) { return lama.OwnerTeamId(); }, &Self::SetOwnerTeamId);
    Follow(
        context, [](const PulledCollector& lama) { return lama.MovementSpeed(); }, &Self::SetMovementSpeed);
    Follow(
        context, [](const PulledCollector& lama) { return lama.Position(); }, &Self::SetPosition);
}

void RxPulledCollectorGoalZone::Rules(ListenerContext& context) {
    using Self = RxPulledCollectorGoalZone;
    // The check keeps -1 for a zone without Info. A plain Info()->TeamId would end in the int
    // default 0 there, which differs from the -1 that the property starts with.
    Follow(
        context, [](const Goal& zone) { return zone.Info() ? zone.Info()->TeamId : -1; }, &Self::SetTeamId);
    // Position and Radius need no check: with an empty Info, Follow gives the zero defaults, which
    // are also their initial values.
    Follow(
        context, [](const Goal& zone) { return zone.Info()->Position; }, &Self::SetPosition);
    Follow(
        context, [](const Goal& zone) { return zone.Info()->Radius; }, &Self::SetRadius);
}

} // namespace Game::Client::Fight::RxFacade
