#pragma once

namespace Kit {

/// The back end that knows the devices.
class InputSource {
public:
    virtual ~InputSource() = default;

    /// Tells Input what has happened since the last time.
    virtual void Read() = 0;

    /// The keyboard on the screen, if the device has one. Only while it is open, typed text comes in.
    virtual void OpenKeyboard() = 0;
    virtual void CloseKeyboard() = 0;
    virtual bool IsKeyboardOpen() const = 0;
};

} // namespace Kit
