#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "tools/GameService/Service.h"

#include <csignal>
#include <iostream>

namespace {

/// What the service tells of the definitions that it serves.
void TakeDefinitions(Tools::GameService::Settings& settings) {
    const auto file = settings.Content / "defs/data.raw";
    if (!std::filesystem::exists(file)) return;
    auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    definitions.UseDatabase(Core::Make<Game::Common::Definitions::Models::DefinitionsDb>(file), true);
    settings.DefinitionHash = definitions.Hash();
    for (const auto& [id, quest] : definitions.QuestClientDefs()) settings.Quests.push_back(id);
}

} // namespace

/// game-service [port of the discovery [folder of the packed content [matches.json [file of the player]]]]
int main(int count, char** arguments) {
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr); // before any thread is there
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Info));
    const auto log = Core::LogManager::GetLogger("GameService");
    try {
        Tools::GameService::Settings settings;
        settings.HttpPort = count > 1 ? std::stoi(arguments[1]) : 8080;
        if (count > 2) settings.Content = arguments[2];
        if (count > 3) settings.Matches = Tools::PackDefinitions::ReadMatches(arguments[3]);
        if (count > 4) settings.PlayerFile = std::filesystem::absolute(arguments[4]);
        TakeDefinitions(settings);
        settings.Log = [log](const std::string& line) { log->Info(line); };
        Tools::GameService::Service service(settings);
        log->Info("Server discovery: {0}", service.Web().Address());
        int signal = 0;
        sigwait(&ends, &signal);
    } catch (const std::exception& error) {
        std::cerr << error.what() << std::endl;
        return 1;
    }
}
