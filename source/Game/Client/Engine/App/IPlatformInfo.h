#pragma once

#include "Game/Client/App/IPlatformInfo.h"

namespace Game::Client::Engine::App {

using Client::App::InputScheme;
using Client::App::IPlatformInfo;

} // namespace Game::Client::Engine::App
