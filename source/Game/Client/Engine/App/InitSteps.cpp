#include "Game/Client/Engine/App/InitSteps.h"

namespace Game::Client::Engine::App {

std::vector<InitStepRow> AllInitSteps() {
    return {};
}

} // namespace Game::Client::Engine::App
