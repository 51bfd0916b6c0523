#pragma once

#include "Core/Chron/TimeSpan.h"

#include <string>
#include <vector>

namespace Kit {

/// What the device is. A text is empty and a number 0 where the platform doesn't tell.
struct DeviceFacts {
    std::string UniqueId;
    std::string Model;
    std::string System;       // with its version
    std::string Platform;     // "Android"
    std::string Locale;       // "pt_BR"
    Core::TimeSpan UtcOffset; // without daylight saving
    std::string ProcessorType;
    int ProcessorFrequency = 0; // in MHz
    int SystemMemory = 0;       // in MB
    std::string GraphicsVendor;
    std::string GraphicsName;
    std::string GraphicsVersion;
    int GraphicsMemory = 0; // in MB
};

/// What the program takes of the memory, in bytes.
struct ProcessMemory {
    int64_t Allocated = 0;
    int64_t Reserved = 0;
    int64_t HeapUsed = 0;
    int64_t HeapSize = 0;
};

/// Something to play with, as the system describes it.
struct InputDevice {
    int Id = 0;
    std::string Name;
    bool IsVirtual = false;
    int Sources = 0; // bits of the Android platform
    int KeyboardType = 0;
};

/// The device on which the program runs.
class Device {
public:
    virtual ~Device() = default;

    virtual const DeviceFacts& Facts() const = 0;
    virtual ProcessMemory Memory() const = 0;
    virtual std::vector<InputDevice> InputDevices() const = 0;
    /// By the name that the system gives it.
    virtual bool HasSystemFeature(const std::string& name) const = 0;

    /// Otherwise the screen goes dark when nobody touches it for a while.
    virtual void KeepAwake(bool isAwake) = 0;
    virtual void Quit() = 0;
};

} // namespace Kit
