/*
 * Runs a pickup whose place is led by its physics trigger: Move passes the velocity on, and Step
 * copies the position back. Touching a player goes to PickupManager, and dying leads to the pool
 * or to destruction. The trigger is made in OnStart and must exist before anything else here is
 * called.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(Pickup);

namespace {

constexpr Base::Vector2 FarAway = {100, 100};

} // namespace

const Definitions::Models::Loot::PickupDef& Pickup::PickupDef() const {
    return Definitions::BaseDataFacade::Instance().PickupDefs().At(PickupDefId());
}

void Pickup::OnStart() {
    _playerPickupTrigger.emplace(*PhysicWorldAdapter(), Position(), BodyRadius, [this](Player& player) {
        PickupManager()->HandleInteraction(player, *this);
    });
}

void Pickup::Move(Base::Vector2 velocity) {
    if (SetVelocity(velocity)) _playerPickupTrigger->SetVelocity(velocity);
}

void Pickup::Step() {
    if (IsDead()) return;
    SetPosition(_playerPickupTrigger->Position());
    const int lifetimeMs = PickupDef().LifetimeMs;
    // A lifetime below 1 means that it doesn't expire.
    if (lifetimeMs >= 1 && NamedTickTimers()->Delay(NamedTimerSlot::Death, lifetimeMs)) Die();
}

void Pickup::OnReturningToGame() {
    Move({});
    _playerPickupTrigger->Start();
    // Position has to be set before this call, as the trigger is placed by it.
    _playerPickupTrigger->SetPosition(Position());
    SetPickedBy(nullptr);
    SetPulledBy(nullptr);
    SetIsPulledByMagnet(false);
    SetIsDead(false);
    SetEnabled(true);
}

void Pickup::OnReturningToPool() {
    ++Incarnation;
    SetPulledBy(nullptr);
    SetEnabled(false);
    SetIsDead(true);
    // Otherwise the next use would inherit the time that has already run.
    NamedTickTimers()->Reset(NamedTimerSlot::Death);
    _playerPickupTrigger->Stop();
    _playerPickupTrigger->SetPosition(FarAway);
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
