#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/DefinitionsDb.h"
#include "tools/GameService/Matches/Partner.h"
#include "tools/GameService/Service.h"

#include <iostream>

using namespace Tools::GameService;

namespace {

/// What the service tells of the definitions that it serves.
void TakeDefinitions(Settings& settings) {
    const auto file = settings.Content / "defs/data.raw";
    if (!std::filesystem::exists(file)) return;
    auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    definitions.UseDatabase(Core::Make<Game::Common::Definitions::Models::DefinitionsDb>(file), true);
    settings.DefinitionHash = definitions.Hash();
}

} // namespace

/// game-service [--tutorial] [--commands]
///              [port of the discovery [folder of the packed content [matches.jsonc [file of the player]]]]
///              [-- program [its arguments]]
///
/// With --tutorial a new player learns before he comes to the hub; --commands lets developers command
/// matches. With a program it listens on its last port or any free one, leaves the terminal to the program,
/// and ends with it.
int main(int count, char** arguments) {
    const auto program = std::find(arguments + 1, arguments + count, std::string_view("--"));
    std::vector<std::string> own(arguments + 1, program);
    const auto takeOption = [&own](std::string_view name) { return std::erase(own, name) > 0; };
    const bool hasProgram = program != arguments + count;
    BlockEndSignals(); // before any thread is there
    try {
        Settings settings;
        settings.BeginsWithTutorial = takeOption("--tutorial");
        settings.AllowsDeveloperCommands = takeOption("--commands");
        // So it always has a folder, and is still found when the project's is renamed meanwhile.
        if (own.size() > 3) settings.PlayerFile = std::filesystem::path(".") / own[3];
        // The log beside it belongs to whoever has the player.
        if (!settings.PlayerFile.empty()) const PlayerFile isFree(settings.PlayerFile);
        const auto place = settings.PlayerFile.empty() ? "build" : settings.PlayerFile.parent_path();
        Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(
            Core::LogLevel::Info, hasProgram ? place / "service.log" : std::filesystem::path()));
        const auto log = Core::LogManager::GetLogger("GameService");

        settings.HttpPort = own.size() > 0 ? std::stoi(own[0]) : hasProgram ? 0 : 8080;
        if (own.size() > 1) settings.Content = own[1];
        if (own.size() > 2) settings.Matches = Tools::PackDefinitions::ReadMatches(own[2]);
        settings.OpensEveryDoor = !settings.BeginsWithTutorial;
        TakeDefinitions(settings);
        settings.AreNeighboursLively = true;
        settings.Lobby = {.DelayInSeconds = 3,
                          .BotInterval = std::chrono::milliseconds(800),
                          .Patience = std::chrono::seconds(15),
                          .Courtesy = std::chrono::seconds(6)};
        settings.Log = [log](const std::string& line) { log->Info(line); };
        settings.Tell = [log](const std::string& news) {
            log->Warn(news);
            std::cerr << news << std::endl;
        };
        Service service(settings);
        log->Info("Server discovery: {0}", service.Web().Address());
        if (hasProgram) return RunPartner({program + 1, arguments + count}, service.Web().Address());
        AwaitEndSignal();
    } catch (const std::exception& error) {
        std::cerr << error.what() << std::endl;
        return 1;
    }
}
