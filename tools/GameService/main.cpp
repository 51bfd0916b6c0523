#include "Core/Logging/LoggerProvider.h"
#include "tools/GameService/Service.h"

#include <csignal>
#include <iostream>

/// game-service [port of the discovery] [folder of the content]
int main(int count, char** arguments) {
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr); // before any thread is there
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Info));
    const auto log = Core::LogManager::GetLogger("GameService");
    try {
        Tools::GameService::Service service({.HttpPort = count > 1 ? std::stoi(arguments[1]) : 8080,
                                             .Content = count > 2 ? arguments[2] : "",
                                             .Log = [log](const std::string& line) { log->Info(line); }});
        log->Info("Server discovery: {0}", service.Web().Address());
        int signal = 0;
        sigwait(&ends, &signal);
    } catch (const std::exception& error) {
        std::cerr << error.what() << std::endl;
        return 1;
    }
}
