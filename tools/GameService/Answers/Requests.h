#pragma once

#include "Game/Common/Protocol/PlayerMessage.h"

namespace Tools::GameService {

class Connection;
class Service;

/// A client that somebody has changed may name anything in a request: looks that aren't his, a name without
/// letters. That never comes to a handler; this is the reply then, with the code that the protocol has for
/// it. Empty for whatever may go on.
std::unique_ptr<Game::Common::Protocol::RpcPlayerMessage>
RefusalFor(const Service& service, const Connection& client,
           const Game::Common::Protocol::PlayerMessage& message);

} // namespace Tools::GameService
