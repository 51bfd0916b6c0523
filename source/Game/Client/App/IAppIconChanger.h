#pragma once

#include <string>

namespace Game::Client::App {

/// The program's picture on the device's home screen.
class IAppIconChanger {
public:
    virtual ~IAppIconChanger() = default;
    virtual bool SupportsAlternateIcons() const = 0;
    virtual std::string AlternateIconName() const = 0;
    /// Without a name it is the usual one again.
    virtual void SetAlternateIconName(const std::string& iconName) = 0;
};

} // namespace Game::Client::App
