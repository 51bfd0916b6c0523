#pragma once

#include "Game/Common/Fight/GameSessionBase.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"

namespace Game::Client::ClientSide {

using namespace Common::Fight;

/// The side that mirrors the server's match, and runs ahead of it with the own player. A concrete session
/// brings what the server tells, and takes along what it is to hear.
class ClientGameSessionBase : public GameSessionBase {
protected:
    using GameSessionBase::GameSessionBase;

    /// Makes the player's entities equal to the snapshot. New ones start when all of them are there.
    void ApplyState(const Protocol::StateMsg& message, NetPlayer& netPlayer);
    /// An event that can't be applied is logged, and the next one follows.
    void ApplyEventsFromServer(std::span<const Protocol::NetEventDto> eventDtos, NetPlayer& netPlayer);
    /// Appends what the client's own entities have told since the last call.
    void GetDtoEvents(std::vector<Protocol::NetEventDto>& eventDtos);

    void OnUpdate(int frameId) override;
    /// In each tick, while its events are still there.
    virtual void TellServer() {}
    void UpdatePerkTickable();

private:
    void UpdatePredictionDependent();
    void UpdateClientEntities();
    void UpdateWeaponTickable();
    void UpdatePhysicSteppable();
    void ClientPostUpdate();
    bool IsOurs(uint8_t owner) const;
    void EndMissing(const Protocol::StateMsg& message, const NetPlayer& netPlayer);
    void Start(Entity& entity);
    void ApplyEvent(const Protocol::NetEventDto& event, NetPlayer& netPlayer);

    int _lastSentEventIdx = 0;
};

} // namespace Game::Client::ClientSide
