#pragma once

#include "Game/Common/Protocol/ChampMessages.h"
#include "tools/GameService/Players/Player.h"

/// The league in which the player competes with seven others: users who have come as far as he, and some
/// whose scores grow until it ends.
namespace Tools::GameService {

class Players;
class Service;

/// A newcomer hears nothing of it.
bool IsChampionshipOpen(const Player& player);

Game::Common::Entities::Champ::ClientChampSeasonInfo Leagues();

/// All eight, the best first. The others who play here are among them once they are given.
Core::List<Core::Box<Game::Common::Entities::Champ::ChampBinUserEntry>> TableOf(const Player& player,
                                                                                Players* others = nullptr);

/// Whoever plays on after its end, or with enough murbles to pass, collects for the next one.
void CountForChampionship(Player& player, int murbles);

/// What has happened since the hub last asked: the championship is over, and the next one begins; or he has
/// climbed. Nothing runs by itself, and in a match nobody would hear of it.
void TellOfChampionship(Service& service, Player& player);

} // namespace Tools::GameService
