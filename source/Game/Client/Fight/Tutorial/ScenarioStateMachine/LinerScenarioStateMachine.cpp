/*
 * Plays recorded rows in order: Record makes the steps, Start activates the first row, and each
 * finished step leads to the next until the callback is called.
 */
#include "Game/Client/Fight/Tutorial/ScenarioStateMachine/LinerScenarioStateMachine.h"

namespace Game::Client::Fight::Tutorial::ScenarioStateMachine {

using Core::ErrorKind;

void LinerScenarioStateMachine::Record(Container& container, std::vector<ScenarioRow> rows) {
    _rows = std::move(rows);
    // Rows of the same class share one step, so three rows of two classes make two steps.
    for (const auto& row : _rows)
        if (auto& step = _steps[row.Step.Get()]; !step)
            step = dynamic_cast<BaseScenarioStep&>(container.Create(*row.Step, [](Entity&) {}));
}

void LinerScenarioStateMachine::Start(std::function<void()> onFinished) {
    // After a full run _current equals the number of rows, so a finished scenario can't be started
    // again either.
    if (_current > 0 || _onFinished) Core::Fail(ErrorKind::Plain, "Scenario already running");
    if (_rows.empty()) Core::Fail(ErrorKind::Plain, "Scenario wasn't record");
    if (!onFinished) Core::Fail(ErrorKind::Plain, "On finished callback can't be null");
    _onFinished = std::move(onFinished);
    Activate();
}

void LinerScenarioStateMachine::Activate() {
    auto& step = CurrentStep();
    // Prepared before Start, since the step may use its settings at once.
    _rows[_current].Prepare(step);
    step.OnFinished = [this] { OnStepFinished(); };
    step.Start();
}

void LinerScenarioStateMachine::OnStepFinished() {
    // Reset comes before the increment, which changes what CurrentStep returns. With two rows,
    // _current goes to 1 and activates the second, then to 2 and ends.
    CurrentStep().Reset();
    if (++_current < _rows.size()) return Activate();
    // Cleared before the call, so CurrentRow is already 0 inside the callback.
    std::exchange(_onFinished, nullptr)();
}

void LinerScenarioStateMachine::Dispose(Container& container) {
    for (const auto& [type, step] : std::exchange(_steps, {})) container.Destroy(*step);
}

} // namespace Game::Client::Fight::Tutorial::ScenarioStateMachine
