#pragma once

#include "Core/Io/Files.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Services/Reminders.h"

namespace Code::Platform {

/// A desktop shows no reminders: they only stand in "reminders.txt" of the data directory.
class ReminderFile final : public Kit::Reminders {
public:
    void Plan(const std::vector<Kit::Reminder>& reminders) override;
    void Clear() override { _files->Delete(Name); }
    bool HasLaunched() const override { return false; }

private:
    static constexpr const char* Name = "reminders.txt";

    Core::Dep<Core::Files> _files = Core::Service;
};

} // namespace Code::Platform
