#include "Kit/Motion/Animator.h"

#include "Kit/Base/Say.h"
#include "Kit/Base/Time.h"

namespace Kit {

MEMBERS(Animator);

Animator::Parameter& Animator::Find(std::string_view name) {
    const auto found = std::ranges::find(_parameters, name, &Parameter::Name);
    return found != _parameters.end() ? *found : _parameters.emplace_back(std::string(name));
}

void Animator::Set(std::string_view parameter, float value) {
    Find(parameter).Value = value;
    _isAsked = true;
    SetAdvancing(true);
}

float Animator::Get(std::string_view parameter) const {
    const auto found = std::ranges::find(_parameters, parameter, &Parameter::Name);
    return found != _parameters.end() ? found->Value : 0;
}

void Animator::SetTrigger(std::string_view parameter) {
    Set(parameter, 1);
    Find(parameter).IsTrigger = true;
}

void Animator::Play(std::string_view state) {
    const auto* found = Graph ? Graph->States.Get(Core::Text(state)).Get() : nullptr;
    if (Graph && !found)
        return Say(Core::LogLevel::Warn, fmt::format("There is no state \"{}\"", state), *this);
    _state = state;
    if (found && found->Clip)
        _run.Start(found->Clip, *Object(), found->Loop);
    else
        _run.Stop();
    _isAsked = true;
    SetAdvancing(true);
}

void Animator::OnAppear() {
    if (Graph) Play(Graph->First);
}

void Animator::OnVanish() {
    _parameters.clear();
    _run.Stop();
}

void Animator::OnAdvance() {
    if (std::exchange(_isAsked, false) || _run.IsOver()) TakeExits();
    if (!_run.IsOver())
        _run.Advance(IsUnscaled ? Time::UnscaledDelta() : Time::ScaledDelta());
    else if (!_isAsked)
        SetAdvancing(false);
}

void Animator::TakeExits() {
    if (!Graph) return;
    const auto state = Graph->States.Get(Core::Text(_state));
    if (!state) return;
    const auto exit = std::ranges::find_if(state->Next, [&](const auto& next) { return IsOpen(next); });
    if (exit == state->Next.end()) return;
    if (auto& parameter = Find(exit->When); parameter.IsTrigger) parameter.Value = 0;
    Play(exit->To);
}

bool Animator::IsOpen(const AnimatorExit& exit) {
    if (exit.When.empty()) return _run.IsOver();
    const bool isWantedOff = exit.When.String().front() == '!';
    return (Get(std::string_view(exit.When).substr(isWantedOff)) == 0) == isWantedOff;
}

} // namespace Kit
