#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Common/Fight/ActiveNode/Container.h"

/// A scenario is a list of rows. Each names the class of its step, and what prepares that step for it.
namespace Game::Client::Fight::Tutorial::ScenarioStateMachine {

using ScenarioSteps::BaseScenarioStep;

struct ScenarioRow {
    Core::Ptr<const Core::ClassInfo> Step;
    std::function<void(BaseScenarioStep& step)> Prepare;
};

template <class Step> ScenarioRow Row() {
    return {&Core::ClassOf<Step>(), [](BaseScenarioStep&) {}};
}
template <class Step, class F> ScenarioRow Row(F prepare) {
    return {&Core::ClassOf<Step>(),
            [prepare = std::move(prepare)](BaseScenarioStep& step) { prepare(dynamic_cast<Step&>(step)); }};
}

/// Runs a scenario once, row by row.
class LinerScenarioStateMachine {
public:
    /// Makes one step for each class that the rows name.
    void Record(Container& container, std::vector<ScenarioRow> rows);
    void Start(std::function<void()> onFinished);
    /// Ends the steps.
    void Dispose(Container& container);

    /// From 1; 0 before the start.
    int CurrentRow() const { return _onFinished ? static_cast<int>(_current) + 1 : 0; }

private:
    BaseScenarioStep& CurrentStep() const { return *_steps.at(_rows[_current].Step.Get()); }
    void Activate();
    void OnStepFinished();

    std::vector<ScenarioRow> _rows;
    Core::SlotMap<const Core::ClassInfo*, Link<BaseScenarioStep>> _steps;
    size_t _current = 0;
    std::function<void()> _onFinished; // while it runs
};

} // namespace Game::Client::Fight::Tutorial::ScenarioStateMachine
