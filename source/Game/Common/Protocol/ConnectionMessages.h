#pragma once

#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Protocol {

ENUM(PlatformCode, int, Unknown, Standalone, MobileAndroid, MobileApple, Bot = 10);
/// What the server finds wrong with a client, one bit each.
ENUM(IdentityStatusCode, int, NoError, BattleProtocolNotValid = 2, DefinitionNotValid = 256,
     LocaleNotValid = 512, ResourceNotValid = 1024);
/// Why the server is about to drop the connection.
ENUM(ServerErrorCode, int, None, BackendUnavailable, FrontendConnectionLimit, AuthErrorLimit,
     ConcurrentConnected, Inactivity = 6, BadBehavior, ConnectionStateBroken = 666);

struct DeviceInfo {
    RECORD(DeviceInfo);

    int ScreenWidth = 0;
    int ScreenHeight = 0;
    Core::Text ProcessorType;
    int ProcessorFrequency = 0; // MHz
    int GraphicsMemorySize = 0; // MB
    int SystemMemorySize = 0;   // MB
    Core::Text DeviceModel;
};

/// The first message of a connection.
struct ClientIdentityC2F : RpcRequestPlayerMessage<struct ClientIdentityF2C> {
    VARIANT(ClientIdentityC2F, RpcPlayerMessage, Type::ClientIdentityC2F);

    int Version = 0;
    PlatformCode Platform = PlatformCode::Unknown;
    Core::Text UniqueId;
    Core::Text BattleProtocolHash;
    int Language = 0; // as the platform numbers it
    int Timezone = 0; // hours ahead of UTC, without summer time
    int ResourceVersion = 0;
    int LocaleVersion = 0;
    int DefinitionVersion = 0;
    Core::Text DefinitionHash;
    Core::Text AppsFlyerId; // of the installation, for attribution
    Core::Box<Protocol::DeviceInfo> DeviceInfo;
};

struct ClientIdentityF2C : RpcPlayerMessage {
    VARIANT(ClientIdentityF2C, RpcPlayerMessage, Type::ClientIdentityF2C);

    IdentityStatusCode Status = IdentityStatusCode::NoError;
};

/// Comes back as it was sent.
struct PingDtoA2A : PlayerMessage {
    VARIANT(PingDtoA2A, PlayerMessage, Type::PingDtoA2A);

    int RequestId = 0;
    int Latency = 0; // milliseconds, as the sender estimates them
};

struct ServerErrorF2C : PlayerMessage {
    VARIANT(ServerErrorF2C, PlayerMessage, Type::ServerErrorF2C);

    ServerErrorCode Code = ServerErrorCode::None;
};

} // namespace Game::Common::Protocol
