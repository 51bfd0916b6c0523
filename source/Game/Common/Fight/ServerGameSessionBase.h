#pragma once

#include "Game/Common/Fight/GameSessionBase.h"
#include "Game/Common/Fight/Protocol/MatchMessages.h"
#include "Game/Common/Fight/StatsTracker/IGameEntityStatsTracker.h"

namespace Game::Common::Fight {

/// The side that decides. A concrete session calls these in its tick.
class ServerGameSessionBase : public GameSessionBase {
public:
    /// The container must know an IGameEntityStatsTracker by now.
    explicit ServerGameSessionBase(RavuVeva& core);

protected:
    /// What a participant's client tells: changes and signals of the entities that he controls; anything else
    /// is left out with a line in the log. Then whatever his input moves is moved. An unknown entity is an
    /// error.
    void ApplyEventsFromClient(std::span<const Protocol::NetEventDto> eventDtos, NetPlayer& netPlayer);

    void ProcessCoreLogic();
    void ProcessCleanup();
    void UpdateNonPauseSteppable();

    /// All that he has to know to join. From here on GetDtoEventsForPlayer gives him what happens after it.
    Protocol::StateMsg PrepareStateForNetPlayer(NetPlayer& netPlayer);
    /// Appends what the participant hasn't been told yet.
    void GetDtoEventsForPlayer(NetPlayer& netPlayer, std::vector<Protocol::NetEventDto>& eventDtos);

private:
    bool IsAllowed(const Protocol::NetEventDto& event, const Entity& sender,
                   const NetPlayer& netPlayer) const;
    void UpdatePredictionDependent(uint8_t playerId);

    StatsTracker::IGameEntityStatsTracker& _gameEntityStatsTracker;
};

} // namespace Game::Common::Fight
