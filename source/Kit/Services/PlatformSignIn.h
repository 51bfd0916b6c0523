#pragma once

#include <functional>
#include <string>

namespace Kit {

/// The account that the player has with the maker of the device.
class PlatformSignIn {
public:
    virtual ~PlatformSignIn() = default;

    /// Before anything else; again after SignOut.
    virtual void Activate() = 0;
    virtual void SignOut() = 0;

    virtual bool IsSignedIn() const = 0;
    virtual std::string UserId() const = 0;
    virtual std::string UserName() const = 0;

    /// A code with which a server can make sure of the player, or what went wrong.
    using Answer = std::function<void(const std::string& code, const std::string& error)>;
    /// Asks the player. Answers on the main thread.
    virtual void SignIn(Answer done) = 0;
    /// Another code for the same player: a server takes each one once.
    virtual void RenewCode(std::function<void(const std::string& code)> done) = 0;
};

} // namespace Kit
