#pragma once

#include <cstddef>
#include <span>
#include <string>

namespace Kit {

/// What the device does for its owner at our asking.
class DeviceActions {
public:
    virtual ~DeviceActions() = default;

    virtual void Vibrate() = 0;
    /// In the browser, the mail program or whatever else the system has for it.
    /// False when nothing here can open it.
    virtual bool OpenAddress(const std::string& address) = 0;
    /// Lets the owner choose whom to send a text, with a PNG picture unless that is empty. Gives the
    /// platform's own number for the outcome; 0 when it knows none.
    virtual int Share(const std::string& text, std::span<const std::byte> picture) = 0;

    virtual std::string ClipboardText() const = 0;
    virtual void SetClipboardText(const std::string& text) = 0;
};

} // namespace Kit
