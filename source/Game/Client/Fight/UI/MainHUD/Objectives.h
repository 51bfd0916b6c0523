#pragma once

#include "Game/Client/Fight/UI/MainHUD/HudModes.h"

/// Where the arrow of each game mode points; nothing while there is no such place.
namespace Game::Client::Fight::UI::MainHUD {

std::optional<Objective> ToLeaderOrCollector(IRxRavuvevaFacade& match);
/// To who carries it, to where it lies, or to the nearest box that may hold it.
std::optional<Objective> ToFlag(IRxRavuvevaFacade& match);
std::optional<Objective> ToOpenHotSpot(IRxRavuvevaFacade& match);
/// Or to the own base, while the own team pulls it.
std::optional<Objective> ToLama(IRxRavuvevaFacade& match);
std::optional<Objective> ToTrain(IRxRavuvevaFacade& match);

} // namespace Game::Client::Fight::UI::MainHUD
