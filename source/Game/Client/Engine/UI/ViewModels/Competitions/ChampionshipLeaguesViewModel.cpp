#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(LeagueEntryViewModel);
MEMBERS(ChampionshipLeaguesViewModel);

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
