/*
 * Writes seconds as a clock below one day, and as localised days and hours from there on. The two
 * public functions differ only from a day on, in how they count the hours.
 */
#include "Game/Client/UI/Extensions/TimeTexts.h"

#include "Core/Base/Error.h"

namespace Game::Client::UI::Extensions {

constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

static std::string DaysAndHours(int hours, const Core::Client::ILocalizer& localizer) {
    return Core::Format(localizer.Localize("TIMER_DAYS_AND_HOURS"), hours / 24, hours % 24);
}

std::string SecondsToUIFormat(int seconds, const Core::Client::ILocalizer& localizer) {
    // 86400 seconds are 24 hours, counted as 25, so exactly one day shows as 1 day and 1 hour.
    if (seconds >= Day) return DaysAndHours(seconds / Hour + 1, localizer); // the one that has begun counts
    return fmt::format("{:02}:{:02}:{:02}", seconds / Hour, seconds % Hour / Minute, seconds % Minute);
}

std::string DurationToUIFormat(int seconds, const Core::Client::ILocalizer& localizer) {
    if (seconds < Day) return SecondsToUIFormat(seconds, localizer);
    const int hours = seconds / Hour;
    // 172800 seconds are 48 hours, told as 2 days; 90000 are 25 hours, told as 1 day and 1 hour.
    if (hours % 24 == 0) return Core::Format(localizer.Localize("TIMER_DAYS"), hours / 24);
    return DaysAndHours(hours, localizer);
}

} // namespace Game::Client::UI::Extensions
