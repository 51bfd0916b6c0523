#pragma once

#include "Core/Reflection/Event.h"

namespace Kit {

/// Addresses that lead into the program, such as an invitation to a team.
class Links {
public:
    /// The one that started the program; empty when none did.
    const std::string& LaunchAddress() const { return _launchAddress; }

    Core::Event<std::string> Opened;

    /// For the platform when somebody follows a link, and for tests. While nobody listens the program is
    /// still starting, and the link counts as what started it.
    void Open(const std::string& address) {
        if (Opened.HasListeners())
            Opened.Invoke(address);
        else
            _launchAddress = address;
    }

private:
    std::string _launchAddress;
};

} // namespace Kit
