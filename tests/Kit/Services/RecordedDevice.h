/*
 * One object serves as both device interfaces. A test sets the public members to choose the
 * answers, runs the code under test and reads in Calls what the device was asked to do. Questions
 * and both clipboard methods leave no line there.
 */
#pragma once

#include "Kit/Services/Device.h"
#include "Kit/Services/DeviceActions.h"
#include "tests/Kit/Services/CallRecorder.h"

#include <set>

namespace Kit {

/// A device that answers what the test sets and does nothing.
class RecordedDevice : public Device, public DeviceActions {
public:
    // Gives a reference to the member, so a later change by the test shows through it.
    const DeviceFacts& Facts() const override { return Is; }
    ProcessMemory Memory() const override { return Takes; }
    std::vector<InputDevice> InputDevices() const override { return Inputs; }
    bool HasSystemFeature(const std::string& name) const override { return Features.contains(name); }
    void KeepAwake(bool isAwake) override { Calls.Add("KeepAwake", isAwake); }
    void Quit() override { Calls.Add("Quit"); }

    void Vibrate() override { Calls.Add("Vibrate"); }
    bool OpenAddress(const std::string& address) override {
        Calls.Add("OpenAddress", address);
        return true;
    }
    // Only the picture's size is noted, not its bytes.
    int Share(const std::string& text, std::span<const std::byte> picture) override {
        Calls.Add("Share", text, picture.size());
        return ShareResult;
    }
    std::string ClipboardText() const override { return Clipboard; }
    // Is stored, so that a later ClipboardText gives it back.
    void SetClipboardText(const std::string& text) override { Clipboard = text; }

    CallRecorder Calls;
    DeviceFacts Is = {.UniqueId = "device", .Model = "Recorder", .Platform = "Test", .Locale = "en_US"};
    ProcessMemory Takes;
    std::vector<InputDevice> Inputs;
    std::set<std::string> Features;
    int ShareResult = 0;
    std::string Clipboard;
};

} // namespace Kit
