/*
 * Runs the init steps in a coroutine, one at a time, each with the results of those before it.
 * RunSteps waits frame by frame until a step has finished, and End closes the run on success and
 * failure alike. Steps marked Once are skipped in later runs, while their results are kept for the
 * steps that follow.
 */
#include "Game/Client/Engine/App/AppInit.h"

namespace Game::Client::Engine::App {

using namespace Core::Coroutines;

AppInit::AppInit(Core::Container& services, Core::Dep<ICoroutineManager> coroutines,
                 Core::Dep<Client::App::IErrorHandler> errorHandler, Core::Dep<Core::ILogger> log,
                 std::vector<InitStepRow> steps)
    : _services(services)
    , _coroutines(std::move(coroutines))
    , _errorHandler(std::move(errorHandler))
    , _log(std::move(log))
    , _steps(std::move(steps)) {}

void AppInit::Run() {
    _log->Trace("AppInit->Run");
    // A run under way is left alone; Reset must come before another Run.
    if (_run) return _log->Fatal("AppInit is called more than one time!");
    _run.emplace(_coroutines);
    _run->Run(RunSteps());
}

Coroutine AppInit::RunSteps() {
    co_yield 0;
    for (const auto& row : _steps) {
        if (_finished.contains(&row)) continue;
        _log->Info("Start init step: " + row.Name);
        // Also kept in _step, where IsConnecting and Reset find it.
        const auto step = _step = Core::Make<InitStep>(row.Name, _results, _coroutines);
        step->Try([&] { row.Start(*step, Core::Request{_services, row.Name}); });
        while (step->IsAtWork()) co_yield 0;
        if (step->Error()) {
            _log->Error("Init step failed: " + row.Name + ": " + step->Error()->Message(),
                        step->Error()->InnerException);
            End(step->Error());
            co_return;
        }
        _results.insert(step->OwnResult().begin(), step->OwnResult().end());
        if (row.Runs == Runs::Once) {
            _keptResults.insert(step->OwnResult().begin(), step->OwnResult().end());
            _finished.insert(&row);
        }
        _log->Info("End init step: {0}, {1} ms", row.Name, step->ElapsedMs());
    }
    End(nullptr);
}

void AppInit::End(const Core::Ref<const AppException>& error) {
    const auto reason = error; // the step goes
    // Must precede the handler, since Run refuses as long as _run is set.
    Reset();
    if (!reason) return _log->Info("Initialization is completed!");
    _log->Error("Initialization is failed! See above...");
    _errorHandler->Handle(*reason); // may begin the next run
}

void AppInit::Reset() {
    if (const auto step = std::exchange(_step, nullptr)) step->Stop();
    // Steps that are skipped next time cannot deliver again, so their results are put back here.
    _results = _keptResults;
    _run.reset();
}

void AppInit::Dispose() {
    // Before Reset, which would otherwise copy them into _results once more.
    _keptResults.clear();
    Reset();
}

} // namespace Game::Client::Engine::App
