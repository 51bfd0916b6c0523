#pragma once

#include "Core/Client/ILocalizer.h"

namespace Game::Client::UI::Extensions {

/// How long something still takes: "01:05:09", from a day on "TIMER_DAYS_AND_HOURS" with the hour that has
/// begun.
std::string SecondsToUIFormat(int seconds, const Core::Client::ILocalizer& localizer);
/// How long something takes in all: the same, but only whole hours count, and none isn't told.
std::string DurationToUIFormat(int seconds, const Core::Client::ILocalizer& localizer);

} // namespace Game::Client::UI::Extensions
