/*
 * Carries one step of the start from its construction to its single end. Exceptions from flows and
 * from guarded callbacks become Fail, each outcome goes through End, and End keeps the first one,
 * then releases the coroutines and the group.
 */
#include "Game/Client/Engine/App/InitStep.h"

#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"

namespace Game::Client::Engine::App {

using namespace Core::Coroutines;

InitStep::InitStep(std::string name, const InitStepResults& results, Core::Ref<ICoroutineManager> coroutines)
    : _name(std::move(name))
    , _results(results)
    , _start(Core::PreciseDateTime::Now())
    , _coroutines(std::in_place, std::move(coroutines)) {}

int InitStep::ElapsedMs() const {
    return static_cast<int>((Core::PreciseDateTime::Now() - _start).TotalMilliseconds());
}

void InitStep::End(Core::Ref<const AppException> error) {
    // The flag is set before anything is released, so a Done or Fail raised by the clean-up below
    // returns here at once.
    if (std::exchange(_hasEnded, true)) return;
    _error = std::move(error);
    Core::Guarded(_name, [&] { _coroutines.reset(); });
    Core::Guarded(_name, [&] { _group->Dispose(); });
}

void InitStep::Fail(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const AppException& exception) {
        // An AppException keeps its own code; anything else becomes InitErrors, with the step's
        // name in front of its description.
        Fail(exception);
    } catch (...) {
        Fail(AppExceptionCode::InitErrors, _name + ": " + Core::Describe(error), error);
    }
}

void InitStep::Try(Core::FunctionRef<void()> action) {
    try {
        action();
    } catch (...) {
        Fail(std::current_exception());
    }
}

void InitStep::Guard(AppExceptionCode code, Core::FunctionRef<void()> action) const {
    try {
        action();
    } catch (const AppException&) {
        throw;
    } catch (...) {
        throw AppException(code, 0, std::current_exception());
    }
}

void InitStep::Run(Coroutine flow) {
    _coroutines->Run(Watch(std::move(flow), true));
}

/// Passes on what the flow waits for, and sees its errors.
Coroutine InitStep::Watch(Coroutine flow, bool isWhole) {
    bool goesOn = true;
    while (true) {
        Try([&] { goesOn = flow.MoveNext(); });
        // When MoveNext throws, goesOn stays true, but Try has then ended the step, so IsAtWork
        // breaks the loop.
        if (!goesOn || !IsAtWork()) break;
        auto wait = flow.Current();
        // A nested coroutine is wrapped as well, so that its errors also reach Try. With isWhole
        // false, its end doesn't end the step.
        if (wait.JoinedCoroutine) wait.JoinedCoroutine = Watch(std::move(wait.JoinedCoroutine), false);
        co_yield wait;
    }
    if (isWhole) Done();
}

std::shared_ptr<const void> InitStep::FindResult(std::type_index type, std::string_view name) const {
    const auto result = _results.find(type);
    if (result == _results.end())
        throw AppException(AppExceptionCode::Init_ResultProviderNoResult,
                           Core::Format("No result were found for step: {0} wants {1}", _name, name));
    return result->second;
}

} // namespace Game::Client::Engine::App
