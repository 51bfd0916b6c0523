#include "Game/Client/ServerDiscovery/ConfigHost.h"

namespace Game::Client::ServerDiscovery {

FIELDS(ConfigContent, ContentDir, ResourcesVersion, DefinitionsVersion, LocaleVersion);
FIELDS(ConfigHost, Name, Ip, Port, Content);

std::string ConfigHost::GetServerName() const {
    const auto content = Content ? *Content : ConfigContent();
    std::string text;
    if (!content.ContentDir.empty()) text += "CD:" + content.ContentDir.String() + "  ";
    const std::pair<const char*, int> versions[] = {
        {":R", content.ResourcesVersion}, {":D", content.DefinitionsVersion}, {":L", content.LocaleVersion}};
    for (const auto& [mark, version] : versions)
        if (version != 0) text += mark + std::to_string(version);
    return text.empty() ? Name.String() : Name.String() + "\n" + text;
}

std::string ConfigHost::ToString() const {
    const auto content = Content ? *Content : ConfigContent();
    return Core::Format("Host[{0}]: {1}:{2} ContentDir: {3} RV: {4} DV: {5}", Name, Ip, Port,
                        content.ContentDir, content.ResourcesVersion, content.DefinitionsVersion);
}

} // namespace Game::Client::ServerDiscovery
