#pragma once

#include "Core/Chron/DateTime.h"

#include <string>
#include <vector>

namespace Kit {

/// A notice that the device shows at its time, whether the program runs or not.
struct Reminder {
    int Id = 0;
    std::string Title;
    std::string Body;
    Core::DateTime Time; // local
    bool RepeatsDaily = false;
    std::string SmallIcon;
    std::string LargeIcon;
};

class Reminders {
public:
    virtual ~Reminders() = default;

    /// In place of all that were planned before.
    virtual void Plan(const std::vector<Reminder>& reminders) = 0;
    /// Those that wait, and those that the player sees now.
    virtual void Clear() = 0;
    /// The player has started the program by one.
    virtual bool HasLaunched() const = 0;
};

} // namespace Kit
