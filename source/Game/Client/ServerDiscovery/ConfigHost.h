#pragma once

#include "Core/Records/Box.h"
#include "Core/Records/Record.h"

namespace Game::Client::ServerDiscovery {

/// The versions of the content that a server wants its clients to have; 0 for none.
struct ConfigContent {
    RECORD(ConfigContent);
    Core::Text ContentDir; // empty where content comes from the delivery network
    int ResourcesVersion = 0;
    int DefinitionsVersion = 0;
    int LocaleVersion = 0;
};

/// Where a connection goes.
struct EndpointPayload {
    std::string Ip;
    int Port = 0;

    std::string ToString() const { return Core::Format("[EP {0}:{1}]", Ip, Port); }
};

/// A meta server, as discovery lists it.
struct ConfigHost {
    RECORD(ConfigHost);
    Core::Text Name;
    Core::Text Ip; // in numbers; it is never looked up
    int Port = 0;
    Core::Box<ConfigContent> Content = Core::New;

    EndpointPayload ToEndpoint() const { return {Ip, Port}; }
    /// For a list to choose from: the name, and below it the content.
    std::string GetServerName() const;
    std::string ToString() const;
};

} // namespace Game::Client::ServerDiscovery
