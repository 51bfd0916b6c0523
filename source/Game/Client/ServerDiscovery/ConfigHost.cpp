#include "Game/Client/ServerDiscovery/ConfigHost.h"

namespace Game::Client::ServerDiscovery {

FIELDS(ConfigContent, ContentDir, ResourcesVersion, DefinitionsVersion, LocaleVersion);
FIELDS(ConfigHost, Name, Ip, Port, Content);

std::string ConfigHost::GetServerName() const {
    std::string content;
    if (!Content->ContentDir.empty()) content += "CD:" + Content->ContentDir.String() + "  ";
    const std::pair<const char*, int> versions[] = {{":R", Content->ResourcesVersion},
                                                    {":D", Content->DefinitionsVersion},
                                                    {":L", Content->LocaleVersion}};
    for (const auto& [mark, version] : versions)
        if (version != 0) content += mark + std::to_string(version);
    return content.empty() ? Name.String() : Name.String() + "\n" + content;
}

std::string ConfigHost::ToString() const {
    return Core::Format("Host[{0}]: {1}:{2} ContentDir: {3} RV: {4} DV: {5}", Name, Ip, Port,
                        Content->ContentDir, Content->ResourcesVersion, Content->DefinitionsVersion);
}

} // namespace Game::Client::ServerDiscovery
