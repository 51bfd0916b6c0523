#pragma once

#include "Core/Records/Text.h"
#include "Game/Common/Fight/SignalParameters/PlayerParameters.h"

/// The pictures that tell how a player died.
namespace Game::Client::Fight::Extensions::IconExtensions {

using Common::Fight::SignalParameters::PlayerDeadParameters;

constexpr std::string_view ByTrap = "Icons-dead_by_trap";
std::string_view GetDeathReasonIconName(const PlayerDeadParameters& death);
/// Of the perk or effect that helped; absent when there was none.
Core::Text GetDeathReasonPerkIconName(const PlayerDeadParameters& death);

} // namespace Game::Client::Fight::Extensions::IconExtensions
