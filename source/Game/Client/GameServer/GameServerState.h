#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"

namespace Game::Client::GameServer {

/// The server's time and ours at one moment, from which the server's time follows ever after.
struct ClientServerTime {
    Core::DateTime ServerSync;
    Core::DateTime ClientSync;

    Core::DateTime GetServerNow() const { return Core::PreciseDateTime::Now() + (ServerSync - ClientSync); }
    friend bool operator==(const ClientServerTime&, const ClientServerTime&) = default;
};

using AntiGameModeList = Core::List<Core::Box<Common::Entities::Modes::AntiGameModeDto>>;

/// What the server tells once after sign-in.
class GameServerState : public Core::Rx::ReactiveObject {
    CLASS(GameServerState, Core::Rx::ReactiveObject)
    PROPERTY(TimeSync, ClientServerTime);
    PROPERTY(CurrentBattlePassSeasonId, int) = 0;
    PROPERTY(AntiGameModes, AntiGameModeList);
    PROPERTY(PrivacyPolicyVersion, int) = 0;

public:
    void Init(Core::DateTime serverDatetime, int battlePassSeasonId, const AntiGameModeList& antiGameModes,
              int privacyPolicyVersion);
};

} // namespace Game::Client::GameServer
