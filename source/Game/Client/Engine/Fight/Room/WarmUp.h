#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Client/Engine/Fight/Room/Binder.h"
#include "Game/Common/Definitions/Derived/ResourceDescriptor.h"
#include "Game/Common/Entities/Profile/UserProfileEntry.h"

namespace Game::Client::Engine::Fight::Room {

/// Makes the views that the first minutes of a match need, so that nothing is built while it is played. It
/// gives up the frame whenever it has held it for long.
Core::Coroutines::Coroutine WarmUp(Binder& binder, MatchView::Effects::RavuvevaEffectViewProvider& effects,
                                   const Client::Rooms::RoomIdentity& room,
                                   std::vector<Common::Definitions::Derived::ResourceDescriptor> resources,
                                   std::vector<int> graves);

} // namespace Game::Client::Engine::Fight::Room
