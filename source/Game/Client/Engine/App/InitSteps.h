#pragma once

#include "Game/Client/Engine/App/InitStep.h"

namespace Game::Client::Engine::App {

enum class Runs { EachTime, Once };

/// Names a step of the start. Its function gets its services as a constructor does.
struct InitStepRow {
    template <class... Services>
    InitStepRow(std::string name, void (*step)(InitStep&, Services...), Runs runs = Runs::EachTime)
        : Name(std::move(name))
        , Start([step](InitStep& self, const Core::Request& request) {
            const Core::Detail::AnyService service{request};
            step(self, static_cast<Services>(service)...);
        })
        , Runs(runs) {}

    std::string Name;
    std::function<void(InitStep&, const Core::Request&)> Start;
    App::Runs Runs; // Once: after it has succeeded it rests until the program ends
};

/// In the order in which they run.
std::vector<InitStepRow> AllInitSteps();

} // namespace Game::Client::Engine::App
