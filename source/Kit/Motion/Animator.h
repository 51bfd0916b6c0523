#pragma once

#include "Kit/Motion/AnimatorGraph.h"
#include "Kit/Motion/ClipRun.h"

namespace Kit {

/// Plays the clips of its graph as its parameters ask for. Without a graph it just remembers its state and
/// parameters. Each time it is enabled it begins anew.
class Animator : public Component {
    CLASS(Animator, Component)
    FIELD(Graph, Core::Ref<const AnimatorGraph>);
    FIELD(IsUnscaled, bool) = false; // goes on while the game stands still
public:
    /// A switch is 0 or 1. What is set while the animator is off counts when it is enabled.
    void Set(std::string_view parameter, float value);
    float Get(std::string_view parameter) const;
    /// A switch that goes off when it has led to another state.
    void SetTrigger(std::string_view parameter);

    /// From its start.
    void Play(std::string_view state);
    const std::string& State() const { return _state; }

protected:
    void OnAppear() override;
    void OnAdvance() override;
    void OnVanish() override;

private:
    struct Parameter {
        std::string Name;
        float Value = 0;
        bool IsTrigger = false;
    };

    Parameter& Find(std::string_view name);
    void TakeExits();
    bool IsOpen(const AnimatorExit& exit);

    std::vector<Parameter> _parameters;
    bool _isAsked = false; // whether an exit has opened
    std::string _state;
    ClipRun _run;
};

} // namespace Kit
