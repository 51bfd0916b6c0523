#pragma once

#include "Game/Client/Fight/Tutorial/TutorialMatchScenarioManager.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Common/Fight/Tutorial/TutorialRecords.h"

#include <functional>

/// What a scenario consists of. There is one step of each class, which serves all rows that name it: a row
/// prepares it before its start, and `Reset` decides what is left for the next. The client has mirrors of
/// them, which do nothing but pass their signals on to the views.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Base::Vector2;
using Common::Fight::Tutorial::ScenarioStepState;

class BaseScenarioStep : public Entity, public IListener {
    CLASS(BaseScenarioStep, Entity, IListener)
    PROPERTY(OnStepStateChanged, Signal<ScenarioStepState>) = {};
    PROPERTY(ScenarioManager, Singleton<TutorialMatchScenarioManager>) = {};

public:
    std::function<void()> OnFinished; // once

    bool IsInProgress() const { return _currentStep == ScenarioStepState::InProgress; }
    virtual void Start() { ChangeState(ScenarioStepState::InProgress); }
    virtual void Reset();
    void Rules(ListenerContext&) override {}

protected:
    /// The next row starts in here, so nothing may come after it.
    virtual void Finish();
    /// Settings are for a row that is still to come.
    bool HasStarted() const { return _currentStep != ScenarioStepState::JustCreated; }

private:
    void ChangeState(ScenarioStepState state);

    ScenarioStepState _currentStep = ScenarioStepState::JustCreated;
};

/// Does something, and is over.
class InstantStep : public BaseScenarioStep {
    CLASS(InstantStep, BaseScenarioStep)
public:
    void Start() final {
        BaseScenarioStep::Start();
        Run();
        Finish();
    }

protected:
    virtual void Run() {}
};

/// Waits until something is so.
class BaseScenarioGoal : public BaseScenarioStep, public ISteppable {
    CLASS(BaseScenarioGoal, BaseScenarioStep, ISteppable)
public:
    void Step() override {
        if (IsInProgress() && Condition()) Finish();
    }

protected:
    virtual bool Condition() = 0;
};

/// Waits until something happens. What has happened before its start doesn't count.
class EventGoal : public BaseScenarioGoal {
    CLASS(EventGoal, BaseScenarioGoal)
public:
    void Start() override {
        BaseScenarioGoal::Start();
        _hasHappened = false;
    }

protected:
    void Happen() { _hasHappened = true; }
    bool Condition() override { return _hasHappened; }

private:
    bool _hasHappened = false;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
