#pragma once

#include "Core/Logging/ILogger.h"
#include "Game/Client/Engine/App/InitSteps.h"

#include <set>

namespace Game::Client::Engine::App {

/// The way from nothing to the default room: runs the steps of the start one after the other. The first
/// failure ends the run and goes to the error handler; the next run begins anew.
class AppInit {
public:
    /// The steps' services come from the container.
    AppInit(Core::Container& services, Core::Dep<Core::Coroutines::ICoroutineManager> coroutines,
            Core::Dep<Client::App::IErrorHandler> errorHandler, Core::Dep<Core::ILogger> log,
            std::vector<InitStepRow> steps = AllInitSteps());
    ~AppInit() { Dispose(); }

    /// Begins in the next frame.
    void Run();
    /// Stops the run, with all that its step has begun.
    void Reset();
    /// Forgets the results of those steps, too, that run only once.
    void Dispose();

    /// As long as it does, refused connections are its affair, and no fault of the program.
    bool IsConnecting() const { return _step && _step->Name() == "InitStepConnectToServer"; }

private:
    Core::Coroutines::Coroutine RunSteps();
    void End(const Core::Ref<const AppException>& error);

    Core::Container& _services;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutines;
    Core::Dep<Client::App::IErrorHandler> _errorHandler;
    Core::Dep<Core::ILogger> _log;
    const std::vector<InitStepRow> _steps;
    InitStepResults _results;
    InitStepResults _keptResults;           // of the steps that run only once
    std::set<const InitStepRow*> _finished; // those steps themselves
    Core::Ref<InitStep> _step;              // at work
    std::optional<Core::Coroutines::CoroutineOwner> _run;
};

} // namespace Game::Client::Engine::App
