/*
 * Lists the fields of the connection messages for FIELDS. DeviceInfo is a record, not a message,
 * but needs a line of its own because ClientIdentityC2F holds one.
 */
#include "Game/Common/Protocol/ConnectionMessages.h"

namespace Game::Common::Protocol {

FIELDS(DeviceInfo, ScreenWidth, ScreenHeight, ProcessorType, ProcessorFrequency, GraphicsMemorySize,
       SystemMemorySize, DeviceModel);
FIELDS(ClientIdentityC2F, Version, Platform, UniqueId, BattleProtocolHash, Language, Timezone,
       ResourceVersion, LocaleVersion, DefinitionVersion, DefinitionHash, AppsFlyerId, DeviceInfo);
FIELDS(ClientIdentityF2C, Status);
FIELDS(PingDtoA2A, RequestId, Latency);
FIELDS(ServerErrorF2C, Code);

} // namespace Game::Common::Protocol
