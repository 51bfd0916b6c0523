#include "Code/Platform/ReminderFile.h"

namespace Code::Platform {

void ReminderFile::Plan(const std::vector<Kit::Reminder>& reminders) {
    std::string text;
    for (const auto& reminder : reminders)
        text += fmt::format("{} {}{}: {} - {}\n", reminder.Id, reminder.Time,
                            reminder.RepeatsDaily ? " and daily" : "", reminder.Title, reminder.Body);
    _files->WriteText(Name, text);
}

} // namespace Code::Platform
