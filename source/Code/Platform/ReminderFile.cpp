/*
 * Builds one text from the whole plan, a line for each reminder, and writes it in a single call;
 * an empty plan writes an empty text.
 */
#include "Code/Platform/ReminderFile.h"

#include "Core/Base/Guard.h"

namespace Code::Platform {

void ReminderFile::Plan(const std::vector<Kit::Reminder>& reminders) {
    std::string text;
    for (const auto& reminder : reminders)
        text += fmt::format("{} {}{}: {} - {}\n", reminder.Id, reminder.Time,
                            reminder.RepeatsDaily ? " and daily" : "", reminder.Title, reminder.Body);
    Core::Guarded("reminders", [&] { _files->WriteText(Name, text); });
}

} // namespace Code::Platform
