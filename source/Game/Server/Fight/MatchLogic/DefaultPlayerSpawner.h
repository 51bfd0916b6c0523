#pragma once

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Models/Level/SpawnZones.h"
#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::MatchLogic {

/// Puts the players on the map when the match starts, and each again when he has waited long enough.
class DefaultPlayerSpawner : public Entity, public IScattered, public IListener {
    CLASS(DefaultPlayerSpawner, Entity, IScattered, IListener)
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};

public:
    void Rules(ListenerContext& context) override;
    void ScatteredUpdate() override;

protected:
    /// One player at most.
    virtual void ProcessRespawnPlayers();
    void SpawnPlayerInArea(Actors::Player& player, const Base::Rect& area);
    /// Empty when nobody waits.
    Link<Actors::Player> FirstWaiting() const;

private:
    using Zone = Definitions::Models::Level::PlayerSpawnZoneInfo;
    using Zones = std::vector<const Zone*>;

    void SpawnPlayersAtMatchStart();
    void SpawnInZones(const Zones& zones, std::vector<Link<Actors::Player>>& waiting);
    Zones ZonesFor(uint8_t teamId) const;
    const Zone& ChooseZone(const Zones& zones) const;

    bool _isStarted = false;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<DefaultPlayerSpawner>();
};

} // namespace Game::Server::Fight::MatchLogic
