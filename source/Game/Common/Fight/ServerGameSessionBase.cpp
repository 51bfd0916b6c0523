/*
 * Runs the server's side of a fight: it takes in the events of clients, steps the entities and
 * hands out snapshots and events. A client's event must pass IsAllowed before it is applied, and
 * after each batch the prediction-dependent entities of that player are updated.
 * PrepareStateForNetPlayer notes the index of the last event in the player, and
 * GetDtoEventsForPlayer goes on from there.
 */
#include "Game/Common/Fight/ServerGameSessionBase.h"

#include "Game/Common/Fight/EntityDtoConverter.h"
#include "Game/Common/Fight/Protocol/EventForm.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Common/Fight/TickProviders.h"

namespace Game::Common::Fight {

using Protocol::EventForm;
using Protocol::NetEventDto;

ServerGameSessionBase::ServerGameSessionBase(RavuVeva& core)
    : GameSessionBase(core)
    , _gameEntityStatsTracker(core.Container.GetSingleton<StatsTracker::IGameEntityStatsTracker>()) {}

bool ServerGameSessionBase::IsAllowed(const NetEventDto& event, const Entity& sender,
                                      const NetPlayer& netPlayer) const {
    // The form is used without a null check, so the caller has to drop events of unknown kinds
    // first.
    const auto family = Protocol::FindEventForm(event.Code)->Of;
    const bool isKind = family == EventForm::Family::FieldChange || family == EventForm::Family::Signal;
    const auto& controller = sender.Node.Controller;
    // An entity without a controller takes events from no client; one controlled by player 3
    // refuses those of player 4.
    return isKind && controller && controller->OwnerId() == netPlayer.NetPlayerId;
}

void ServerGameSessionBase::ApplyEventsFromClient(std::span<const NetEventDto> eventDtos,
                                                  NetPlayer& netPlayer) {
    auto& server = *Core.Domain.NetPlayerManager->CurrentNetPlayer();
    for (const auto& event : eventDtos) {
        if (!event) continue; // of a kind that we don't know
        auto& sender = Core.Domain.GetById(event.SenderNodeId, server);
        if (!IsAllowed(event, sender, netPlayer)) {
            Log->Warn("{0} may not tell {1} of {2}", netPlayer.ToString(), event.Code, sender.ToString());
            continue;
        }
        const auto* joint = sender.Node.Metatype->FindSynced(event.PropertyId);
        if (joint && joint->Property.Name() == "OwnerId") continue; // the server alone gives it
        TryApplyEvent(event, sender, netPlayer);
    }
    // Runs once for the whole batch, even if it was empty or all of it was refused.
    UpdatePredictionDependent(netPlayer.NetPlayerId);
}

void ServerGameSessionBase::UpdatePredictionDependent(uint8_t playerId) {
    Core.Domain.ForEachAlive<IPredictionDependent>([&](IPredictionDependent& entity) {
        if (entity.NetPlayerOwnerNetId() != playerId) return;
        entity.SharedUpdate(false);
        entity.PhysicPredictionUpdate(false);
    });
}

void ServerGameSessionBase::ProcessCoreLogic() {
    const auto perform = []<class Provider>(Link<Provider> provider) {
        if (provider) provider->PerformTick();
    };
    const auto& domain = Core.Domain;
    // Held until the function returns, so the phases below all run within it. Their order counts:
    // physics comes before weapons and perks, and kill assistance comes last, after the entities
    // have stepped.
    const auto scope = _gameEntityStatsTracker.Use();
    domain.ForEachAlive<ISharedPhysicSteppable>(
        [](ISharedPhysicSteppable& entity) { entity.SharedPhysicStep(); });
    perform(domain.Get<ServerAndClientWeaponTickProvider>());
    perform(domain.Get<ServerAndClientPerkTickProvider>());
    perform(domain.Get<BoostSystemTickProvider>());
    perform(domain.Get<BattleEventSystemTickProvider>());
    domain.ForEachAlive<ISteppable>([](ISteppable& entity) { entity.Step(); });
    domain.ForEachAlive<IScattered>([](IScattered& entity) { entity.ScatteredUpdate(); });
    perform(domain.Get<KillAssistanceSystemTickProvider>());
}

void ServerGameSessionBase::ProcessCleanup() {
    Core.Dispatcher.ClearOldEvents();
    Core.Dispatcher.CleanSubscriptions();
}

void ServerGameSessionBase::UpdateNonPauseSteppable() {
    Core.Domain.ForEachAlive<INonPauseSteppable>([](INonPauseSteppable& entity) { entity.NonPauseStep(); });
}

Protocol::StateMsg ServerGameSessionBase::PrepareStateForNetPlayer(NetPlayer& netPlayer) {
    netPlayer.HasState = true;
    // The mark belongs to this player, whereas LastSnapshotIdx is shared by the session.
    netPlayer.LastSentEventIdx = Core.Dispatcher.LastEventIdx();
    Core.Dispatcher.LastSnapshotIdx = Core.Dispatcher.LastEventNumber();
    Protocol::StateMsg message;
    // The leading :: is needed, as plain Core names the session's member here.
    message.EntityDtos = ::Core::New;
    for (const auto entity : Core.Domain.All())
        if (Core.Container.NeedsContainerNetEvent(*entity))
            message.EntityDtos.push_back(EntityDtoConverter::ToDto(*entity));
    return message;
}

void ServerGameSessionBase::GetDtoEventsForPlayer(NetPlayer& netPlayer, std::vector<NetEventDto>& eventDtos) {
    // Adds to eventDtos without clearing it; the index returned is where the next call starts.
    netPlayer.LastSentEventIdx = Core.Dispatcher.GetEventsSince(
        netPlayer.LastSentEventIdx, [&](const NetEventDto& event) { eventDtos.push_back(event); });
}

} // namespace Game::Common::Fight
