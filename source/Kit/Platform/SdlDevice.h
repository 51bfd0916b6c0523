#pragma once

#include "Core/Io/Files.h"
#include "Kit/Services/Device.h"
#include "Kit/Services/DeviceActions.h"

namespace Kit {

/// What SDL and a desktop system know and can do.
class SdlDevice : public Device, public DeviceActions {
public:
    /// The folder of the program's own files keeps the device's id, which is made up at the first start.
    explicit SdlDevice(const Core::Files& files);

    const DeviceFacts& Facts() const override { return _facts; }
    ProcessMemory Memory() const override;
    /// A desktop has a keyboard and a mouse, and the pads that are plugged in.
    std::vector<InputDevice> InputDevices() const override;
    bool HasSystemFeature(const std::string&) const override { return false; }
    void KeepAwake(bool isAwake) override;
    void Quit() override;

    void Vibrate() override {}
    bool OpenAddress(const std::string& address) override;
    /// Desktops have nobody to choose; the text goes to the clipboard.
    int Share(const std::string& text, std::span<const std::byte> picture) override;
    std::string ClipboardText() const override;
    void SetClipboardText(const std::string& text) override;

private:
    DeviceFacts _facts;
};

} // namespace Kit
