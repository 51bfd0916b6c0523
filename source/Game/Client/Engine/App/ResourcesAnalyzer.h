#pragma once

#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/Engine/App/InitSteps.h"

namespace Game::Client::Engine::App {

/// A run that downloads all content of the server anew, one asset after the other, and tells how long each
/// took.
std::vector<InitStepRow> StepsOfResourcesAnalyzer();

} // namespace Game::Client::Engine::App
