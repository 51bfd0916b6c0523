#include "Game/Client/Engine/UI/ViewModels/Matchmaking/MatchmakingViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

MEMBERS(MatchmakingViewModel);
MEMBERS(CoopMatchmakingViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
