#pragma once

#include "Core/Io/Files.h"
#include "Core/Io/LineFile.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Services/Device.h"
#include "Kit/Services/EventService.h"

namespace Code::Platform {

/// Nobody listens on a desktop: what a phone would send stands in "events/" of the data directory, a line for
/// each call and a file for each who calls.
class EventFile final : public Kit::EventService {
public:
    EventFile(Core::Dep<Core::Files> files, const std::string& caller)
        : _file(files->PathOf("events/" + caller + ".log")) {}

    void Start(const std::string& apiKey, const std::string& address) override;
    std::string InstallationId() const override { return "desktop-" + _device->Facts().UniqueId; }
    void Send(const std::string& event, const Core::Json& parameters) override;
    void Report(const Kit::Revenue& revenue) override;
    void SetUserProperty(const std::string& name, const Core::Json& value) override;
    void SetUserId(const std::string& userId) override;
    void ForgetUser() override;

private:
    void Write(const Core::Json& line) const;

    const Core::LineFile _file;
    Core::Dep<Kit::Device> _device = Core::Service;
};

} // namespace Code::Platform
