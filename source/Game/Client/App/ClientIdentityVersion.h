#pragma once

#include "Game/Common/Definitions/GameVersion.h"

namespace Game::Client::App {

/// Of this build.
const Common::Definitions::GameVersion& ClientIdentityVersion();

} // namespace Game::Client::App
