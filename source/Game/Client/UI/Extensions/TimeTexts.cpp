#include "Game/Client/UI/Extensions/TimeTexts.h"

#include "Core/Base/Error.h"

namespace Game::Client::UI::Extensions {

std::string SecondsToUIFormat(int seconds, const Core::Client::ILocalizer& localizer) {
    constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    if (seconds >= Day) {
        const int hours = seconds / Hour + 1; // the one that has begun counts
        return Core::Format(localizer.Localize("TIMER_DAYS_AND_HOURS"), hours / 24, hours % 24);
    }
    return fmt::format("{:02}:{:02}:{:02}", seconds / Hour, seconds % Hour / Minute, seconds % Minute);
}

} // namespace Game::Client::UI::Extensions
