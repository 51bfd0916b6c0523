/*
 * Runs the objects that collect for a player: they pull pickups in, rob opponents through pipes,
 * or do both. PerkObject::Step checks the lifetime and then hands over to StepLogic, where the
 * kinds differ. Pickups are claimed in one pass and handed over in a later one, with PulledBy
 * telling whose they are. Robbing is decided anew in each StepLogic, and what is received goes
 * straight to the owner, so an object needs its OwnerPlayer before it steps.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/PerkObjects.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/InteractiveObjects/PickupManager.h"
#include "Game/Server/Fight/Pipes/UpdatePipes.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Definitions::Models::Inventory::AbilityLogic;
using Definitions::Models::Inventory::PerkDef;
using Pipes::IVudovazSender;
using Pipes::SenderToReceiverMurblePipe;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(PerkObject);
MEMBERS(Magnet);
MEMBERS(StealZoneBase);
MEMBERS(StealZone);
MEMBERS(StealCloud);

namespace {

constexpr int CollectIntervalMs = 100, FindIntervalMs = 200;
constexpr float PickUpDistance = 1, PullInSpeed = 4;

const PerkDef& PerkDefOf(const StealZoneBase& zone) {
    return Definitions::BaseDataFacade::Instance().PerkDefs().At(zone.PerkDefId());
}

} // namespace

void PerkObject::TransferVudovaz(int amount) {
    OwnerPlayer()->TransferVudovaz(amount);
    GameActivityCounter()->Of(OwnerNetId()).VudovazByPerk += amount;
}

void PerkObject::Step() {
    if (NamedTickTimers()->Delay(NamedTimerSlot::Death, LifetimeMs)) return DestroySelf(*this);
    StepLogic();
}

// The border itself is out of reach, so a reach of 0 takes in nothing, not even what lies on the
// same spot.
bool PerkObject::IsInReach(Base::Vector2 position) const {
    return (position - Position()).SqrMagnitude() < Reach() * Reach();
}

void PerkObject::PullPickups() {
    if (!NamedTickTimers()->Cooldown(NamedTimerSlot::TimerCollectPickups, CollectIntervalMs)) return;
    // This timer is asked only when collecting is due, so 200 ms is the shortest time between
    // searches, not an exact one.
    if (NamedTickTimers()->Cooldown(NamedTimerSlot::PullInCheck, FindIntervalMs)) FindPickupsToPullIn();
    CollectPickups();
}

void PerkObject::FindPickupsToPullIn() {
    for (const auto pickup : GetAll<Pickup>(*this)) {
        // Whoever claims a pickup first keeps it. As claimed ones are skipped here, the velocity
        // set below is not corrected by later searches.
        if (pickup->IsDead() || pickup->IsPulledByMagnet() || !IsInReach(pickup->Position())) continue;
        if (!PickupManager()->CanInteract(*OwnerPlayer(), *pickup)) {
            pickup->Move({});
            continue;
        }
        pickup->SetPulledBy(*this);
        pickup->SetIsPulledByMagnet(true);
        pickup->Move((Position() - pickup->Position()).Normalized() * PullInSpeed);
    }
}

void PerkObject::CollectPickups() {
    for (const auto pickup : GetAll<Pickup>(*this)) {
        // Without the check of PulledBy, an object would also take pickups that another one is
        // drawing past it.
        const bool hasArrived = pickup->PulledBy().ToEntity() == this &&
                                Base::Vector2::Distance(pickup->Position(), Position()) <= PickUpDistance;
        if (!hasArrived) continue;
        PickupManager()->HandleInteraction(*OwnerPlayer(), *this, *pickup);
        // It stays claimed by this object, so the next passes try it again.
        if (!pickup->IsDead()) pickup->Move({}); // it waits until he can use it
    }
}

// Frees what is still on its way. Otherwise IsPulledByMagnet would stay set, and other magnets
// would skip these pickups.
void PerkObject::OnFinish() {
    for (const auto pickup : GetAll<Pickup>(*this)) {
        if (pickup->PulledBy().ToEntity() != this) continue;
        pickup->SetPulledBy(nullptr);
        pickup->SetIsPulledByMagnet(false);
        pickup->Move({});
    }
}

void StealZoneBase::OnStart() {
    const auto radius =
        PerkDefOf(*this).AttributeBaseValues.Get(Definitions::Models::Attributes::AttributeType::PerkRadius);
    // A perk without a radius gets 0, and so robs nobody.
    _radius = radius ? *radius : 0;
}

bool StealZoneBase::CanRob(const Player& player) const {
    return player.CanSendVudovaz() && IsInReach(player.Position()) && &player != OwnerPlayer().Get() &&
           !player.StatusEffectHolder().IsActiveOneOf(StatusEffectsSystem::ShieldFromAllNegativeEffects) &&
           !FightMatrix()->IsTeammates(OwnerNetId(), player.PlayerNetId());
}

void StealZoneBase::StepLogic() {
    const bool isBlocked = IsWorkBlocked();
    const auto isRobbed = [&](const IVudovazSender& sender) {
        const auto* player = dynamic_cast<const Player*>(&sender);
        // A block refuses all senders instead of skipping the update, so UpdatePipes still runs
        // over the pipes from before.
        return !isBlocked && player && CanRob(*player);
    };
    const auto connect = [&](SenderToReceiverMurblePipe& pipe, IVudovazSender& sender) {
        pipe.SetSender(sender);
        pipe.SetReceiver(*this);
        pipe.TransferPackTimeMs = StealIterationMs();
    };
    Pipes::UpdatePipes(*this, _pipes, &SenderToReceiverMurblePipe::Sender, isRobbed, connect);
    SetIsStealing(!_pipes.empty());
}

Base::Vector2 StealZone::Position() const {
    // Reach is measured from here, so the robbed area moves with the player.
    return OwnerPlayer() ? OwnerPlayer()->Position() : StealZoneBase::Position();
}

bool StealZone::IsWorkBlocked() const {
    return OwnerPlayer()->StatusEffectHolder().IsActive(StatusEffectType::Freeze);
}

void StealZone::Step() {
    // This comes before the base step, so a dead owner's zone robs nobody in its last tick.
    if (OwnerPlayer()->IsDead()) return DestroySelf(*this);
    StealZoneBase::Step();
}

void StealCloud::OnStart() {
    StealZoneBase::OnStart();
    // Read once at the start; it then decides on pickups, on active senders such as graves, and on
    // 600 or 400 ms for a pack.
    _takesAll = PerkDefOf(*this).AbilityLogic == AbilityLogic::StealCloudAll;
}

void StealCloud::StepLogic() {
    StealZoneBase::StepLogic();
    if (_takesAll) PullPickups();
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
