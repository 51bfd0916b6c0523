/*
 * Mirrors the server's entities on the client and runs the client's part of each tick. Snapshots
 * go through ApplyState, which ends, creates, links and starts entities in that order; single
 * events go through ApplyEvent to their sender. OnUpdate then advances the entities, lets the
 * concrete session collect the new events with GetDtoEvents in TellServer, and only afterwards
 * clears the old ones.
 */
#include "Game/Client/ClientSide/ClientGameSessionBase.h"

#include "Core/Base/Guard.h"
#include "Game/Common/Fight/EntityDtoConverter.h"
#include "Game/Common/Fight/Protocol/EventForm.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Common/Fight/TickProviders.h"

#include <unordered_set>

namespace Game::Client::ClientSide {

using Protocol::EventForm;
using Protocol::NetEventDto;

namespace {

EventForm::Family FamilyOf(const NetEventDto& event) {
    // The form is used without a check, so the code must be a known one. Events from the server
    // that are of an unknown kind are skipped before they get here.
    return Protocol::FindEventForm(event.Code)->Of;
}

} // namespace

void ClientGameSessionBase::ApplyState(const Protocol::StateMsg& message, NetPlayer& netPlayer) {
    // Without this check a snapshot lacking its list would look like one in which every entity is
    // missing, and EndMissing would end them.
    if (message.EntityDtos.IsNil()) return Log->Error("A snapshot without entities was dropped");
    EndMissing(message, netPlayer);

    // Three passes are needed because entities may refer to each other in any order. If the first
    // entry points to the second, its reference can be resolved only once both exist, and neither
    // may start before that.
    std::vector<std::pair<const Protocol::EntityDto*, Entity*>> all;
    std::vector<Entity*> created;
    for (const auto& dto : message.EntityDtos) {
        if (!dto) continue; // of a kind that we don't know
        bool isCreated = false;
        auto& entity = EntityDtoConverter::FromDto(dto, Core, netPlayer, isCreated);
        all.emplace_back(&dto, &entity);
        if (isCreated) created.push_back(&entity);
    }
    for (const auto& [dto, entity] : all)
        EntityDtoConverter::ResolveReferences(*dto, *entity, Core, netPlayer);
    for (auto* entity : created) Start(*entity);
}

void ClientGameSessionBase::EndMissing(const Protocol::StateMsg& message, const NetPlayer& netPlayer) {
    std::unordered_set<int> present;
    // Entries of an unknown kind count as present too, although ApplyState skips them.
    for (const auto& dto : message.EntityDtos) present.insert(dto.NodeId);
    std::vector<Link<Entity>> missing;
    for (const auto entity : Core.Domain.All()) {
        const auto& node = entity->Node;
        // Only what a snapshot could name may be judged missing: an entity with a type code that
        // isn't part of another, has a positive id and belongs to this player. With 5 and 7 in the
        // snapshot, such an entity with id 6 ends, while one with id -3 stays.
        const bool isAnnounced = node.Metatype->Code() && !node.IsSubEntity;
        if (isAnnounced && node.Id > 0 && node.NetPlayer.Get() == &netPlayer && !present.contains(node.Id))
            missing.push_back(entity);
    }
    // Ending is kept apart from the search, so that the domain doesn't change while it is walked.
    // Ending one entity may also end another in the list, hence the test for validity.
    for (const auto entity : missing)
        if (entity->Node.IsValid()) End(*entity);
}

// The order matters to the entity: it returns to the game, its creation is announced, and then it
// starts. OnStart depends on the node's lifetime being enabled, but OnStartClient doesn't.
void ClientGameSessionBase::Start(Entity& entity) {
    if (auto* gameNode = dynamic_cast<IGameNode*>(&entity)) gameNode->OnReturningToGame();
    Core.Dispatcher.Dispatch(LifetimeEventType::Created, entity);
    if (auto* managed = dynamic_cast<IManagedLifetime*>(&entity); managed && entity.Node.IsLifetimeEnabled())
        managed->OnStart();
    if (auto* managed = dynamic_cast<IClientManagedLifetime*>(&entity)) managed->OnStartClient();
}

void ClientGameSessionBase::ApplyEventsFromServer(std::span<const NetEventDto> eventDtos,
                                                  NetPlayer& netPlayer) {
    for (const auto& event : eventDtos) {
        if (!event) continue; // of a kind that we don't know
        try {
            ApplyEvent(event, netPlayer);
        } catch (const std::exception& error) {
            Log->Error("Error while applying event: {0}", error.what());
        }
    }
}

void ClientGameSessionBase::ApplyEvent(const NetEventDto& event, NetPlayer& netPlayer) {
    // Container events are passed on without a sender, so they must not fail the search for one
    // below.
    if (FamilyOf(event) == EventForm::Family::Container) return TryApplyEvent(event, nullptr, netPlayer);
    const auto sender = Core.Domain.TryGetById(event.SenderNodeId, netPlayer);
    if (!sender)
        return Log->Warn("Cannot find sender of event: {0}. SenderNodeId = {1}", event.Code,
                         event.SenderNodeId);
    // The server's echo of our own input is older than what we have.
    const auto& controller = sender->Node.Controller;
    const auto& current = *Core.Domain.NetPlayerManager->CurrentNetPlayer();
    if (controller && controller->OwnerId() == current.NetPlayerId) return;
    TryApplyEvent(event, sender, netPlayer);
}

void ClientGameSessionBase::GetDtoEvents(std::vector<NetEventDto>& eventDtos) {
    // The index moves past the events that are filtered out as well, so they aren't looked at
    // again in the next tick. Container events are among those that are never sent.
    _lastSentEventIdx = Core.Dispatcher.GetEventsSince(_lastSentEventIdx, [&](const NetEventDto& event) {
        const auto family = FamilyOf(event);
        if (family == EventForm::Family::FieldChange || family == EventForm::Family::Signal)
            eventDtos.push_back(event);
    });
}

// Entities of other players are left out of the predicted and client updates; those of the server
// count as ours.
bool ClientGameSessionBase::IsOurs(uint8_t owner) const {
    return owner == NetPlayerManager::ServerNetPlayerId ||
           owner == Core.Domain.NetPlayerManager->CurrentNetPlayer()->NetPlayerId;
}

void ClientGameSessionBase::OnUpdate(int) {
    UpdatePredictionDependent();
    UpdateClientEntities();
    UpdateWeaponTickable();
    UpdatePhysicSteppable();
    // The events of this tick come from the updates above and are dropped just below, so
    // TellServer has to stay between the two.
    TellServer();
    Core.Dispatcher.ClearOldEvents();
    Core.Dispatcher.CleanSubscriptions();
    ClientPostUpdate();
}

void ClientGameSessionBase::UpdatePredictionDependent() {
    // Input is calculated for all entities in a pass of its own, so that no prediction below runs
    // on input from the tick before.
    Core.Domain.ForEachAlive<IPredictionClientInput>(
        [](IPredictionClientInput& entity) { entity.CalculateInput(); });
    Core.Domain.ForEachAlive<IPredictionDependent>([this](IPredictionDependent& entity) {
        if (!IsOurs(entity.NetPlayerOwnerNetId())) return;
        entity.SharedUpdate(true);
        entity.PhysicPredictionUpdate(true);
    });
}

void ClientGameSessionBase::UpdateClientEntities() {
    Core.Domain.ForEachAlive<IClientUpdatable>([this](IClientUpdatable& entity) {
        if (IsOurs(entity.NetPlayerOwner())) entity.ClientUpdate();
    });
}

void ClientGameSessionBase::UpdateWeaponTickable() {
    if (const auto provider = Core.Domain.Get<ServerAndClientWeaponTickProvider>()) provider->PerformTick();
}

void ClientGameSessionBase::UpdatePerkTickable() {
    if (const auto provider = Core.Domain.Get<ServerAndClientPerkTickProvider>()) provider->PerformTick();
}

void ClientGameSessionBase::UpdatePhysicSteppable() {
    Core.Domain.ForEachAlive<ISharedPhysicSteppable>(
        [](ISharedPhysicSteppable& entity) { entity.SharedPhysicStep(); });
}

void ClientGameSessionBase::ClientPostUpdate() {
    Core.Domain.ForEachAlive<IClientPostUpdatable>([](IClientPostUpdatable& entity) {
        // Only observers run inside Guarded. The others are called directly, and nothing here
        // catches what they throw.
        if (dynamic_cast<IObserver*>(&entity))
            ::Core::Guarded("ClientPostUpdate", [&] { entity.ClientPostUpdate(); });
        else
            entity.ClientPostUpdate();
    });
}

} // namespace Game::Client::ClientSide
