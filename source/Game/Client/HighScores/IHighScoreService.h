#pragma once

#include "Game/Client/Services/IApiService.h"

namespace Game::Client::HighScores {

class IHighScoreService : public Services::IApiService {};

} // namespace Game::Client::HighScores
