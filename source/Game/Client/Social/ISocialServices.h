/*
 * Declares a friends and a team service that add nothing to IApiService.
 */
#pragma once

#include "Game/Client/Services/IApiService.h"

namespace Game::Client::Social {

class ISocialServiceFriends : public Services::IApiService {};

class ISocialTeamService : public Services::IApiService {};

} // namespace Game::Client::Social
